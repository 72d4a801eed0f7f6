import { clamp, type GameNode, RADIANS } from '../../../engine';
import type { PathPlace } from './SnakePath';

/** Factor of the tilt, so that the dragon is always seen from the side. */
const LEAN = 0.5;
/** Speed of a turn. The scale of the figure goes from 1 to −1 in 2 / `TURN` seconds. */
const TURN = 14;
/** Wave through the body. `height` and `wild`: usual, and in a rage. `length`: units of the path per radian. `speed`: radians a second. */
const WAVE = { height: 7, wild: 14, length: 110, speed: 5 };
/** Rate at which the wave's height adapts, per second. */
const CALM = 4;

/** Direction, tilt and wave of one part of the dragon. */
export class SnakeLook {
  /** 1 looks to the right, −1 to the left; 0 before the first update. */
  #side = 0;
  #height = 0;

  constructor(private readonly figure: GameNode) {}

  /** `time` is the same for all parts, so that the wave is continuous. */
  update(dt: number, time: number, { angle }: PathPlace, pos: number, isWild: boolean): void {
    const { figure } = this;
    const across = Math.cos(angle * RADIANS);
    // On a vertical path the part keeps its side.
    const side = Math.abs(across) < 0.1 ? Math.sign(this.#side) || 1 : Math.sign(across);
    this.#side = this.#side ? clamp(this.#side + side * TURN * dt, -1, 1) : side;
    this.#height += ((isWild ? WAVE.wild : WAVE.height) - this.#height) * Math.min(1, CALM * dt);
    const lean = Math.asin(Math.sin(angle * RADIANS)) / RADIANS;
    figure.setScale(this.#side || 0.01, 1);
    figure.angle = lean * LEAN * Math.sign(this.#side);
    figure.y = Math.sin(time * WAVE.speed - pos / WAVE.length) * this.#height;
  }
}
