/** Steps until all lights are on. */
export const SPIN_STEPS = 40;

/** Lights that run around a ring of cells and skip taken ones. */
export class WheelLights {
  readonly taken = new Set<number>();
  /** Cells at which the lights are. */
  #cells: number[] = [];
  #steps = 0;

  constructor(readonly size = 8) {}

  begin(count: number, start: number): void {
    this.#steps = 0;
    this.#cells = Array.from({ length: count }, (_, i) => this.past(start + i));
  }

  /** Moves the lights, and returns the lit cells. One light is on at first, and more with every step. */
  step(by = 1, showAll = false): Set<number> {
    this.#steps += 1;
    this.#cells = this.#cells.map((cell) => this.past(cell + by));
    const count = this.#cells.length;
    const share = Math.min(1, this.#steps / SPIN_STEPS);
    return new Set(this.#cells.slice(0, showAll ? count : Math.min(count, Math.floor(share * count) + 1)));
  }

  /** The cell itself, or the next one that is not taken. */
  past(cell: number): number {
    for (let i = 0; i < this.size; i++) if (!this.taken.has((cell + i) % this.size)) return (cell + i) % this.size;
    return cell % this.size;
  }
}
