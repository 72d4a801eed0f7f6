/** Holds a handler and does nothing with it. To wait for parallel tasks, use `Wait`. */
export class Parallel {
  constructor(protected readonly _targetHandler: () => void) {}

  paral(): void {}

  run(): void {}
}
