import { GameConfig } from '../data/GameConfig';
import type { Game } from './Game';

/** Speed and duration of the map's backward movement after a collision. */
const BACKWARDS = -400;
const BACKWARDS_TIME = 0.3;
/** Seconds from standstill to full speed. */
const RECOVERY_TIME = 2.5;
/** Maximum speed with `BossBgAdd`. */
const FASTEST_AT_BOSS = 600;
/** Share of `NoBulletAddSpeed` that each step of the slowdown takes back. */
const SLOWER = 1 / 3;
const STEPWISE = 3;

/** Scrolling speed of the map, in map units per second of battle time. */
export class ScrollSpeed {
  /** True while the map moves. */
  _bgMove = false;
  /** Speed added while monsters stop the map, and after each boss of an endless run. */
  BossBgAdd = 0;
  /** Speed added while a boss comes nearer. */
  BossBeforeSpeedAdd = 0;
  /** Least speed during a frenzy. */
  _crazyAddSpeed = 0;
  /** Least speed during a sprint. */
  _sprintSpeed = 0;
  #base = 0;
  /** Speed added while no skill fires. */
  #idle = 0;
  #idleStep: 'up' | 'down' | '' = '';
  /** Remaining seconds of the backward movement. */
  #backwards = 0;
  /** Speed that is still missing during the recovery, as a negative number. */
  #lack = 0;
  #recovery = 0;
  /** The same for the speed from doors. */
  #doorLack = 0;

  constructor(private readonly game: Game) {}

  /** 0 while the map is held. */
  get MoveSpeed(): number {
    const isHeld = !this._bgMove || this.game.builder.isWaiting || GameConfig.instance.IsPause;
    return isHeld ? 0 : this.getFinalSpeed();
  }
  /** The background moves even while the map is held. */
  get BgMoveSpeed(): number {
    return this.game.outcome.decided || GameConfig.instance.IsPause ? 0 : this.getFinalSpeed();
  }

  getFinalSpeed(): number {
    if (GameConfig.instance.IsHeroDie || this.game.mode.isStill) return 0;
    if (this.#backwards > 0) return BACKWARDS;
    return Math.max(0, this.#full() + this.#lack);
  }

  /** Reads the base speed from the configuration. */
  updateMoveSpeed(): void {
    this.#base = GameConfig.instance.MapConfig.BgMoveSpeed;
  }

  startBgMove(): void {
    if (GameConfig.instance.OpenHeroBossAreaFreeMove && this.game.gameMgr.InBossArea) return;
    this._bgMove = true;
  }

  /** Ignored during a sprint. */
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

  /** Called when a monster has run into the hero. */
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

  /** Counts down even during a pause. After the backward movement the map starts again from standstill. */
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

  /** Speed with all additions. `MoveMaxSpeed` does not limit the part from doors. */
  #full(): number {
    const { MapConfig, GameSpeedConfing } = GameConfig.instance;
    const doors = MapConfig.BgMoveSpeedDoorAdd + this.#doorLack;
    let speed = this.#base + doors + this.#idle + this.BossBeforeSpeedAdd;
    if (speed > GameSpeedConfing.MoveMaxSpeed) speed = GameSpeedConfing.MoveMaxSpeed + doors;
    speed = Math.max(speed, this._crazyAddSpeed, this._sprintSpeed);
    return this.BossBgAdd > 0 ? Math.min(FASTEST_AT_BOSS, speed + this.BossBgAdd) : speed;
  }
}
