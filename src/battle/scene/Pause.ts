import type { Game } from './Game';

/** The battle stands while anybody wants it to. Nobody else writes `IsPause`. */
export class Pause {
  constructor(protected readonly game: Game) {}

  gamePause(): void {}

  gameResume(): void {}

  onBtnPause(): void {}

  btn_openBattleInfo(): void {}

  /** A newcomer has no button. */
  isFreshBtnPause(): void {}

  /** The battle is over: every pause ends. */
  reset(): void {}
}
