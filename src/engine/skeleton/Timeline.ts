import { easings } from '../core/easing';
import type { Key } from './format';

/** A value that changes over time, from key to key. */
export class Timeline {
  readonly #times: number[];
  readonly #values: number[];
  readonly #eases: ((t: number) => number)[];

  constructor(keys: readonly Key[]) {
    this.#times = keys.map(([time]) => time);
    this.#values = keys.map(([, value]) => value);
    this.#eases = keys.map(([, , ease = 'linear']) => easings[ease]);
  }

  at(time: number): number {
    const times = this.#times;
    const last = times.length - 1;
    if (time >= (times[last] as number)) return this.#values[last] as number;
    let i = 0;
    while (time >= (times[i + 1] as number)) i++;
    const from = this.#values[i] as number;
    const begin = times[i] as number;
    if (time <= begin) return from;
    const t = (time - begin) / ((times[i + 1] as number) - begin);
    return from + ((this.#values[i + 1] as number) - from) * (this.#eases[i] as (t: number) => number)(t);
  }
}
