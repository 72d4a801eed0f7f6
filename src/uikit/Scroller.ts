import { clamp, type GameNode, phases } from '../engine';
import type { Scroll } from './format';
import type { KitComponent } from './KitComponent';
import { Listeners } from './Listeners';
import { outdate, settle } from './layout';

/** Exponent of the loss of speed per second after the finger has lifted. */
const FRICTION = 2.2;
const SPRING = 14;
/** Units that content must be pulled past its end for the pull to count. */
const PULL = 50;
const SLOWEST = 12;

const moving = new Set<Scroller>();
phases.animate.push((dt) => {
  for (const scroller of moving) scroller.advance(dt);
});

/** Scrolling in one direction. Places run from 0 to `end`. */
class Track {
  place = 0;
  end = 0;
  speed = 0;
  /** Place in the last frame. */
  last = 0;

  get beyond(): number {
    return this.place < 0 ? this.place : Math.max(0, this.place - this.end);
  }

  /** Follows a finger, at half the speed past an end. */
  drag(by: number, spring: boolean): void {
    this.place += this.beyond ? by / 2 : by;
    if (!spring) this.place = this.clamp(this.place);
  }

  clamp(place: number): number {
    return clamp(place, 0, this.end);
  }

  /** Returns whether the content still moves. */
  glide(dt: number, spring: boolean): boolean {
    const { beyond } = this;
    this.place += this.speed * dt;
    this.speed *= Math.exp(-(beyond ? SPRING * 2 : FRICTION) * dt);
    if (!spring) {
      const place = this.clamp(this.place);
      if (place !== this.place) this.speed = 0;
      this.place = place;
    } else if (beyond) this.place -= beyond * (1 - Math.exp(-SPRING * dt));
    if (Math.abs(this.speed) < SLOWEST) this.speed = 0;
    if (this.speed || Math.abs(this.beyond) > 0.5) return true;
    this.place = this.clamp(this.place);
    return false;
  }
}

/** Scrolls the content of a component: by a finger, by momentum, or to a given place. */
export class Scroller {
  /** Whether fingers can scroll the content. */
  touchable = true;
  /** Whether the content can be pulled past an end and springs back. */
  spring = true;
  readonly #owner: KitComponent;
  readonly #holder: GameNode;
  readonly #x = new Track();
  readonly #y = new Track();
  readonly #direction: Scroll;
  readonly #moved = new Listeners();
  readonly #pulledDown = new Listeners();
  readonly #pulledUp = new Listeners();
  #fixed: { width: number; height: number } | null = null;
  #height = 0;
  #held = false;
  #journey: { fromX: number; fromY: number; toX: number; toY: number; time: number; seconds: number } | null = null;

  constructor(owner: KitComponent, holder: GameNode, direction: Scroll) {
    this.#owner = owner;
    this.#holder = holder;
    this.#direction = direction;
    outdate(this);
  }

  get isDisposed(): boolean {
    return this.#owner.isDisposed;
  }

  // ---- place ----

  /** How far the content has been moved to the left, in units. */
  get x(): number {
    settle();
    return this.#x.place;
  }

  get y(): number {
    settle();
    return this.#y.place;
  }

  /** The highest scroll positions. */
  get endX(): number {
    settle();
    return this.#x.end;
  }

  get endY(): number {
    settle();
    return this.#y.end;
  }

  /** Scrolls to a place between the ends, and stops any other movement. */
  moveTo(x: number, y: number, animated = false): void {
    settle();
    const toX = this.#x.clamp(x);
    const toY = this.#y.clamp(y);
    this.#x.speed = 0;
    this.#y.speed = 0;
    if (animated && this.#owner.isShown) {
      this.#journey = { fromX: this.#x.place, fromY: this.#y.place, toX, toY, time: 0, seconds: 0.35 };
      moving.add(this);
      return;
    }
    this.#journey = null;
    this.#x.place = toX;
    this.#y.place = toY;
    this.place();
  }

  /** Corrects the scroll position when content before the view has grown. */
  compensate(x: number, y: number): void {
    this.#x.place += x;
    this.#y.place += y;
    if (!this.#journey) return;
    this.#journey.fromX += x;
    this.#journey.toX += x;
    this.#journey.fromY += y;
    this.#journey.toY += y;
  }

  /** Scrolls as little as needed to show a rectangle of the content. With `first`, the view begins at the rectangle. */
  scrollToBox(x: number, y: number, width: number, height: number, animated = false, first = false): void {
    settle();
    const near = (place: number, view: number, from: number, size: number): number => {
      if (first || from < place || size > view) return from;
      return from + size > place + view ? from + size - view : place;
    };
    const { width: viewWidth, height: viewHeight } = this.#owner;
    this.moveTo(near(this.#x.place, viewWidth, x, width), near(this.#y.place, viewHeight, y, height), animated);
  }

  // ---- content ----

  get contentHeight(): number {
    settle();
    return this.#height;
  }

  /** Sets the size of the content. Default: as far as the children reach. */
  setContentSize(width: number, height: number): void {
    this.#fixed = { width, height };
    this.contentChanged();
  }

  contentChanged(): void {
    outdate(this);
  }

  measure(): void {
    const { width: viewWidth, height: viewHeight } = this.#owner;
    let { width, height } = this.#fixed ?? { width: 0, height: 0 };
    if (!this.#fixed) {
      for (const { wantsShown, box } of this.#owner.children) {
        if (!wantsShown) continue;
        width = Math.max(width, box.left + box.width);
        height = Math.max(height, box.top + box.height);
      }
    }
    this.#height = height;
    this.#x.end = this.#direction === 'y' ? 0 : Math.max(0, width - viewWidth);
    this.#y.end = this.#direction === 'x' ? 0 : Math.max(0, height - viewHeight);
    if (this.#held || moving.has(this)) return;
    this.#x.place = this.#x.clamp(this.#x.place);
    this.#y.place = this.#y.clamp(this.#y.place);
    this.place();
  }

  // ---- fingers ----

  /** True if a finger that moves in this direction scrolls the content. */
  accepts(horizontal: boolean): boolean {
    settle();
    if (!this.touchable || this.#direction === (horizontal ? 'y' : 'x')) return false;
    const { end } = horizontal ? this.#x : this.#y;
    return end > 0 || (!horizontal && this.#pulledDown.size + this.#pulledUp.size > 0);
  }

  get isMoving(): boolean {
    return Math.abs(this.#x.speed) + Math.abs(this.#y.speed) > 100;
  }

  hold(): void {
    this.#held = true;
    this.#journey = null;
    for (const track of [this.#x, this.#y]) {
      track.speed = 0;
      track.last = track.place;
    }
    moving.add(this);
  }

  drag(x: number, y: number): void {
    if (this.#direction !== 'y') this.#x.drag(-x, this.spring);
    if (this.#direction !== 'x') this.#y.drag(-y, this.spring);
    this.place();
  }

  letGo(): void {
    if (!this.#held) return;
    this.#held = false;
    const pull = (this.#direction === 'x' ? this.#x : this.#y).beyond;
    if (pull < -PULL) this.#pulledDown.emit();
    else if (pull > PULL) this.#pulledUp.emit();
  }

  stop(): void {
    this.#held = false;
    this.#journey = null;
    moving.delete(this);
  }

  // ---- events ----

  /** Called on every movement, whatever causes it. */
  onMoved(handler: () => void, receiver?: unknown): void {
    this.#moved.add(handler, receiver);
  }

  /** The content was pulled past its beginning and let go. */
  onPulledDown(handler: () => void, receiver?: unknown): void {
    this.#pulledDown.add(handler, receiver);
  }

  /** The content was pulled past its end and let go. */
  onPulledUp(handler: () => void, receiver?: unknown): void {
    this.#pulledUp.add(handler, receiver);
  }

  // ---- frame ----

  advance(dt: number): void {
    if (this.isDisposed) {
      moving.delete(this);
      return;
    }
    if (this.#held) {
      for (const track of [this.#x, this.#y]) {
        // Smoothed, since a finger's last movement is often inaccurate: in 1/60 s the speed adapts by half.
        track.speed += ((track.place - track.last) / dt - track.speed) * (1 - 0.5 ** (60 * dt));
        track.last = track.place;
      }
      return;
    }
    const journey = this.#journey;
    if (journey) {
      journey.time += dt;
      const t = Math.min(1, journey.time / journey.seconds);
      const way = 1 - (1 - t) ** 3;
      this.#x.place = journey.fromX + (journey.toX - journey.fromX) * way;
      this.#y.place = journey.fromY + (journey.toY - journey.fromY) * way;
      if (t === 1) this.stop();
    } else {
      const x = this.#x.glide(dt, this.spring);
      const y = this.#y.glide(dt, this.spring);
      if (!x && !y) moving.delete(this);
    }
    this.place();
  }

  /** Moves the content to the scroll position, and tells the listeners. */
  place(): void {
    const x = -this.#x.place;
    const y = this.#y.place;
    if (this.isDisposed || (this.#holder.x === x && this.#holder.y === y)) return;
    this.#holder.setPosition(x, y);
    this.#owner.scrolled();
    this.#moved.emit();
  }
}
