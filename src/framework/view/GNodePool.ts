import type { KitComponent } from '../../uikit';

/** Components of the kit that are used again; the one that has rested longest comes first. */
export class GNodePool<T extends KitComponent> {
  readonly #free: T[] = [];

  constructor(
    readonly parent: KitComponent,
    readonly factory: () => T,
  ) {}

  get(): T {
    const component = this.#free.shift() ?? this.factory();
    if (component.parent !== this.parent) this.parent.addChild(component);
    component.visible = true;
    return component;
  }

  /** Hides it on top of the parent's other children. */
  put(component: T): void {
    if (this.#free.includes(component)) return;
    component.visible = false;
    this.parent.addChild(component);
    this.#free.push(component);
  }
}
