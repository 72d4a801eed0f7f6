import type { Component, ComponentClass } from './Component';
import { EventEmitter } from './Emitter';
import { guard } from './guard';
import { Container, Matrix } from './pixi';
import { scheduler } from './Scheduler';
import { stopTweens } from './Tween';
import type { Point } from './Vec2';

let count = 0;
const doomed: GameNode[] = [];
const matrix = new Matrix();
const BELOW_ALL = -100000;

/**
 * A thing in the scene: a drawing container with components, a size and a game state.
 *
 * x grows to the right, y upwards, `angle` in degrees counter-clockwise, at every level of the tree.
 * The container's own `position` and `rotation` point the other way: only this class writes them.
 */
export class GameNode extends Container {
  readonly uuid = `n${++count}`;
  readonly components: Component[] = [];
  /** Which colliders this node's own ones may meet. */
  group = '';
  /** Raised each time the node leaves a pool; late callbacks compare it. */
  life = 0;
  anchorX = 0.5;
  anchorY = 0.5;
  /** Own state and that of every node above. */
  activeInTree = false;
  #active = true;
  #valid = true;
  #opacity = 255;
  #color = 0xffffff;
  #width = 0;
  #height = 0;
  #touches: EventEmitter | null = null;
  #children: GameNode[] | null = null;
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
    if (value === this.#active || !this.#valid) return;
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
    for (const view of this.children) if (!(view instanceof GameNode)) view.tint = value;
  }

  /** The authored size: it scales nothing and is what touches, layouts and strikes go by. */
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

  /** Set by what draws the node and has to follow its size. */
  onResize?: () => void;

  /** Whole number; lower ones are drawn first, equal ones in order of adding. */
  get depth(): number {
    return this.zIndex;
  }

  set depth(value: number) {
    if (this.zIndex !== value) this.zIndex = value;
  }

  // ---- tree ----

  get parentNode(): GameNode | null {
    return this.parent instanceof GameNode ? this.parent : null;
  }

  /** Child nodes in drawing order, without what the node itself draws. */
  get childNodes(): readonly GameNode[] {
    if (this.sortDirty) {
      this.sortChildren();
      this.#children = null;
    }
    this.#children ??= this.children.filter((c): c is GameNode => c instanceof GameNode);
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

  /** Below all other child nodes. */
  addFirst(child: GameNode): void {
    const first = this.childNodes[0];
    this.addChildAt(child, first && first !== child ? this.children.indexOf(first) : this.children.length);
  }

  override removeChild<U extends Container[]>(...children: U): U[0] {
    for (const child of children) {
      if (child.parent !== this) continue;
      super.removeChild(child);
      this.#children = null;
      if (child instanceof GameNode && !child.#moving) child.#syncActive();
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

  /** Something that this node draws, below its child nodes and above its earlier pictures. */
  addView(view: Container): void {
    view.tint = this.#color;
    const first = this.childNodes[0];
    this.addChildAt(view, first ? this.children.indexOf(first) : this.children.length);
    // Stays below children of any depth, without making every node sort.
    view._zIndex = BELOW_ALL;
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

  getComponents<T extends Component>(type: ComponentClass<T>): T[] {
    return this.components.filter((c): c is T => c instanceof type);
  }

  getComponentsInChildren<T extends Component>(type: ComponentClass<T>): T[] {
    return [...this.getComponents(type), ...this.childNodes.flatMap((child) => child.getComponentsInChildren(type))];
  }

  /** Takes effect within the call. */
  removeComponent(component: Component): void {
    if (!this.components.includes(component)) return;
    component.enabled = false;
    this.components.splice(this.components.indexOf(component), 1);
    scheduler.cancel(component);
    guard(component.onDestroy, component, undefined);
  }

  // ---- touch ----

  /**
   * Where 'touchstart', 'touchmove', 'touchend' and 'touchcancel' are heard.
   * A node takes part in hit tests once somebody listens here.
   */
  get touches(): EventEmitter {
    this.#touches ??= new EventEmitter();
    return this.#touches;
  }

  get isTouchable(): boolean {
    return (
      this.#touches !== null &&
      (this.#touches.hasEventListener('touchstart') ||
        this.#touches.hasEventListener('touchend') ||
        this.#touches.hasEventListener('touchmove'))
    );
  }

  // ---- points ----

  /** A point of this node in the world: origin at the bottom left of the screen, every scale and turn applied. */
  toWorld<P extends Point>(x: number, y: number, out: P): P {
    const m = this.#worldMatrix();
    out.x = m.a * x - m.c * y + m.tx;
    out.y = -(m.b * x - m.d * y + m.ty);
    return out;
  }

  /** A point of the world as this node sees it. */
  fromWorld<P extends Point>(x: number, y: number, out: P): P {
    const m = this.#worldMatrix().invert();
    out.x = m.a * x - m.c * y + m.tx;
    out.y = -(m.b * x - m.d * y + m.ty);
    return out;
  }

  /** From the node up to the root of the world; read at once or copied, since it is shared. */
  #worldMatrix(): Matrix {
    matrix.identity();
    for (let up: Container | null = this; up instanceof GameNode && !up.#root; up = up.parent) {
      up.updateLocalTransform();
      matrix.prepend(up.localTransform);
    }
    return matrix;
  }

  // ---- end ----

  /**
   * The node is invalid and inactive at once and leaves the tree; components and fields stay readable
   * until the end of the frame, when `onDestroy` runs.
   */
  override destroy(): void {
    if (!this.#valid) return;
    this.#syncDestroyed();
    doomed.push(this);
  }

  #syncDestroyed(): void {
    this.active = false;
    this.#valid = false;
    for (const child of [...this.childNodes]) child.#syncDestroyed();
  }

  #free(): void {
    for (const child of [...this.childNodes]) child.#free();
    stopTweens(this);
    for (const component of [...this.components]) {
      scheduler.cancel(component);
      guard(component.onDestroy, component, undefined);
    }
    this.components.length = 0;
    this.#touches?.clear();
    this.parent?.removeChild(this);
    super.destroy({ children: true });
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
      add();
      return;
    }
    if (!child.#valid) throw new Error(`node "${child.label}" was destroyed and cannot be added to "${this.label}"`);
    // Moving between two active parents is no switching off and on.
    child.#moving = true;
    try {
      add();
    } finally {
      child.#moving = false;
    }
    this.#children = null;
    child.#syncActive();
  }

  #syncActive(): void {
    const awake = this.#active && (this.#root || (this.parent instanceof GameNode && this.parent.activeInTree));
    if (awake && !this.activeInTree) this.#wake();
    else if (!awake && this.activeInTree) this.#rest();
  }

  #wake(): void {
    this.activeInTree = true;
    const components = [...this.components];
    for (const component of components) if (this.activeInTree) component.load();
    for (const component of components) if (this.components.includes(component)) component.sync();
    for (const child of [...this.childNodes]) if (child.parent === this) child.#syncActive();
  }

  #rest(): void {
    this.activeInTree = false;
    for (const component of [...this.components]) component.sync();
    for (const child of [...this.childNodes]) if (child.parent === this) child.#syncActive();
  }
}
