import type { Game } from './Game';

/** The end of a battle, told once. */
export class Outcome {
  /** Won or lost: the map stops. */
  decided = false;

  constructor(protected readonly game: Game) {}

  /** The hero has reached the gate. */
  judgeGameWin(): void {}

  openWin(): void {}

  /** 1: the player has given up. */
  openFail(_isQuit = 0): void {}

  getAllHarm(): number {
    return 0;
  }
}
