import type { BehaviorNode, Status, Tick } from './BehaviorNode';
import { MemSequence } from './MemSequence';
import { Wait } from './Wait';

/** A tree as exported by the editor. Only the fields that the game uses. */
interface TreeDocument {
  readonly root: string;
  readonly nodes: Readonly<
    Record<string, { readonly name: string; readonly properties: Readonly<Record<string, unknown>>; readonly children?: readonly string[] }>
  >;
}

type NodeClass<T> = new (properties: Readonly<Record<string, unknown>>) => BehaviorNode<T>;

/** Controls an object, tick by tick. */
export class BehaviorTree<T> {
  readonly #root: BehaviorNode<T>;

  /** The class of a node is found by its name, first in `own`, then among the common ones. */
  constructor({ root, nodes }: TreeDocument, own: Readonly<Record<string, NodeClass<T>>>) {
    const classes: Readonly<Record<string, NodeClass<T>>> = { MemSequence, Wait, ...own };
    const made = new Map<string, BehaviorNode<T>>();
    for (const [id, { name, properties }] of Object.entries(nodes)) {
      const Node = classes[name];
      if (!Node) throw new Error(`behaviour tree: no node is called "${name}"`);
      made.set(id, new Node(properties));
    }
    const find = (id: string): BehaviorNode<T> => {
      const node = made.get(id);
      if (!node) throw new Error(`behaviour tree: there is no node ${id}`);
      return node;
    };
    for (const [id, { children = [] }] of Object.entries(nodes)) find(id).children.push(...children.map(find));
    this.#root = find(root);
  }

  tick(tick: Tick<T>): Status {
    return this.#root.execute(tick);
  }
}
