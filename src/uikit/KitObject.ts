import { GameNode, type Point, screen, stopTweens } from '../engine';
import { acknowledge, ClickEvent } from './ClickEvent';
import type { PropertyName } from './format';
import type { KitComponent } from './KitComponent';
import type { KitGroup } from './KitGroup';
import { BusyLife, Life } from './Life';
import { Listeners } from './Listeners';
import { settle } from './layout';
import type { PageRules } from './PageRules';
import type { Box, Ties } from './Ties';

/**
 * An object of the user interface. It lies at (x, y) from the top left corner of its parent, y downwards,
 * turns clockwise and owns a node of the scene, on which anything else can be hung.
 *
 * After `dispose` its properties can still be set, without any effect.
 */
export class KitObject {
  readonly node = new GameNode();
  name = '';
  parent: KitComponent | null = null;
  /** Whether the object takes touches. Greyed objects do. */
  touchable = true;
  isDisposed = false;
  /** True once `onCreate` has run. */
  isCreated = false;
  /** Ties of other objects to the edges of this one. */
  followers: Ties[] = [];
  ties: Ties | null = null;
  rules: PageRules | null = null;
  readonly #clicks = new Listeners<ClickEvent>();
  #group: KitGroup | null = null;
  #x = 0;
  #y = 0;
  #width = 0;
  #height = 0;
  #pivotX = 0;
  #pivotY = 0;
  #anchored = false;
  #pivoted = false;
  #scaleX = 1;
  #scaleY = 1;
  #squeezed = 1;
  #shiftX = 0;
  #shiftY = 0;
  #alpha = 1;
  #visible = true;
  #grayed = false;

  constructor() {
    const { node } = this;
    node.anchorX = 0;
    node.anchorY = 1;
    node.touchRule = this;
    const own = new.target.prototype;
    const plain = KitObject.prototype;
    if (own.onUpdate !== plain.onUpdate) node.addComponent(new BusyLife(this));
    else if (
      own.onCreate !== plain.onCreate ||
      own.created !== plain.created ||
      own.onEnable !== plain.onEnable ||
      own.onDisable !== plain.onDisable ||
      own.onDestroy !== plain.onDestroy
    )
      node.addComponent(new Life(this));
  }

  // ---- hooks ----

  /** Runs once, when the object first appears on screen; for a parent before its children. */
  onCreate(): void {}
  /** Runs each time the object appears, also when a parent is shown again. */
  onEnable(): void {}
  onDisable(): void {}
  /** Runs every frame while the object is on screen. */
  onUpdate(_dt: number): void {}
  /** Runs when the node is freed. */
  onDestroy(): void {}
  /** For base classes: runs right after `onCreate`, even if that has failed. */
  protected created(): void {}

  // ---- place and size ----

  get x(): number {
    settle();
    return this.#x;
  }

  set x(x: number) {
    settle();
    this.rules?.record('x', x);
    this.#reshape(x, this.#y, this.#width, this.#height);
  }

  get y(): number {
    settle();
    return this.#y;
  }

  set y(y: number) {
    settle();
    this.rules?.record('y', y);
    this.#reshape(this.#x, y, this.#width, this.#height);
  }

  setPosition(x: number, y: number): void {
    settle();
    this.rules?.record('x', x);
    this.rules?.record('y', y);
    this.#reshape(x, y, this.#width, this.#height);
  }

  get width(): number {
    settle();
    return this.#width;
  }

  set width(width: number) {
    settle();
    this.rules?.record('width', width);
    this.#reshape(this.#x, this.#y, width, this.#height);
  }

  get height(): number {
    settle();
    return this.#height;
  }

  set height(height: number) {
    settle();
    this.rules?.record('height', height);
    this.#reshape(this.#x, this.#y, this.#width, height);
  }

  setSize(width: number, height: number): void {
    settle();
    this.rules?.record('width', width);
    this.rules?.record('height', height);
    this.#reshape(this.#x, this.#y, width, height);
  }

  get scaleX(): number {
    return this.#scaleX;
  }

  set scaleX(scale: number) {
    this.#scaleX = scale;
    this.rules?.record('scaleX', scale);
    this.syncScale();
  }

  get scaleY(): number {
    return this.#scaleY;
  }

  set scaleY(scale: number) {
    this.#scaleY = scale;
    this.rules?.record('scaleY', scale);
    this.syncScale();
  }

  setScale(x: number, y = x): void {
    this.#scaleX = x;
    this.#scaleY = y;
    this.rules?.record('scaleX', x);
    this.rules?.record('scaleY', y);
    this.syncScale();
  }

  /** A factor on top of the scale, such as for a button under a finger. */
  protected squeeze(factor: number): void {
    this.#squeezed = factor;
    this.syncScale();
  }

  /** Called when the scale of the object or its group has changed. */
  syncScale(): void {
    if (this.isDisposed) return;
    let x = this.#scaleX * this.#squeezed;
    let y = this.#scaleY * this.#squeezed;
    for (let group: KitObject | null = this.#group; group; group = group.#group) {
      x *= group.#scaleX;
      y *= group.#scaleY;
    }
    this.node.setScale(x, y);
  }

  /** Degrees, clockwise. */
  get rotation(): number {
    return this.isDisposed ? 0 : -this.node.angle || 0;
  }

  set rotation(degrees: number) {
    if (this.isDisposed) return;
    this.rules?.record('rotation', degrees);
    this.node.angle = -degrees;
  }

  /** If true, x and y are the place of the pivot instead of the top left corner. */
  get anchored(): boolean {
    return this.#anchored;
  }

  /** Sets the point about which the object turns and scales, as shares of its size. The object stays where it is. */
  setPivot(x: number, y: number, anchored = this.#anchored): void {
    settle();
    const { left, top } = this.box;
    this.initPivot(x, y, anchored);
    this.#x = anchored ? left + x * this.#width : left;
    this.#y = anchored ? top + y * this.#height : top;
    this.#place();
  }

  /** Like `setPivot`, but x and y keep their values. Used while an object is being built. */
  initPivot(x: number, y: number, anchored: boolean): void {
    this.#pivotX = x;
    this.#pivotY = y;
    this.#anchored = anchored;
    this.#place();
  }

  /** Moves and resizes the object with its surroundings, on every page of its parent. */
  adjust(by: Box): void {
    const { rules } = this;
    const x = by.left + (this.#anchored ? this.#pivotX * by.width : 0);
    const y = by.top + (this.#anchored ? this.#pivotY * by.height : 0);
    rules?.shift('x', x);
    rules?.shift('y', y);
    rules?.shift('width', by.width);
    rules?.shift('height', by.height);
    this.#reshape(this.#x + x, this.#y + y, this.#width + by.width, this.#height + by.height);
  }

  /** Offset by a transition. The object's own place stays the same. */
  displace(x: number, y: number): void {
    this.#shiftX = x;
    this.#shiftY = y;
    this.syncPlace();
  }

  /** Called when the offset of the object, or offset or scale of its group have changed. */
  syncPlace(): void {
    this.#place();
  }

  get displacedX(): number {
    return this.#shiftX;
  }

  get displacedY(): number {
    return this.#shiftY;
  }

  /** For objects that measure themselves. `left` and `top`: shares of the growth on these sides. */
  protected grow(width: number, height: number, left = 0, top = 0): void {
    const byWidth = width - this.#width;
    const byHeight = height - this.#height;
    if (!byWidth && !byHeight) return;
    const tied = this.ties?.yielding;
    const x = byWidth * ((this.#anchored ? this.#pivotX : 0) - (tied?.left ?? left));
    const y = byHeight * ((this.#anchored ? this.#pivotY : 0) - (tied?.top ?? top));
    this.rules?.shift('x', x);
    this.rules?.shift('y', y);
    this.#reshape(this.#x + x, this.#y + y, width, height);
  }

  /** Called when the size has changed, to update what the object shows. */
  protected resized(): void {}

  /** Called when place or size have changed. */
  protected moved(_by: Box): void {}

  // ---- look ----

  /** 0 to 1. */
  get alpha(): number {
    return this.#alpha;
  }

  set alpha(alpha: number) {
    this.#alpha = alpha;
    this.rules?.record('alpha', alpha);
    this.syncAlpha();
  }

  get visible(): boolean {
    return this.#visible;
  }

  /** The object is shown only if its pages and its group allow it as well. */
  set visible(visible: boolean) {
    this.#visible = visible;
    this.syncVisible();
  }

  /** True if the object and everything above it are visible. */
  get isShown(): boolean {
    return this.node.activeInTree;
  }

  get grayed(): boolean {
    return this.#grayed;
  }

  set grayed(grayed: boolean) {
    if (grayed === this.#grayed) return;
    this.#grayed = grayed;
    this.rules?.record('grayed', grayed);
    this.syncGray();
  }

  /** True if the object, its group or something above it is greyed. */
  get looksGray(): boolean {
    return this.#grayed || this.#group?.looksGray || this.parent?.looksGray || false;
  }

  get group(): KitGroup | null {
    return this.#group;
  }

  set group(group: KitGroup | null) {
    if (group === this.#group) return;
    this.#group?.leave(this);
    this.#group = group;
    group?.join(this);
    this.syncVisible();
    this.syncAlpha();
    this.syncGray();
  }

  /** True if the object's own state, its pages and its group allow it to be shown. */
  get wantsShown(): boolean {
    return this.#visible && (this.rules?.shown ?? true) && (this.#group?.wantsShown ?? true);
  }

  syncVisible(): void {
    if (this.isDisposed) return;
    const shown = this.wantsShown;
    if (shown === this.node.active) return;
    this.node.active = shown;
    this.#group?.outdate();
  }

  syncAlpha(): void {
    if (!this.isDisposed) this.node.opacity = 255 * this.fadedAlpha;
  }

  /** The object's own alpha times that of its groups. */
  get fadedAlpha(): number {
    return this.#alpha * (this.#group?.fadedAlpha ?? 1);
  }

  /** Called when `looksGray` may have changed, to update the drawing. */
  syncGray(): void {}

  /** Called when a controller of the parent shows another page. */
  followPage(controller: number): void {
    this.rules?.apply(controller);
    this.syncVisible();
  }

  // ---- properties by name ----

  /** Used by pages, transitions and packages. Game code uses the properties themselves. */
  getProperty(name: PropertyName): unknown {
    switch (name) {
      case 'x':
      case 'y':
      case 'width':
      case 'height':
      case 'scaleX':
      case 'scaleY':
      case 'rotation':
      case 'alpha':
      case 'visible':
      case 'grayed':
      case 'touchable':
        return this[name];
      default:
        return undefined;
    }
  }

  setProperty(name: PropertyName, value: unknown): void {
    switch (name) {
      case 'x':
      case 'y':
      case 'width':
      case 'height':
      case 'scaleX':
      case 'scaleY':
      case 'rotation':
      case 'alpha':
        this[name] = value as number;
        break;
      case 'visible':
      case 'grayed':
      case 'touchable':
        this[name] = value as boolean;
    }
  }

  // ---- points ----

  /** Converts a point of this object to the screen, whose origin is the top left corner. */
  localToGlobal(x = 0, y = 0): Point {
    settle();
    const point = this.node.toWorld(x, -y, { x: 0, y: 0 });
    point.y = screen.height - point.y;
    return point;
  }

  /** Converts a point of the screen to this object's coordinates. */
  globalToLocal(x: number, y: number): Point {
    settle();
    const point = this.node.fromWorld(x, screen.height - y, { x: 0, y: 0 });
    point.y = -point.y;
    return point;
  }

  // ---- taps ----

  /** The same handler with the same receiver is added only once. */
  onClick(handler: (event: ClickEvent) => void, receiver?: unknown): void {
    this.#clicks.add(handler, receiver);
  }

  offClick(handler: (event: ClickEvent) => void, receiver?: unknown): void {
    this.#clicks.remove(handler, receiver);
  }

  get hasClickHandler(): boolean {
    return this.#clicks.size > 0;
  }

  /** Does everything that a finger's tap on the object does. */
  fireClick(place?: Readonly<Point>): void {
    const event = new ClickEvent(this, place ?? this.localToGlobal(this.width / 2, this.height / 2));
    for (let object: KitObject | null = this; object && !event.isStopped; object = object.parent) {
      if (object.isDisposed) continue;
      object.clicked(event);
      if (object.hasClickHandler) acknowledge(event);
      object.#clicks.emit(event, () => !event.isStopped);
    }
  }

  /** The object's own reaction to a tap on it or on a child. Runs before its handlers. */
  protected clicked(_event: ClickEvent): void {}

  /** Called when a finger touches the object or leaves it. True: objects further up do not react. */
  press(_pressed: boolean): boolean {
    return false;
  }

  /** Called by hit tests, with a point in the node's coordinates. */
  reaches(_x: number, _y: number): boolean {
    return this.takesTouches;
  }

  /** True if neither the object nor its group lets touches through. */
  protected get takesTouches(): boolean {
    return this.touchable && (this.#group?.takesTouches ?? true);
  }

  hits(x: number, y: number): boolean {
    return this.hasClickHandler && this.node.covers(x, y);
  }

  // ---- end ----

  dispose(): void {
    if (this.isDisposed) return;
    this.parent?.removeChild(this);
    this.isDisposed = true;
    stopTweens(this);
    this.group = null;
    this.ties?.release();
    this.#clicks.clear();
    this.node.destroy();
  }

  /** A tween ends when this turns false. */
  get isValid(): boolean {
    return !this.isDisposed;
  }

  /** Called when the node comes on screen for the first time. */
  create(): void {
    try {
      this.onCreate();
    } finally {
      this.isCreated = true;
      this.created();
    }
  }

  /** The rectangle that the object takes up in its parent, whatever its pivot. */
  get box(): Box {
    return {
      left: this.#anchored ? this.#x - this.#pivotX * this.#width : this.#x,
      top: this.#anchored ? this.#y - this.#pivotY * this.#height : this.#y,
      width: this.#width,
      height: this.#height,
    };
  }

  #reshape(x: number, y: number, width: number, height: number): void {
    if (this.isDisposed || (x === this.#x && y === this.#y && width === this.#width && height === this.#height)) return;
    const before = this.box;
    this.#x = x;
    this.#y = y;
    this.#width = width;
    this.#height = height;
    this.node.setSize(width, height);
    this.#place();
    const now = this.box;
    const by = { left: now.left - before.left, top: now.top - before.top, width: width - before.width, height: height - before.height };
    if (by.width || by.height) this.resized();
    this.moved(by);
    for (const ties of this.followers) ties.follow(this, by);
    this.#group?.memberMoved();
    this.parent?.childMoved(this, by);
  }

  #place(): void {
    if (this.isDisposed) return;
    const { node } = this;
    const pivotX = this.#pivotX * this.#width;
    const pivotY = this.#pivotY * this.#height;
    if (pivotX || pivotY || this.#pivoted) {
      this.#pivoted = true;
      node.pivot.set(pivotX, pivotY);
    }
    let x = this.#pinX + this.#shiftX;
    let y = this.#pinY + this.#shiftY;
    for (let group: KitObject | null = this.#group; group; group = group.#group) {
      x = group.#pinX + (x - group.#pinX) * group.#scaleX + group.#shiftX;
      y = group.#pinY + (y - group.#pinY) * group.#scaleY + group.#shiftY;
    }
    node.setPosition(x, -y);
  }

  /** Place of the pivot in the parent. */
  get #pinX(): number {
    return this.#anchored ? this.#x : this.#x + this.#pivotX * this.#width;
  }

  get #pinY(): number {
    return this.#anchored ? this.#y : this.#y + this.#pivotY * this.#height;
  }
}
