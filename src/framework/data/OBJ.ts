import { passes } from './expression';

type Key = string | readonly string[];

/** Records and maps. */
export const OBJ = {
  isEmpty(value: unknown): boolean {
    return !value || Object.keys(value).length === 0;
  },

  /** Member of the object's class. */
  getStaticProperty(object: object, key: string): unknown {
    return Reflect.get(object.constructor, key);
  },

  /** A member, or the end of a path of members. A default takes the place of an empty member and is stored there. */
  getProperty(object: unknown, keys: Key, defaultValue?: unknown): unknown {
    if (!object) return object;
    const record = object as Record<string, unknown>;
    if (typeof keys !== 'string') {
      const [first, ...rest] = keys;
      return first === undefined ? object : OBJ.getProperty(record[first], rest);
    }
    if (!record[keys] && defaultValue) record[keys] = defaultValue;
    return record[keys];
  },

  setProperty(object: object, key: string, value: unknown): void {
    Reflect.set(object, key, value);
  },

  delProperty(object: object, key: string): void {
    Reflect.deleteProperty(object, key);
  },

  filter<T>(map: Readonly<Record<string, T>>, condition: (value: T) => boolean): Record<string, T> {
    return Object.fromEntries(Object.entries(map).filter(([, value]) => condition(value)));
  },

  /** Entries whose value passes an expression over the conditions: "{0}&&({1}||{2})". */
  filterComplex<T>(
    map: Readonly<Record<string, T>>,
    expression: string,
    conditions: readonly ((value: T) => boolean)[],
  ): Record<string, T> {
    return OBJ.filter(map, (value) => passes(value, expression, conditions));
  },

  /** A deep copy that cannot be changed. The message that stands for a nested list becomes that list. */
  freeze<T extends object>(object: T): T {
    const nested = (object as { protoTempArrWaitForFormat?: unknown }).protoTempArrWaitForFormat;
    if (nested) return Object.freeze(nested) as T;
    const frozen = (value: unknown): unknown => (typeof value === 'object' && value ? OBJ.freeze(value) : value);
    const copy = Array.isArray(object)
      ? object.map(frozen)
      : Object.fromEntries(Object.entries(object).map(([key, value]) => [key, frozen(value)]));
    return Object.freeze(copy) as T;
  },

  obj2arr<T>(map: Readonly<Record<string, T>>): T[] {
    return Object.values(map);
  },
};
