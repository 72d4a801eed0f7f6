import type { Context } from './Context';
import { now } from './clock';

/** Keeps lists made from all players for a second: when a day or a week begins, everybody needs the same ones. */
export class Lists<T> {
  #made = { at: 0, people: undefined as Context['people'] | undefined, by: new Map<number | string, readonly T[]>() };

  get({ people }: Context, key: number | string, make: () => readonly T[]): readonly T[] {
    if (this.#made.at !== now() || this.#made.people !== people) this.#made = { at: now(), people, by: new Map() };
    const list = this.#made.by.get(key) ?? make();
    this.#made.by.set(key, list);
    return list;
  }

  /** To be called when a list has changed. */
  clear(): void {
    this.#made.at = 0;
  }
}
