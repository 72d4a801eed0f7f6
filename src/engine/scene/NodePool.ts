import type { GameNode } from '../core/GameNode';
import { resumeTweens, stopTweens } from '../core/Tween';

/** Pool of inactive nodes. The node that was returned first is taken first. */
export class NodePool {
  readonly #nodes = new Set<GameNode>();

  get size(): number {
    return this.#nodes.size;
  }

  /** Removes the node from the tree. Ignored for a destroyed node, and for one that is in the pool already. */
  put(node: GameNode): void {
    if (!node.isValid || this.#nodes.has(node)) return;
    node.removeFromParent();
    forget(node);
    this.#nodes.add(node);
  }

  /** A node without timers and tweens from its last life, or null. */
  get(): GameNode | null {
    for (const node of this.#nodes) {
      this.#nodes.delete(node);
      if (!node.isValid) continue;
      // Late callbacks may have started something while the node was in the pool.
      forget(node);
      node.life += 1;
      return node;
    }
    return null;
  }

  /** Destroys all nodes in the pool. */
  clear(): void {
    for (const node of this.#nodes) node.destroy();
    this.#nodes.clear();
  }
}

function forget(node: GameNode): void {
  stopTweens(node);
  resumeTweens(node);
  for (const component of node.components) {
    component.cancelTimers();
    stopTweens(component);
    resumeTweens(component);
  }
  for (const child of node.childNodes) forget(child);
}
