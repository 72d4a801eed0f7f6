import type { GameNode } from '../../../engine';
import type { PathPlace } from './SnakePath';

const RADIANS = Math.PI / 180;
/** It leans less than its way, so that it is always seen from the side. */
const LEAN = 0.5;
/** Turns from side to side so many times a second. */
const TURN = 7;
/** A wave runs through the body: its height, and how many units of the path and of a second's time make one radian. */
const WAVE = { height: 7, length: 110, speed: 5 };
/** In a rage. */
const WILD = 2;

/** How a part of the dragon lies on its path: it looks where it goes, on its feet, and waves. */
export class SnakeLook {
  #side = 0;
  #time = 0;

  constructor(private readonly figure: GameNode) {}

  update(dt: number, { angle }: PathPlace, pos: number, isWild: boolean): void {
    const { figure } = this;
    const across = Math.cos(angle * RADIANS);
    // Straight up and down it keeps its side.
    const side = Math.abs(across) < 0.1 ? Math.sign(this.#side) || 1 : Math.sign(across);
    this.#side = this.#side ? Math.min(1, Math.max(-1, this.#side + side * TURN * dt * 2)) : side;
    this.#time += dt * (isWild ? WILD : 1);
    const lean = Math.asin(Math.sin(angle * RADIANS)) / RADIANS;
    const wave = Math.sin(this.#time * WAVE.speed - pos / WAVE.length);
    figure.setScale(this.#side || 0.01, 1);
    figure.angle = lean * LEAN * Math.sign(this.#side);
    figure.y = wave * WAVE.height * (isWild ? WILD : 1);
  }
}
