import type { Context } from './Context';
import { now } from './clock';

/** Keeps lists made from all players for a second: when a day or a week begins, everybody needs the same ones. */
export class Lists<T> {
  #made = { at: 0, people: undefined as Context['people'] | undefined, size: 0, by: new Map<number | string, readonly T[]>() };

  get({ people }: Context, key: number | string, make: () => readonly T[]): readonly T[] {
    const { at, size } = this.#made;
    // Someone who returns after a long time has to be on the lists at once.
    if (at !== now() || this.#made.people !== people || size !== people.size)
      this.#made = { at: now(), people, size: people.size, by: new Map() };
    const list = this.#made.by.get(key) ?? make();
    this.#made.by.set(key, list);
    return list;
  }

  /** To be called when a list has changed. */
  clear(): void {
    this.#made.at = 0;
  }
}
