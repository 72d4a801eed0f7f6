import { type Component, GameNode } from '../../engine';

/** Components on nodes of their own that are used again; the one that has rested longest comes first. */
export class CNodePool<T extends Component> {
  readonly #free: T[] = [];

  /** Nodes at rest lie below `parent`. */
  constructor(
    readonly parent: GameNode,
    readonly comp: new () => T,
  ) {}

  /** Its node is attached nowhere. */
  get(): T {
    const component = this.#free.shift() ?? new GameNode(this.comp.name).addComponent(this.comp);
    component.node.removeFromParent();
    return component;
  }

  put(component: T): void {
    if (this.#free.includes(component)) return;
    this.parent.addChild(component.node);
    this.#free.push(component);
  }
}
