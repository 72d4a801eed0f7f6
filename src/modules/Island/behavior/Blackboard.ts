import type { BehaviorNode } from './BehaviorNode';

/** What a node remembers from tick to tick. */
interface NodeMemory {
  /** In the middle of a run. */
  isOpen: boolean;
  /** Of a composite: the child that is running. */
  child: number;
  /** When the run began, in milliseconds. */
  since: number;
}

/** What the nodes of a running tree remember and tell each other. */
export class Blackboard {
  readonly #values = new Map<string, unknown>();
  readonly #memories = new Map<BehaviorNode<never>, NodeMemory>();

  get<T>(key: string): T | undefined {
    return this.#values.get(key) as T | undefined;
  }

  set(key: string, value: unknown): void {
    this.#values.set(key, value);
  }

  /** A node belongs to one tree only, which makes the memory the tree's as well. */
  memoryOf(node: BehaviorNode<never>): NodeMemory {
    let memory = this.#memories.get(node);
    if (!memory) {
      memory = { isOpen: false, child: 0, since: 0 };
      this.#memories.set(node, memory);
    }
    return memory;
  }
}
