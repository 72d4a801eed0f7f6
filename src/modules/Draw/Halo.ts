import { stopTweens, tween } from '../../engine';
import { soundMgr } from '../../framework';
import { E_AudioKey } from '../shared/E_Common';

const TURN = 360;
/** Degrees per second². */
const ACCELERATION = 2000;
const SPEED = Math.sqrt(2 * TURN * ACCELERATION);
/** Number of turns in which the light slows down. */
const LAST_TURNS = 6;
const PAUSE = 0.5;

/** A light that runs over some places in turn, slows down and stops at one of them. */
export class Halo {
  readonly #at = { degrees: 0 };
  readonly #show: (place: number) => void;
  #places = 1;
  #place = 0;
  #target = 0;
  #done: (() => void) | undefined;

  constructor(show: (place: number) => void) {
    this.#show = show;
  }

  get isRunning(): boolean {
    return this.#done !== undefined;
  }

  /** Starts at the place where the last run stopped, or at the first one if that place is gone. */
  run(places: number, target: number, done: () => void): void {
    const from = this.#target < places ? this.#target : 0;
    this.#places = places;
    this.#target = target;
    this.#done = done;
    const at = this.#at;
    stopTweens(at);
    const start = from ? (TURN * (from - places)) / places : 0;
    at.degrees = start;
    this.#turn();
    const steady = TURN + (TURN * target) / places;
    const run = tween(at)
      .to((2 * TURN) / SPEED, { degrees: start + TURN }, 'quadIn')
      .to((steady - start) / SPEED, { degrees: TURN + steady })
      .to((2 * TURN * LAST_TURNS) / SPEED, { degrees: TURN + steady + LAST_TURNS * TURN }, 'quadOut')
      .delay(PAUSE)
      .call(() => this.finish());
    run.onStep = () => this.#turn();
    run.start();
  }

  /** Ends the run at once. */
  finish(): void {
    stopTweens(this.#at);
    const done = this.#done;
    this.#done = undefined;
    done?.();
  }

  #turn(): void {
    const share = TURN / this.#places;
    // The small addition makes up for rounding errors.
    const place = Math.floor((this.#at.degrees + TURN) / share + 1e-6) % this.#places;
    if (place !== this.#place) soundMgr.playTick(E_AudioKey.DRAW_ROTATE);
    this.#place = place;
    this.#show(place);
  }
}
