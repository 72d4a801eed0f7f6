import { type Component, GameNode, NodePool, type Point } from '../../engine';
import { log } from '../../framework';
import { PrefabRoute } from '../data/names';
import { createNode, getPrefabByRoute } from './prefabCache';

/** Depth above everything else in the layer. */
const ON_TOP = 99_999;

/** Pools of a battle's nodes, by name. Whoever takes a node has to place and reset it. */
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

  /** A node from the pool, or a new one of this prefab. Null if there is no such prefab. */
  take(name: string, prefab: string): GameNode | null {
    return this.outNodePool(name) ?? createNode(prefab);
  }

  /** Destroys the nodes in all pools. */
  clearNodePool(): void {
    for (const pool of this.#pools.values()) pool.clear();
  }

  /** Puts one node of each prefab in `PrefabRoute` into its pool, from the scene's next frame on. */
  preloadEfxPrefab(scene: Component): void {
    for (const [name, path] of Object.entries(PrefabRoute))
      scene.scheduleOnce(() => {
        log('preload', path, name);
        getPrefabByRoute(path, (node) => {
          log('加载', name);
          this.putNodePool(name, node);
        });
      });
  }

  /** Adds a node to the layer's child `holderName`, which is created if needed. A node that is a direct child of the layer stays there. */
  addChildNode(layer: GameNode, node: GameNode, holderName: string, pos: Point): void {
    let holder = layer.getChild(holderName);
    if (!holder) {
      holder = new GameNode(holderName);
      layer.addChild(holder);
    }
    // The position comes first, since components may read it as soon as the node is in the tree.
    node.setPosition(pos.x, pos.y);
    if (node.parentNode !== layer && node.parentNode !== holder) holder.addChild(node);
    if (holderName === 'harmmerAtk') holder.depth = ON_TOP;
  }
}
