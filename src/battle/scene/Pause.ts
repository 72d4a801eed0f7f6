import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** The battle stands while anybody wants it to. Nobody else writes `IsPause`. */
export class Pause {
  #holders = 0;

  constructor(protected readonly game: Game) {}

  gamePause(): void {
    this.#hold(this.#holders + 1);
  }

  gameResume(): void {
    this.#hold(Math.max(0, this.#holders - 1));
  }

  onBtnPause(): void {}

  btn_openBattleInfo(): void {}

  /** A newcomer has no button. */
  isFreshBtnPause(): void {}

  /** The battle is over: every pause ends. */
  reset(): void {
    this.#hold(0);
  }

  #hold(holders: number): void {
    this.#holders = holders;
    GameConfig.instance.IsPause = holders > 0;
  }
}
