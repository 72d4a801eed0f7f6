import type { BehaviorNode } from './BehaviorNode';

/** State of a node between ticks. */
interface NodeMemory {
  /** True during a run of the node. */
  isOpen: boolean;
  /** For nodes with children: index of the running child. */
  child: number;
  /** Start of the run, in `frame.seconds`. */
  since: number;
}

/** Memory of a behaviour tree: shared values, and the state of each node. */
export class Blackboard {
  readonly #values = new Map<string, unknown>();
  readonly #memories = new Map<BehaviorNode<never>, NodeMemory>();

  get<T>(key: string): T | undefined {
    return this.#values.get(key) as T | undefined;
  }

  set(key: string, value: unknown): void {
    this.#values.set(key, value);
  }

  /** A node belongs to one tree only, so that one state per node is enough. */
  memoryOf(node: BehaviorNode<never>): NodeMemory {
    let memory = this.#memories.get(node);
    if (!memory) {
      memory = { isOpen: false, child: 0, since: 0 };
      this.#memories.set(node, memory);
    }
    return memory;
  }
}
