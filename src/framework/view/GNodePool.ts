import type { KitComponent } from '../../uikit';

/** Pool of the kit's components. The component that was returned first is taken first. */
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

  /** Hides the component, which stays in `parent`, above the other children. */
  put(component: T): void {
    if (this.#free.includes(component)) return;
    component.visible = false;
    this.parent.addChild(component);
    this.#free.push(component);
  }
}
