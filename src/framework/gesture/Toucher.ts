import { afterMillis, type FingerEvent, type GameNode, type Point, type Vec2, wallTime } from '../../engine';

/** A finger that is down. Places are the screen's, in design units from the bottom left. */
export interface TouchStatus {
  readonly id: number;
  readonly startTime: number;
  readonly startScreenPos: Vec2;
  readonly screenPos: Vec2;
  holding: boolean;
  cancelHold?: () => void;
}

type Heard = (x: number, y: number, touch: TouchStatus) => void;

/** Follows every finger on a node, and tells taps and holds from moves. */
export class Toucher {
  readonly statusCache = new Map<number, TouchStatus>();
  /** Limits of a tap: duration in milliseconds, and distance between its start and end. */
  tapDuration = 300;
  tapRadius = 30;
  /** Milliseconds after which a resting finger counts as a hold; 0: never. */
  holdDelay = 400;
  target: GameNode | null = null;
  onStart?: Heard;
  onMove?: Heard;
  onEnd?: Heard;
  /** The finger moved by `delta`; it came down at `start`. */
  onPan?: (x: number, y: number, delta: Point, start: Point, touch: TouchStatus) => void;
  /** Called with the place where the finger came down. */
  onTap?: Heard;
  holdStart?: Heard;
  holdEnd?: Heard;
  #stops = true;

  registerEvents(target: GameNode, stopPropagation = true): void {
    this.target = target;
    this.#stops = stopPropagation;
    target.touches.on('touchstart', this.#start, this);
    target.touches.on('touchmove', this.#move, this);
    target.touches.on('touchend', this.#end, this);
    target.touches.on('touchcancel', this.#end, this);
  }

  dispose(): void {
    for (const touch of this.statusCache.values()) touch.cancelHold?.();
    this.statusCache.clear();
    this.target?.touches.removeAll(this);
    this.target = null;
  }

  #start(event: FingerEvent): void {
    const { id, location } = event;
    const touch: TouchStatus = { id, startTime: wallTime(), startScreenPos: location, screenPos: location.clone(), holding: false };
    this.statusCache.get(id)?.cancelHold?.();
    this.statusCache.set(id, touch);
    this.onStart?.(location.x, location.y, touch);
    if (this.holdStart && this.holdDelay > 0) touch.cancelHold = afterMillis(this.holdDelay, () => this.#hold(touch));
    if (this.#stops) event.stop();
  }

  #move(event: FingerEvent): void {
    const touch = this.statusCache.get(event.id);
    const { delta } = event;
    if (!touch || (!delta.x && !delta.y)) return;
    const { x, y } = touch.screenPos.copy(event.location);
    this.onMove?.(x, y, touch);
    this.onPan?.(x, y, delta, touch.startScreenPos, touch);
  }

  #end(event: FingerEvent): void {
    const touch = this.statusCache.get(event.id);
    if (!touch) return;
    this.statusCache.delete(event.id);
    touch.cancelHold?.();
    const { startScreenPos: start, screenPos: end } = touch;
    end.copy(event.location);
    this.onEnd?.(end.x, end.y, touch);
    if (touch.holding) this.holdEnd?.(end.x, end.y, touch);
    const isShort = wallTime() - touch.startTime < this.tapDuration;
    if (isShort && end.distance(start) < this.tapRadius) this.onTap?.(start.x, start.y, touch);
    if (this.#stops) event.stop();
  }

  #hold(touch: TouchStatus): void {
    // Two fingers pinch instead.
    if (this.statusCache.size !== 1) return;
    touch.holding = true;
    this.holdStart?.(touch.screenPos.x, touch.screenPos.y, touch);
  }
}
