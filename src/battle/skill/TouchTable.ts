/** Whom a skill object may not hit again yet, by `Target.uuid`. */
export class TouchTable {
  readonly #until = new Map<string, number>();
  #time = 0;

  /** For so many seconds, or for the rest of its life. */
  block(uuid: string, s = Infinity): void {
    this.#until.set(uuid, this.#time + s);
  }

  isBlocked(uuid: string): boolean {
    return (this.#until.get(uuid) ?? 0) > this.#time;
  }

  pass(s: number): void {
    this.#time += s;
  }

  clear(): void {
    this.#until.clear();
    this.#time = 0;
  }
}
