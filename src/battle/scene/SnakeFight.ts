import type { GameNode } from '../../engine';
import type { Game } from './Game';

/** The dragon. */
export class SnakeFight {
  snakeRoot: GameNode | null = null;
  StopBackTime = 0;
  /** The dragon has killed the hero. */
  snakeKillMe = false;

  constructor(protected readonly game: Game) {}

  updateSnake(_dt: number): void {}

  snakeAtk(): void {}

  snakeFail(): void {}

  reduceSnakeLen(): void {}

  addSnakeCrazy(): void {}
}
