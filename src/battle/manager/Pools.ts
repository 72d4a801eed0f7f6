import { type Component, GameNode, NodePool, type Point } from '../../engine';
import { PrefabRoute } from '../data/names';
import { getPrefabByRoute } from './prefabCache';

/** Above everything else in its layer. */
const ON_TOP = 99_999;

/** Nodes of a battle at rest, by the name of their pool. Whoever takes one places it and starts its life anew. */
export class Pools {
  readonly #pools = new Map<string, NodePool>();

  putNodePool(name: string, node: GameNode | null | undefined): void {
    if (!name || !node?.isValid) return;
    let pool = this.#pools.get(name);
    if (!pool) {
      pool = new NodePool();
      this.#pools.set(name, pool);
    }
    pool.put(node);
    node.angle = 0;
    node.active = false;
  }

  outNodePool(name: string): GameNode | null {
    const node = this.#pools.get(name)?.get() ?? null;
    if (node) node.active = true;
    return node;
  }

  /** Destroys what lies in the pools. */
  clearNodePool(): void {
    for (const pool of this.#pools.values()) pool.clear();
  }

  /** Has one of each in its pool, from the scene's next frame on. */
  preloadEfxPrefab(scene: Component): void {
    for (const [name, path] of Object.entries(PrefabRoute))
      scene.scheduleOnce(() => getPrefabByRoute(path, (node) => this.putNodePool(name, node)));
  }

  /** Places a node below the layer's child of that name, which is made when there is none. One that lies in the layer itself stays there. */
  addChildNode(layer: GameNode, node: GameNode, holderName: string, pos: Point): void {
    let holder = layer.getChild(holderName);
    if (!holder) {
      holder = new GameNode(holderName);
      layer.addChild(holder);
    }
    // Placed first: whatever wakes up there looks around.
    node.setPosition(pos.x, pos.y);
    if (node.parentNode !== layer && node.parentNode !== holder) holder.addChild(node);
    if (holderName === 'harmmerAtk') holder.depth = ON_TOP;
  }
}
