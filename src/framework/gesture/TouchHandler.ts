import { type GameNode, type Point, screen } from '../../engine';
import { DesignResolution } from '../view/DesignResolution';
import { Toucher } from './Toucher';
import { TouchPinch } from './TouchPinch';

/** Callbacks for touches on a view. Points are copies, and may be changed. */
export interface InputListener {
  onTouchStart?(x: number, y: number): void;
  onTouchEnd?(x: number, y: number): void;
  /** A finger moved by `delta`; it came down at `start`. */
  onPan?(x: number, y: number, delta: Point, start: Point): void;
  onTap?(x: number, y: number): void;
  onPinch?(center: Point, lastDistance: number, distance: number): void;
  onHoldStart?(x: number, y: number): void;
  onHoldEnd?(x: number, y: number): void;
}

/** Names of these events. */
export enum InputType {
  TOUCH_START = 'touchStart',
  TOUCH_END = 'touchEnd',
  PAN = 'pan',
  TAP = 'tap',
  HOLD_START = 'holdStart',
  HOLD_END = 'holdEnd',
  PINCH = 'pinch',
}

/** Reports taps, holds, pans and pinches on a node to a listener. */
export class TouchHandler {
  readonly toucher = new Toucher();
  readonly pinch = new TouchPinch();

  /** With `coord`, places count from the top left corner of the views' area, downwards. */
  constructor(readonly coord = false) {}

  initToucher(inputNode: GameNode, listener: InputListener | null, stopPropagation = true): void {
    if (!listener) return;
    const { toucher, pinch } = this;
    toucher.registerEvents(inputNode, stopPropagation);
    toucher.onStart = (x, y, touch) => {
      pinch.onTouchStart(touch);
      listener.onTouchStart?.(...this.#seen(x, y));
    };
    toucher.onEnd = (x, y, touch) => {
      pinch.onTouchEnd(touch);
      listener.onTouchEnd?.(...this.#seen(x, y));
    };
    toucher.onPan = (x, y, delta, start) => {
      if (pinch.canPinch()) return;
      const [startX, startY] = this.#seen(start.x, start.y);
      const rise = this.coord ? -delta.y : delta.y;
      listener.onPan?.(...this.#seen(x, y), { x: delta.x, y: rise }, { x: startX, y: startY });
    };
    if (listener.onPinch) {
      toucher.onMove = () => {
        if (!pinch.onPinch()) return;
        const [x, y] = this.#seen(pinch.pinchCenter.x, pinch.pinchCenter.y);
        listener.onPinch?.({ x, y }, pinch.lastPinchDist, pinch.pinchDist);
      };
    }
    if (listener.onTap) toucher.onTap = (x, y) => listener.onTap?.(...this.#seen(x, y));
    if (listener.onHoldStart) toucher.holdStart = (x, y) => listener.onHoldStart?.(...this.#seen(x, y));
    toucher.holdEnd = (x, y) => listener.onHoldEnd?.(...this.#seen(x, y));
  }

  dispose(): void {
    this.pinch.dispose();
    this.toucher.dispose();
  }

  #seen(x: number, y: number): [x: number, y: number] {
    return this.coord ? [x - DesignResolution.LEFT, screen.height - DesignResolution.TOP - y] : [x, y];
  }
}
