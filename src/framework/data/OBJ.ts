import { passes } from './expression';

type Key = string | readonly string[];

/** Functions for records and maps. */
export const OBJ = {
  isEmpty(value: unknown): boolean {
    return !value || Object.keys(value).length === 0;
  },

  /** Static member of the object's class. */
  getStaticProperty(object: object, key: string): unknown {
    return Reflect.get(object.constructor, key);
  },

  /** Reads a member, or with a list of keys a path of members. If a single member is empty, the default is stored there first. */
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

  /** A deep copy that cannot be changed. A message that wraps a nested list becomes that list. */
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
