import type { GameNode } from '../core/GameNode';
import { resumeTweens, stopTweens } from '../core/Tween';

/** Nodes at rest, to be used again. The one that has rested longest comes out first. */
export class NodePool {
  readonly #nodes = new Set<GameNode>();

  get size(): number {
    return this.#nodes.size;
  }

  /** Takes the node out of the tree. One that was destroyed or lies here already is refused. */
  put(node: GameNode): void {
    if (!node.isValid || this.#nodes.has(node)) return;
    node.removeFromParent();
    forget(node);
    this.#nodes.add(node);
  }

  /** A node with a new life and nothing left to happen from the last one, or null. */
  get(): GameNode | null {
    for (const node of this.#nodes) {
      this.#nodes.delete(node);
      if (!node.isValid) continue;
      // Late callbacks may have started something while it lay here.
      forget(node);
      node.life += 1;
      return node;
    }
    return null;
  }

  /** Destroys what lies here. */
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
