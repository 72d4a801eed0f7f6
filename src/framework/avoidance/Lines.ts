/** Velocities to the left of the line are permitted. The direction has length 1. */
export interface Line {
  x: number;
  y: number;
  dx: number;
  dy: number;
}

/** Lines that are used again from step to step. */
export class Lines {
  length = 0;
  readonly #lines: Line[] = [];

  at(index: number): Line {
    return this.#lines[index] as Line;
  }

  add(x: number, y: number, dx: number, dy: number): void {
    const line = this.#lines[this.length] ?? { x: 0, y: 0, dx: 0, dy: 0 };
    line.x = x;
    line.y = y;
    line.dx = dx;
    line.dy = dy;
    this.#lines[this.length] = line;
    this.length += 1;
  }
}
