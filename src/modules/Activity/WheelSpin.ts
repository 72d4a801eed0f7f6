import { bearing, random, type Tween, tween } from '../../engine';
import { log, soundMgr } from '../../framework';
import type { KitObject } from '../../uikit';
import { E_AudioKey } from '../shared/E_Common';

/** Degrees of a turn's three phases: speeding up, even, slowing down. The way to the target sector is added to the even phase. */
const SPEEDING = 108;
const EVEN = 324;
const SLOWING = 648;
/** Degrees per second² while speeding up. */
const ACCELERATION = 1000;
const SPEEDING_TIME = Math.sqrt((2 * SPEEDING) / ACCELERATION);
const TOP_SPEED = ACCELERATION * SPEEDING_TIME;
const SLOWING_TIME = (2 * SLOWING) / TOP_SPEED;
/** Share of a sector's width in which the wheel may stop. */
const SPREAD = 0.8;

/** Length of the pointer, speed of its tip after a kick, and acceleration that brings it back (units and seconds). */
const POINTER = 80;
const KICK = 1000;
const SPRING = -16_000;

/** Turns the wheel until a sector stands under the pointer. Each sector that passes kicks the pointer. */
export class WheelSpin {
  running = false;
  /** Number of sectors. */
  wheelMax = 0;
  /** Sector, with its fraction, at which the latest turn ends. */
  lastIndex = 0;
  startRotation = 0;
  lastRotate = 0;
  lastTween: Tween<KitObject> | undefined;
  /** Number of the last kick in this turn. */
  shakeCnt = -1;
  /** Deflection and speed of the pointer's tip. */
  horLength = 0;
  horVelocity = 0;

  constructor(
    private readonly wheel: KitObject,
    private readonly pointer: KitObject,
    private readonly rested: () => void,
  ) {}

  /** Sets the number of sectors, and turns the first one under the pointer unless the wheel is turning. */
  reset(count: number): void {
    this.wheelMax = count;
    if (this.running) return;
    this.lastIndex = 0;
    this.wheel.rotation = 0;
  }

  rotateWheel(sector: number): void {
    const { wheel, wheelMax } = this;
    this.lastTween?.stop();
    // Angle at which the last turn ended, less a full turn.
    const offset = this.lastIndex && (360 * (this.lastIndex - wheelMax)) / wheelMax;
    const target = sector + SPREAD * (random() - 0.5);
    const even = EVEN + (360 * target) / wheelMax;
    this.shakeCnt = -1;
    this.startRotation = offset;
    this.lastIndex = target;
    this.lastRotate = SPEEDING + even + SLOWING;
    this.running = true;
    wheel.rotation = offset;
    const turn = tween(wheel)
      .to(SPEEDING_TIME, { rotation: offset + SPEEDING }, 'quadIn')
      .to((even - offset) / TOP_SPEED, { rotation: SPEEDING + even })
      .to(SLOWING_TIME, { rotation: this.lastRotate }, 'quadOut')
      .call(() => {
        log('转动结束, 获得奖励');
        this.#rest();
      });
    turn.onStep = () => this.PointersShake(wheel.rotation);
    this.lastTween = turn.start();
  }

  /** Ends the turn at once. */
  skip(): void {
    if (!this.running) return;
    this.lastTween?.stop();
    this.wheel.rotation = this.lastRotate;
    this.#rest();
  }

  /** Kicks the pointer when the next sector passes. */
  PointersShake(rotation: number): void {
    const half = 180 / this.wheelMax;
    const passed = Math.floor((rotation - this.startRotation) / half);
    const kick = Math.floor(passed / 2);
    if (passed % 2 !== 1 || kick <= this.shakeCnt) return;
    this.shakeCnt = kick;
    this.horVelocity = KICK;
    soundMgr.playTick(E_AudioKey.WHEEL_HIT);
  }

  /** Lets the pointer spring back. */
  update(dt: number): void {
    if (!this.running && this.horLength <= 0) return;
    this.horVelocity += SPRING * dt;
    this.horLength = Math.max(0, this.horLength + this.horVelocity * dt);
    this.pointer.rotation = -bearing(POINTER, this.horLength);
  }

  #rest(): void {
    this.running = false;
    this.rested();
  }
}
