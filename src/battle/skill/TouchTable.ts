/** Monsters that a skill object may not hit again yet, by `Target.uuid`. */
export class TouchTable {
  readonly #until = new Map<string, number>();
  #time = 0;

  /** Blocks a monster for `s` seconds; by default for the rest of the skill's life. */
  block(uuid: string, s = Infinity): void {
    this.#until.set(uuid, this.#time + s);
  }

  isBlocked(uuid: string): boolean {
    return (this.#until.get(uuid) ?? 0) > this.#time;
  }

  /** Monsters that may never be hit again. */
  get done(): string[] {
    return [...this.#until].flatMap(([uuid, end]) => (end === Infinity ? uuid : []));
  }

  pass(s: number): void {
    this.#time += s;
  }

  clear(): void {
    this.#until.clear();
    this.#time = 0;
  }
}
