import { afterMillis, type FingerEvent, type GameNode, type Point, screen, type Vec2, wallTime } from '../../engine';
import { DesignResolution } from '../view/DesignResolution';
import { TouchPinch } from './TouchPinch';

/** What a view wants to hear of the fingers on it. Places are copies, free to be changed. */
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

interface Touch {
  startTime: number;
  start: Vec2;
  place: Vec2;
  holding: boolean;
  cancelHold?: () => void;
}

/** Turns the fingers on a node into taps, holds, pans and pinches. */
export class TouchHandler {
  /** A tap is shorter than this, in milliseconds, and ends nearer than this to where it began. */
  tapDuration = 300;
  tapRadius = 30;
  /** Milliseconds after which a resting finger holds; 0 for never. */
  holdDelay = 400;
  /** Gives places as the views measure them: from the top left corner, downwards. */
  readonly #coord: boolean;
  readonly #pinch = new TouchPinch();
  readonly #touches = new Map<number, Touch>();
  #node: GameNode | null = null;
  #listener: InputListener = {};
  #stops = true;

  constructor(coord = false) {
    this.#coord = coord;
  }

  initToucher(node: GameNode, listener: InputListener | null, stopPropagation = true): void {
    if (!listener) return;
    this.dispose();
    this.#node = node;
    this.#listener = listener;
    this.#stops = stopPropagation;
    node.touches.on('touchstart', this.#start, this);
    node.touches.on('touchmove', this.#move, this);
    node.touches.on('touchend', this.#end, this);
    node.touches.on('touchcancel', this.#end, this);
  }

  dispose(): void {
    for (const touch of this.#touches.values()) touch.cancelHold?.();
    this.#touches.clear();
    this.#pinch.dispose();
    this.#node?.touches.removeAll(this);
    this.#node = null;
  }

  #start(event: FingerEvent): void {
    const { id } = event;
    const touch: Touch = { startTime: wallTime(), start: event.location, place: event.location, holding: false };
    this.#touches.get(id)?.cancelHold?.();
    this.#touches.set(id, touch);
    this.#pinch.onTouchStart(id, touch.start, touch.place);
    this.#tell(this.#listener.onTouchStart, touch.place);
    if (this.#listener.onHoldStart && this.holdDelay > 0) touch.cancelHold = afterMillis(this.holdDelay, () => this.#hold(touch));
    if (this.#stops) event.stop();
  }

  #move(event: FingerEvent): void {
    const touch = this.#touches.get(event.id);
    const { delta } = event;
    if (!touch || (!delta.x && !delta.y)) return;
    touch.place.copy(event.location);
    const { onPinch, onPan } = this.#listener;
    if (onPinch && this.#pinch.onPinch()) {
      onPinch.call(this.#listener, this.#seen(this.#pinch.pinchCenter), this.#pinch.lastPinchDist, this.#pinch.pinchDist);
    }
    if (!onPan || this.#pinch.canPinch()) return;
    const { x, y } = this.#seen(touch.place);
    onPan.call(this.#listener, x, y, this.#coord ? { x: delta.x, y: -delta.y } : delta, this.#seen(touch.start));
  }

  #end(event: FingerEvent): void {
    const touch = this.#touches.get(event.id);
    if (!touch) return;
    this.#touches.delete(event.id);
    this.#pinch.onTouchEnd(event.id);
    touch.cancelHold?.();
    touch.place.copy(event.location);
    this.#tell(this.#listener.onTouchEnd, touch.place);
    if (touch.holding) this.#tell(this.#listener.onHoldEnd, touch.place);
    const isShort = wallTime() - touch.startTime < this.tapDuration;
    if (isShort && touch.place.distance(touch.start) < this.tapRadius) this.#tell(this.#listener.onTap, touch.start);
    if (this.#stops) event.stop();
  }

  #hold(touch: Touch): void {
    // Two fingers pinch.
    if (this.#touches.size !== 1) return;
    touch.holding = true;
    this.#tell(this.#listener.onHoldStart, touch.place);
  }

  #tell(hear: ((x: number, y: number) => void) | undefined, place: Point): void {
    const { x, y } = this.#seen(place);
    hear?.call(this.#listener, x, y);
  }

  #seen({ x, y }: Point): Point {
    return this.#coord ? { x: x - DesignResolution.LEFT, y: screen.height - DesignResolution.TOP - y } : { x, y };
  }
}
