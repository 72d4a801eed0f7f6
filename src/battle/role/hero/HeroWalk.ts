import type { Hero } from '../Hero';

/** How he moves on the screen. */
export class HeroWalk {
  /** Whom he follows by himself: 1 anybody, 2 the nearest, 3 the one with the fewest hp. */
  auto_moveType = 2;

  constructor(protected readonly hero: Hero) {}

  init(): void {}

  move(_dx: number, _dy: number): void {}

  /** Keeps him within his bounds. */
  moveBossMode(_dir: { x: number; y: number }): void {}

  setMaxDisY(_top: number): void {}

  /** Keeps him in his lane between the walls of a gate. */
  checkWalls(): void {}

  autoMove(_dt: number): void {}

  /** Sets `isMoving`. */
  noticeMove(): void {}
}
