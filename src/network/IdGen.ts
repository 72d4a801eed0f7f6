/** Numbers packages from 1 to `max` + 1, then 0, then from 1 again. */
export class IdGen {
  readonly max: number;
  #last = 0;

  constructor(max: number) {
    this.max = max;
  }

  next(): number {
    this.#last = this.#last > this.max ? 0 : this.#last + 1;
    return this.#last;
  }
}
