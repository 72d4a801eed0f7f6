import type { Game } from './Game';

export class Sprint {
  constructor(protected readonly game: Game) {}

  sprintStart(): void {}

  sprintEnd(): void {}

  update(_dt: number): void {}
}
