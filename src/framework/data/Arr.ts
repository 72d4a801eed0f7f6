import { passes } from './expression';
import { OBJ } from './OBJ';

/** Functions for lists. */
export const Arr = {
  removeAt<T>(array: T[], index: number): void {
    array.splice(index, 1);
  },

  /** The last element moves to the free place, so the order is not kept. */
  fastRemoveAt<T>(array: T[], index: number): void {
    if (index < 0 || index >= array.length) return;
    const last = array.pop() as T;
    if (index < array.length) array[index] = last;
  },

  /** Removes the first element equal to `value`. Returns whether there was one. */
  remove<T>(array: T[], value: T): boolean {
    const index = array.indexOf(value);
    if (index >= 0) array.splice(index, 1);
    return index >= 0;
  },

  /** As `remove`, without keeping the order. */
  fastRemove<T>(array: T[], value: T): void {
    Arr.fastRemoveAt(array, array.indexOf(value));
  },

  verifyType(array: readonly unknown[] | undefined, type: abstract new (...args: never[]) => unknown): boolean {
    if (!array || array.every((element) => element instanceof type)) return true;
    console.error('element type is wrong!');
    return false;
  },

  /** Removes one occurrence for each value of `minus`. */
  removeArray<T>(array: T[], minus: readonly T[]): void {
    for (const value of minus) Arr.remove(array, value);
  },

  contains<T>(array: readonly T[], value: T): boolean {
    return array.indexOf(value) >= 0;
  },

  copy<T>(array: readonly T[]): T[] {
    return [...array];
  },

  filter<T>(array: readonly T[], condition: (value: T) => boolean): T[] {
    return array.filter((value) => condition(value));
  },

  /** Elements that pass an expression over the conditions: "{0}&&({1}||{2})". */
  filterComplex<T>(array: readonly T[], expression: string, conditions: readonly ((value: T) => boolean)[]): T[] {
    return array.filter((value) => passes(value, expression, conditions));
  },

  /** Map of the records by one of their members. Of records with the same key the last one counts. */
  arr2obj<T extends object>(array: readonly T[], key: keyof T, isConst = false): Record<string, T> {
    const map: Record<string, T> = {};
    for (const record of array) map[String(record[key])] = isConst ? OBJ.freeze(record) : record;
    return map;
  },

  /** Read-only map of read-only copies by `Id`. */
  arr2constObj<T extends { Id: number }>(array: readonly T[]): Readonly<Record<string, T>> {
    return Object.freeze(Arr.arr2obj(array, 'Id', true));
  },
};
