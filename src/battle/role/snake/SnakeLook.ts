import { type GameNode, RADIANS } from '../../../engine';
import type { PathPlace } from './SnakePath';

/** It leans less than its way, so that it is always seen from the side. */
const LEAN = 0.5;
/** From side to side it goes from 1 to −1, so much in a second. */
const TURN = 14;
/** A wave runs through the body: its height, usual and in a rage, and how much of the path and of a second make one radian. */
const WAVE = { height: 7, wild: 14, length: 110, speed: 5 };
/** Share of the way to another height in a second. */
const CALM = 4;

/** How a part of the dragon lies on its path: it looks where it goes, on its feet, and waves. */
export class SnakeLook {
  /** 1 looks to the right, −1 to the left; 0 before it has come out. */
  #side = 0;
  #height = 0;

  constructor(private readonly figure: GameNode) {}

  /** `time` is the same for all parts. */
  update(dt: number, time: number, { angle }: PathPlace, pos: number, isWild: boolean): void {
    const { figure } = this;
    const across = Math.cos(angle * RADIANS);
    // Straight up and down it keeps its side.
    const side = Math.abs(across) < 0.1 ? Math.sign(this.#side) || 1 : Math.sign(across);
    this.#side = this.#side ? Math.min(1, Math.max(-1, this.#side + side * TURN * dt)) : side;
    this.#height += ((isWild ? WAVE.wild : WAVE.height) - this.#height) * Math.min(1, CALM * dt);
    const lean = Math.asin(Math.sin(angle * RADIANS)) / RADIANS;
    figure.setScale(this.#side || 0.01, 1);
    figure.angle = lean * LEAN * Math.sign(this.#side);
    figure.y = Math.sin(time * WAVE.speed - pos / WAVE.length) * this.#height;
  }
}
