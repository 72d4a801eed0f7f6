import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** While the hero is thrown back. */
const BACKWARDS = -400;
const BACKWARDS_TIME = 0.3;
/** From standing to full speed, of a recovery that advances twice a frame. */
const RECOVERY_TIME = 5;
/** However much a held map adds. */
const FASTEST_AT_BOSS = 600;
/** Three of these take back what one step without a shot has added. */
const SLOWER = 1 / 3;
const STEPWISE = 3;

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
  /** And while he sprints. */
  _sprintSpeed = 0;
  #base = 0;
  /** What has come together while no skill fired. */
  #idle = 0;
  #idleStep: 'up' | 'down' | '' = '';
  /** Seconds that the map still runs backwards. */
  #backwards = 0;
  /** 0 or below: what the map lacks until it has recovered. */
  #lack = 0;
  #recovery = 0;
  /** The same for what doors have added. */
  #doorLack = 0;

  constructor(private readonly game: Game) {}

  /** 0 while the map is held. */
  get MoveSpeed(): number {
    return this._bgMove && !GameConfig.instance.IsPause ? this.getFinalSpeed() : 0;
  }
  /** The background runs on when the map is held. */
  get BgMoveSpeed(): number {
    return this.game.outcome.decided || GameConfig.instance.IsPause ? 0 : this.getFinalSpeed();
  }

  getFinalSpeed(): number {
    if (GameConfig.instance.IsHeroDie || this.game.snake.isOn) return 0;
    if (this.#backwards > 0) return BACKWARDS;
    return Math.max(0, this.#full() + this.#lack);
  }

  /** Takes the base speed over. */
  updateMoveSpeed(): void {
    this.#base = GameConfig.instance.MapConfig.BgMoveSpeed;
  }

  startBgMove(): void {
    if (GameConfig.instance.OpenHeroBossAreaFreeMove && this.game.gameMgr.InBossArea) return;
    this._bgMove = true;
  }

  /** Nothing stops a sprint. */
  stopBgMove(): void {
    if (!this.game.sprint.isRunning) this._bgMove = false;
  }

  // ---- faster and faster while no skill fires ----

  startAddSpeed(): void {
    if (GameConfig.instance.GameSpeedConfing.AddSpeedType === STEPWISE) this.#step('up', this.#faster);
  }

  reduceAddSpeed3(): void {
    this.#step('down', this.#slower);
  }

  #step(way: 'up' | 'down', tick: () => void): void {
    if (this.#idleStep === way) return;
    this.#idleStep = way;
    this.game.unschedule(this.#faster);
    this.game.unschedule(this.#slower);
    this.game.schedule(tick, GameConfig.instance.GameSpeedConfing.NoBulletAddSpeedSpace);
  }

  readonly #faster = (): void => {
    this.#idle += GameConfig.instance.GameSpeedConfing.NoBulletAddSpeed;
  };

  readonly #slower = (): void => {
    if (this.#idle > 0) {
      this.#idle -= GameConfig.instance.GameSpeedConfing.NoBulletAddSpeed * SLOWER;
      return;
    }
    this.#idle = 0;
    this.#idleStep = '';
    this.game.unschedule(this.#slower);
  };

  // ---- the hero is thrown back ----

  /** A monster has run into him. */
  hurtBack(): void {
    if (this.game.mode.isStill) return;
    const { MapConfig, GameSpeedConfing } = GameConfig.instance;
    this.#backwards = BACKWARDS_TIME;
    this.#doorLack = -MapConfig.BgMoveSpeedDoorAdd;
    this.game.schedule(this.#recoverDoors, GameSpeedConfing.NoBulletAddSpeedSpace);
  }

  readonly #recoverDoors = (): void => {
    this.#doorLack = Math.min(0, this.#doorLack + GameConfig.instance.GameSpeedConfing.NoBulletAddSpeed);
    if (!this.#doorLack) this.game.unschedule(this.#recoverDoors);
  };

  /** Runs in a pause, too. Then the map stands, and gathers speed again. */
  countDown(dt: number): void {
    if (this.#backwards <= 0) return;
    this.#backwards -= dt;
    if (this.#backwards > 0) return;
    this.#lack = -this.#full();
    this.#recovery = -this.#lack / RECOVERY_TIME;
  }

  updateHurtSpeed(dt: number): void {
    if (this.#lack) this.#lack = Math.min(0, this.#lack + this.#recovery * dt);
  }

  /** With everything that adds to it. Only what doors give goes beyond the usual maximum. */
  #full(): number {
    const { MapConfig, GameSpeedConfing } = GameConfig.instance;
    const doors = MapConfig.BgMoveSpeedDoorAdd + this.#doorLack;
    let speed = this.#base + doors + this.#idle + this.BossBeforeSpeedAdd;
    if (speed > GameSpeedConfing.MoveMaxSpeed) speed = GameSpeedConfing.MoveMaxSpeed + doors;
    speed = Math.max(speed, this._crazyAddSpeed, this._sprintSpeed);
    return this.BossBgAdd > 0 ? Math.min(FASTEST_AT_BOSS, speed + this.BossBgAdd) : speed;
  }
}
