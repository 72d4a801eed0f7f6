/** Holds a handler and does nothing with it. What goes on side by side is waited for with `Wait`. */
export class Parallel {
  constructor(protected readonly _targetHandler: () => void) {}

  paral(): void {}

  run(): void {}
}
