import type { Game } from './Game';

/** How fast the map comes down, in units of the map for each second of battle. */
export class ScrollSpeed {
  /** The map moves. */
  _bgMove = false;
  /** Grows while monsters hold the map. */
  BossBgAdd = 0;
  /** While a boss comes nearer. */
  BossBeforeSpeedAdd = 0;
  /** At least this fast while the hero is frenzied. */
  _crazyAddSpeed = 0;

  constructor(protected readonly game: Game) {}

  /** 0 while the map is held. */
  get MoveSpeed(): number {
    return 0;
  }
  /** The background runs on when the map is held. */
  get BgMoveSpeed(): number {
    return 0;
  }

  /** Takes the base speed over. */
  updateMoveSpeed(): void {}

  startBgMove(): void {
    this._bgMove = true;
  }

  stopBgMove(): void {
    this._bgMove = false;
  }

  /** Faster and faster while no skill fires. */
  startAddSpeed(): void {}

  reduceAddSpeed3(): void {}

  /** A monster has thrown the hero back. */
  hurtBack(): void {}

  stopMove(): void {}

  resumeMove(): void {}

  /** Recovers after that. */
  updateHurtSpeed(_dt: number): void {}

  /** Runs in a pause, too: ends the knock-back and the hero's hurt. */
  countDown(_dt: number): void {}
}
