import type { Component, ComponentClass } from './Component';
import { EventEmitter } from './Emitter';
import { Container, Matrix } from './pixi';
import type { Skin } from './Skin';
import { stopTweens } from './Tween';
import type { Point } from './Vec2';

/** Replaces the usual hit test by size and listeners. Points are in the node's own coordinates. */
export interface TouchRule {
  /** False: neither the node nor its children can be hit, for instance outside a clipping area. */
  reaches?(x: number, y: number): boolean;
  /** Whether the node itself is hit if none of its children is. */
  hits?(x: number, y: number): boolean;
}

let count = 0;
const doomed: GameNode[] = [];
const matrix = new Matrix();
const BELOW_ALL = -100000;
const NONE: readonly GameNode[] = [];

/**
 * A node of the scene: a drawing container with components, a size and a game state.
 *
 * x grows to the right, y upwards, `angle` in degrees counter-clockwise, at every level of the tree.
 * The container's own `position` and `rotation` point the other way: only this class writes them.
 */
export class GameNode extends Container {
  readonly uuid = `n${++count}`;
  readonly components: Component[] = [];
  /** Group of the node's colliders. It decides which others they can touch. */
  group = '';
  /** Raised each time the node leaves a pool, so that late callbacks can notice that the node was reused. */
  life = 0;
  anchorX = 0.5;
  anchorY = 0.5;
  /** True if this node and all nodes above it are active. */
  activeInTree = false;
  touchRule: TouchRule | null = null;
  #active = true;
  #valid = true;
  #ending = false;
  #opacity = 255;
  #color = 0xffffff;
  #width = 0;
  #height = 0;
  #skin: Skin | null = null;
  #touches: EventEmitter | null = null;
  #children: readonly GameNode[] | null = null;
  #moving = false;
  #root = false;

  constructor(name = '') {
    super();
    this.label = name;
  }

  // ---- state ----

  override get name(): string {
    return this.label;
  }

  override set name(value: string) {
    this.label = value;
  }

  /** False from the call of `destroy` on. */
  get isValid(): boolean {
    return this.#valid;
  }

  get active(): boolean {
    return this.#active;
  }

  set active(value: boolean) {
    if (value === this.#active || this.#ending) return;
    this.#active = value;
    this.visible = value;
    this.#syncActive();
  }

  /** Tweens of the node stand still while it is inactive. */
  get asleep(): boolean {
    return !this.activeInTree;
  }

  // ---- place and look ----

  override get y(): number {
    return -this._position.y;
  }

  override set y(value: number) {
    this._position.y = -value;
  }

  override get angle(): number {
    return -super.angle;
  }

  override set angle(value: number) {
    super.angle = -value;
  }

  setPosition(x: number, y: number): void {
    this._position.set(x, -y);
  }

  get scaleX(): number {
    return this._scale.x;
  }

  set scaleX(value: number) {
    if (value !== this._scale.x) this.scale.x = value;
  }

  get scaleY(): number {
    return this._scale.y;
  }

  set scaleY(value: number) {
    if (value !== this._scale.y) this.scale.y = value;
  }

  setScale(x: number, y = x): void {
    if (x !== this._scale.x || y !== this._scale.y) this.scale.set(x, y);
  }

  /** 0 to 255. Game code compares exact values, so it is kept as it was set. */
  get opacity(): number {
    return this.#opacity;
  }

  set opacity(value: number) {
    if (value === this.#opacity) return;
    this.#opacity = value;
    this.alpha = value / 255;
  }

  /** Tints what the node itself draws, not its children. */
  get color(): number {
    return this.#color;
  }

  set color(value: number) {
    if (value === this.#color) return;
    this.#color = value;
    if (this.#skin) this.#skin.tint = value;
    for (const view of this.children) if (!(view instanceof GameNode)) view.tint = value;
  }

  /** The size set by the game. It does not scale the node; touches, layouts and strikes use it. */
  override get width(): number {
    return this.#width;
  }

  override set width(value: number) {
    this.setSize(value, this.#height);
  }

  override get height(): number {
    return this.#height;
  }

  override set height(value: number) {
    this.setSize(this.#width, value);
  }

  override setSize(width: number, height: number): void {
    if (width === this.#width && height === this.#height) return;
    this.#width = width;
    this.#height = height;
    this.onResize?.();
  }

  /** Set by the component that draws the node, to follow its size. */
  onResize?: () => void;

  /** Whole number; lower ones are drawn first, equal ones in order of adding. */
  get depth(): number {
    return this.zIndex;
  }

  set depth(value: number) {
    if (this.zIndex === value) return;
    this.zIndex = value;
    if (this.parent instanceof GameNode) this.parent.#children = null;
  }

  // ---- tree ----

  get parentNode(): GameNode | null {
    return this.parent instanceof GameNode ? this.parent : null;
  }

  /** Child nodes in drawing order, without what the node itself draws. The list is never changed, only replaced. */
  get childNodes(): readonly GameNode[] {
    if (this.#children) return this.#children;
    this.sortChildren();
    this.#children = this.children.length ? this.children.filter((c): c is GameNode => c instanceof GameNode) : NONE;
    return this.#children;
  }

  override addChild<U extends Container[]>(...children: U): U[0] {
    for (const child of children) this.#place(child, () => super.addChild(child));
    return children[0] as U[0];
  }

  override addChildAt<U extends Container>(child: U, index: number): U {
    this.#place(child, () => super.addChildAt(child, index));
    return child;
  }

  /** Adds a child below all other child nodes. */
  addFirst(child: GameNode): void {
    const first = this.childNodes[0];
    if (first !== child) this.addChildAt(child, first ? this.children.indexOf(first) : this.children.length);
  }

  override removeChild<U extends Container[]>(...children: U): U[0] {
    for (const child of children) {
      if (child.parent !== this) continue;
      const leaving = child instanceof GameNode && !child.#moving ? child : null;
      // Components still find the node in its place when they are disabled.
      if (leaving?.activeInTree) leaving.#rest();
      if (child.parent !== this) continue;
      super.removeChild(child);
      this.#children = null;
      if (leaving) leaving.#syncActive();
    }
    return children[0] as U[0];
  }

  override removeChildren(begin = 0, end = this.children.length): Container[] {
    const removed = this.children.slice(begin, end);
    this.removeChild(...removed);
    return removed;
  }

  override removeFromParent(): void {
    this.parent?.removeChild(this);
  }

  /** Adds a picture that this node draws itself, below its child nodes and above its earlier pictures. */
  addView(view: Container): void {
    view.tint = this.#color;
    const first = this.childNodes[0];
    this.addChildAt(view, first ? this.children.indexOf(first) : this.children.length);
    // Keeps the view below children of any depth, without making every node sort.
    view._zIndex = BELOW_ALL;
  }

  // ---- own picture ----

  /** `renderPipeId`, `didViewUpdate` and `bounds` are read by the drawing library. */
  override renderPipeId = '';
  override didViewUpdate = false;

  get skin(): Skin | null {
    return this.#skin;
  }

  set skin(skin: Skin | null) {
    if (skin === this.#skin) return;
    this.#skin = skin;
    this.renderPipeId = skin ? 'skin' : '';
    if (this.parentRenderGroup) this.parentRenderGroup.structureDidChange = true;
  }

  get bounds(): Skin['bounds'] | undefined {
    return this.#skin?.bounds;
  }

  override collectRenderablesSimple(...[instructions, renderer, layer]: Parameters<Container['collectRenderablesSimple']>): void {
    if (this.#skin) renderer.renderPipes.batch.addToBatch(this.#skin, instructions);
    this.didViewUpdate = false;
    // Most nodes have no children.
    if (this.#children === NONE) return;
    const { children } = this;
    for (let i = 0; i < children.length; i++) children[i]?.collectRenderables(instructions, renderer, layer);
  }

  /** Direct child of that name. */
  getChild(name: string): GameNode | null {
    return this.childNodes.find((child) => child.label === name) ?? null;
  }

  /** Follows names from child to child: `find('scale', 'ani')`. */
  find(...path: string[]): GameNode | null {
    let node: GameNode | null = this;
    for (const name of path) node = node?.getChild(name) ?? null;
    return node;
  }

  // ---- components ----

  addComponent<T extends Component>(type: new () => T): T;
  addComponent<T extends Component>(component: T): T;
  addComponent<T extends Component>(given: T | (new () => T)): T {
    const component = typeof given === 'function' ? new given() : given;
    component.node = this;
    this.components.push(component);
    if (this.activeInTree) {
      component.load();
      component.sync();
    }
    return component;
  }

  getComponent<T extends Component>(type: ComponentClass<T>): T | null {
    for (const component of this.components) if (component instanceof type) return component as T;
    return null;
  }

  /** Throws an error if the node has no such component. */
  requireComponent<T extends Component>(type: ComponentClass<T>): T {
    const component = this.getComponent(type);
    if (!component) throw new Error(`the node "${this.name}" has no ${type.name}`);
    return component;
  }

  getComponents<T extends Component>(type: ComponentClass<T>): T[] {
    return this.components.filter((c): c is T => c instanceof type);
  }

  getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[] {
    return [...this.getComponents(type), ...this.childNodes.flatMap((child) => child.getComponentsInChildren(type))];
  }

  /** Takes effect within the call. */
  removeComponent(component: Component): void {
    component.enabled = false;
    // `onDisable` may have removed it already.
    const index = this.components.indexOf(component);
    if (index < 0) return;
    this.components.splice(index, 1);
    component.end();
  }

  // ---- touch ----

  /**
   * Touch events of this node and the nodes below it: 'touchstart', 'touchmove', 'touchend' and 'touchcancel'. With
   * the prefix 'capture:' they arrive before the nodes below get theirs. A node takes part in hit tests once it has
   * a listener here.
   */
  get touches(): EventEmitter {
    this.#touches ??= new EventEmitter();
    return this.#touches;
  }

  /** Calls the listeners, if there are any. */
  hearTouch(name: string, event: unknown): void {
    this.#touches?.emit(name, event);
  }

  get isTouchable(): boolean {
    return (
      this.#touches !== null &&
      (this.#touches.hasEventListener('touchstart') ||
        this.#touches.hasEventListener('touchend') ||
        this.#touches.hasEventListener('touchmove'))
    );
  }

  /** True if a point in the node's coordinates lies inside its size, or at most `beside` units away. */
  covers(x: number, y: number, beside = 0): boolean {
    const left = -this.anchorX * this.#width - beside;
    const bottom = -this.anchorY * this.#height - beside;
    return x >= left && x <= left + this.#width + 2 * beside && y >= bottom && y <= bottom + this.#height + 2 * beside;
  }

  // ---- points ----

  /** Converts a point of this node to the world, whose origin is the bottom left corner of the screen. */
  toWorld<P extends Point>(x: number, y: number, out: P): P {
    const m = this.worldMatrix();
    out.x = m.a * x - m.c * y + m.tx;
    out.y = -(m.b * x - m.d * y + m.ty);
    return out;
  }

  /** Converts a point of the world to this node's coordinates. */
  fromWorld<P extends Point>(x: number, y: number, out: P): P {
    const m = this.worldMatrix().invert();
    out.x = m.a * x - m.c * y + m.tx;
    out.y = -(m.b * x - m.d * y + m.ty);
    return out;
  }

  /** Matrix from the node to the world, in the drawing library's axes. The next call reuses the object. */
  worldMatrix(): Matrix {
    matrix.identity();
    for (let up: Container | null = this; up instanceof GameNode && !up.#root; up = up.parent) {
      up.updateLocalTransform();
      matrix.prepend(up.localTransform);
    }
    return matrix;
  }

  // ---- end ----

  /**
   * The node is inactive and invalid at once; place, fields and components stay readable until the end
   * of the frame, when `onDestroy` runs.
   */
  override destroy(): void {
    if (this.#ending) return;
    this.#ending = true;
    this.#syncActive();
    this.#invalidate();
    doomed.push(this);
  }

  #invalidate(): void {
    this.#ending = true;
    this.#valid = false;
    for (const child of this.childNodes) child.#invalidate();
  }

  #free(): void {
    this.#invalidate();
    for (const child of this.childNodes) child.#free();
    stopTweens(this);
    for (const component of this.components.splice(0)) component.end();
    this.#touches?.clear();
    const { _position, _scale, _skew, _pivot, _origin } = this;
    super.destroy({ children: true });
    // Late callbacks may still write to the node. That must do nothing rather than fail.
    Object.assign(this, { _position, _scale, _skew, _pivot, _origin, effects: [] });
  }

  /** Frees what was destroyed during the frame. Called by the loop. */
  static freeDestroyed(): void {
    while (doomed.length) for (const node of doomed.splice(0)) if (!node.destroyed) node.#free();
  }

  // ---- activity ----

  /** Makes this node the top of a live tree. */
  becomeRoot(): void {
    this.#root = true;
    this.#wake();
  }

  #place(child: Container, add: () => unknown): void {
    if (!(child instanceof GameNode)) {
      if (!this.destroyed) add();
      this.#children = null;
      return;
    }
    if (child.#ending) return;
    if (this.destroyed) {
      // A child added to a destroyed node is destroyed, too.
      child.destroy();
      return;
    }
    if (child.activeInTree && !this.activeInTree) child.#rest();
    // A move between two active parents does not disable and enable the node.
    child.#moving = true;
    try {
      add();
    } finally {
      child.#moving = false;
    }
    if (this.sortableChildren) this.sortDirty = true;
    this.#children = null;
    child.#syncActive();
  }

  #syncActive(): void {
    const awake = this.#active && !this.#ending && (this.#root || (this.parent instanceof GameNode && this.parent.activeInTree));
    if (awake && !this.activeInTree) this.#wake();
    else if (!awake && this.activeInTree) this.#rest();
  }

  #wake(): void {
    this.activeInTree = true;
    const components = [...this.components];
    for (const component of components) if (this.activeInTree) component.load();
    for (const component of components) if (this.components.includes(component)) component.sync();
    for (const child of this.childNodes) if (child.parent === this) child.#syncActive();
  }

  #rest(): void {
    this.activeInTree = false;
    this.#part();
    // A callback may have activated the node again.
    if (this.activeInTree) return;
    for (const component of [...this.components]) component.sync();
    for (const child of this.childNodes) if (child.parent === this) child.#syncActive();
  }

  /** Ends contacts in the whole branch before the first `onDisable` resets anything. */
  #part(): void {
    for (let i = 0; i < this.components.length; i++) this.components[i]?.part?.();
    for (const child of this.childNodes) if (child.activeInTree) child.#part();
  }
}
