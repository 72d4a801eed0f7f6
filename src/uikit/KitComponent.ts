import { clamp, GameNode } from '../engine';
import { Graphics } from '../engine/core/pixi';
import type { Controller } from './Controller';
import type { PropertyName, Scroll } from './format';
import { KitObject } from './KitObject';
import { Scroller } from './Scroller';
import type { Box } from './Ties';
import type { Transition } from './Transition';

/**
 * An object with children, controllers that switch how they look, and transitions that move them. It is created
 * with `new`; the kit then builds its children and calls `onConstruct`.
 */
export class KitComponent extends KitObject {
  /** In display order, from back to front. */
  readonly children: KitObject[] = [];
  readonly controllers: Controller[] = [];
  readonly transitions: Transition[] = [];
  /** Address of the package item that describes the component; empty if code has put it together. */
  address = '';
  /** Touches that hit no child go to what lies behind. */
  through = false;
  scroller: Scroller | null = null;
  #holder: GameNode = this.node;
  #edge: Graphics | null = null;

  /** Runs when children, controllers and transitions exist. */
  onConstruct(): void {}
  /** For the kit's own components: runs when children and controllers exist, in their authored state. */
  built(): void {}

  // ---- children ----

  /** Adds a child on top of the others. It may come from another component. */
  addChild<T extends KitObject>(child: T): T {
    return this.addChildAt(child, this.children.length);
  }

  addChildAt<T extends KitObject>(child: T, index: number): T {
    if (this.isDisposed || child.isDisposed) return child;
    const { children } = this;
    const old = child.parent;
    if (old) old.children.splice(old.children.indexOf(child), 1);
    const place = clamp(index, 0, children.length);
    const above = children[place];
    children.splice(place, 0, child);
    child.parent = this;
    if (old && old !== this) old.childrenChanged();
    if (above) {
      // The node leaves its old place first, which may change the index of `above`.
      const nodes = this.#holder.children;
      const from = nodes.indexOf(child.node);
      const to = nodes.indexOf(above.node);
      this.#holder.addChildAt(child.node, from >= 0 && from < to ? to - 1 : to);
    } else this.#holder.addChild(child.node);
    if (this.looksGray) child.syncGray();
    this.childrenChanged();
    return child;
  }

  removeChild(child: KitObject, dispose = false): void {
    const index = this.children.indexOf(child);
    if (index < 0) return;
    this.children.splice(index, 1);
    child.parent = null;
    if (!this.isDisposed) this.#holder.removeChild(child.node);
    if (dispose) child.dispose();
    this.childrenChanged();
  }

  removeChildren(dispose = false): void {
    for (const child of [...this.children]) this.removeChild(child, dispose);
  }

  getChildIndex(child: KitObject): number {
    return this.children.indexOf(child);
  }

  // ---- by index and by name ----

  /** Child by index. */
  gCA<T extends KitObject = KitObject>(index: number): T {
    return this.#found(this.children[index], 'child', index) as T;
  }

  /** Controller by index. */
  gClA(index: number): Controller {
    return this.#found(this.controllers[index], 'controller', index);
  }

  /** Transition by index. */
  gTA(index: number): Transition {
    return this.#found(this.transitions[index], 'transition', index);
  }

  /** Child by name. */
  gC<T extends KitObject = KitObject>(name: string): T | null {
    return (this.children.find((child) => child.name === name) as T | undefined) ?? null;
  }

  /** Controller by name. */
  gCl(name: string): Controller | null {
    return this.controllers.find((controller) => controller.name === name) ?? null;
  }

  /** Transition by name. */
  gT(name: string): Transition | null {
    return this.transitions.find((transition) => transition.name === name) ?? null;
  }

  /** Package and binders are built together. If a view meets an older package, it still opens. */
  #found<T>(item: T | undefined, kind: string, index: number): T {
    if (item === undefined) console.error(`${this.address || this.name} has no ${kind} ${index}`);
    return item as T;
  }

  // ---- pages ----

  /** Updates the children for the present page of a controller. */
  showPage(controller: number): void {
    for (const child of [...this.children]) child.followPage(controller);
  }

  // ---- clipping and scrolling ----

  /** If true, everything beyond the edges is invisible and cannot be touched. */
  get clipped(): boolean {
    return this.#edge !== null;
  }

  set clipped(clipped: boolean) {
    if (clipped === this.clipped) return;
    if (clipped) {
      this.#edge = new Graphics();
      this.node.addView(this.#edge);
      this.#holder.mask = this.#edge;
      this.#drawEdge();
    } else {
      this.#holder.mask = null;
      this.#edge?.destroy();
      this.#edge = null;
    }
  }

  /** Lets a finger scroll the children. Existing children are included. */
  makeScrollable(direction: Scroll): Scroller {
    if (this.scroller) return this.scroller;
    this.#holder = new GameNode('scroll');
    for (const child of this.children) this.#holder.addChild(child.node);
    this.node.addChild(this.#holder);
    this.clipped = true;
    this.scroller = new Scroller(this, this.#holder, direction);
    return this.scroller;
  }

  /** Called when the component has been scrolled. */
  scrolled(): void {}

  #drawEdge(): void {
    this.#edge?.clear().rect(0, 0, this.width, this.height).fill(0xffffff);
  }

  // ---- called by children and by the kit ----

  childMoved(_child: KitObject, _by: Box): void {
    this.scroller?.contentChanged();
  }

  childrenChanged(): void {
    this.scroller?.contentChanged();
  }

  protected override resized(): void {
    this.#drawEdge();
    this.scroller?.contentChanged();
  }

  override syncGray(): void {
    for (const child of this.children) child.syncGray();
  }

  /** The text of a component is that of its child "title", its picture that of "icon". */
  override getProperty(name: PropertyName): unknown {
    const child = name === 'text' ? this.gC('title') : name === 'icon' ? this.gC('icon') : null;
    return child ? child.getProperty(name) : super.getProperty(name);
  }

  override setProperty(name: PropertyName, value: unknown): void {
    const child = name === 'text' ? this.gC('title') : name === 'icon' ? this.gC('icon') : null;
    if (child) child.setProperty(name, value);
    else super.setProperty(name, value);
  }

  override reaches(x: number, y: number): boolean {
    return this.takesTouches && (!this.#edge || this.node.covers(x, y));
  }

  override hits(x: number, y: number): boolean {
    return (!this.through || this.hasClickHandler) && this.node.covers(x, y);
  }

  override dispose(): void {
    if (this.isDisposed) return;
    this.parent?.removeChild(this);
    for (const transition of this.transitions) transition.dispose();
    this.scroller?.stop();
    for (const child of this.children.splice(0)) {
      child.parent = null;
      child.dispose();
    }
    super.dispose();
  }
}
