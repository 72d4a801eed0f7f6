/** The records behind the views that are handed out for change. */
export const records = new WeakMap<object, object>();

/**
 * The record behind a view, for functions that only read. What they read through the view would be compared with its last
 * saved state after the request.
 */
export const plain = <T extends object>(view: T): Readonly<T> => (records.get(view) as T | undefined) ?? view;
