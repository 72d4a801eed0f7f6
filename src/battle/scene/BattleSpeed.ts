import type { Game } from './Game';

/** Nobody else writes `TimeScale`. */
export class BattleSpeed {
  constructor(protected readonly game: Game) {}

  /** The player's choice: 1, 1.5 or 2. Refused during a sprint: then it does not call back. */
  setSpeed2(_stage: 1 | 2 | 3, _callback?: () => void): void {}

  setBossAreaTimeScale(): void {}

  resetBossAreaTimeScale(): void {}

  /** Slow motion at the death of the last boss. */
  lowTimer(): void {}

  /** The battle is over: everything runs at the usual speed. */
  resumeSpeed(): void {}
}
