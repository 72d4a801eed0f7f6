import { type Component, GameNode } from '../../engine';

/** Pool of components on nodes of their own. The component that was returned first is taken first. */
export class CNodePool<T extends Component> {
  readonly #free: T[] = [];

  /** `parent` holds the nodes of unused components. */
  constructor(
    readonly parent: GameNode,
    readonly comp: new () => T,
  ) {}

  /** The component's node has no parent yet. */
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
