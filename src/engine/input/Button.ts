import { Component } from '../core/Component';
import { stopTweens, tween } from '../core/Tween';
import { Vec2 } from '../core/Vec2';
import type { FingerEvent } from './FingerEvent';

type MethodName<T> = { [K in keyof T]: T[K] extends (...args: never[]) => unknown ? K : never }[keyof T] & string;

const SHRINK = 0.06;

/** Makes a node of a scene or prefab a button that calls a method of some component by name. Disabled, it lets touches through. */
export class Button extends Component {
  readonly #handlers: (() => unknown)[] = [];
  readonly #rest = new Vec2(1, 1);
  #pressed = 0;

  /** The method is looked up at each click. */
  calls<T extends Component>(receiver: T, method: MethodName<T>, ...args: unknown[]): this {
    this.#handlers.push(() => (receiver[method] as (...args: unknown[]) => unknown)(...args));
    return this;
  }

  /** Calls the methods as a tap would, whether or not the button can be tapped now. */
  click(): void {
    for (const handler of this.#handlers) handler();
  }

  /** How far the button is pushed in, 0 to 1. */
  get pressed(): number {
    return this.#pressed;
  }

  set pressed(value: number) {
    if (this.#pressed === 0) this.#rest.set(this.node.scaleX, this.node.scaleY);
    this.#pressed = value;
    this.node.setScale(this.#rest.x * (1 - SHRINK * value), this.#rest.y * (1 - SHRINK * value));
  }

  override onEnable(): void {
    const { touches } = this.node;
    touches.on('touchstart', this.#down, this);
    touches.on('touchend', this.#up, this);
    touches.on('touchcancel', this.#release, this);
  }

  override onDisable(): void {
    this.node.touches.removeAll(this);
    stopTweens(this);
    if (this.#pressed) this.pressed = 0;
  }

  #down(): void {
    this.#push(1, 0.08);
  }

  #up(event: FingerEvent): void {
    this.#release();
    const { x, y } = event.location;
    const at = this.node.fromWorld(x, y, new Vec2());
    if (this.node.covers(at.x, at.y)) this.click();
  }

  #release(): void {
    this.#push(0, 0.16);
  }

  #push(value: number, seconds: number): void {
    stopTweens(this);
    tween<Button>(this).to(seconds, { pressed: value }, 'sineOut').start();
  }
}
