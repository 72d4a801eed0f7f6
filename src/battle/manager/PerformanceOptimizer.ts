import { type Component, currentScene, frame, type GameNode, instantiate, NodePool, scheduler } from '../../engine';

const LOW_FPS = 30;
const MANY_NODES = 1000;

/** The part of the battle manager that this class needs. */
interface BattleManager {
  /** The battle's scene. */
  readonly game: Component;
}

const countNodes = (node: GameNode): number => node.childNodes.reduce((sum, child) => sum + countNodes(child), 1);

/** Saves work in battles: pools nodes, collects changes to apply them once a second, and measures frame rate and node count. */
export class PerformanceOptimizer {
  static #instance: PerformanceOptimizer | null = null;
  readonly #pools = new Map<string, NodePool>();
  #operations: (() => void)[] = [];
  #gameManager: BattleManager | null = null;
  readonly #data = { frameCount: 0, lastFPS: 0, nodeCount: 0 };

  static getInstance(): PerformanceOptimizer {
    PerformanceOptimizer.#instance ??= new PerformanceOptimizer();
    return PerformanceOptimizer.#instance;
  }

  init(gameManager: BattleManager): void {
    this.#gameManager = gameManager;
  }

  // ---- pooled nodes ----

  getNodePool(name: string): NodePool {
    const pool = this.#pools.get(name) ?? new NodePool();
    this.#pools.set(name, pool);
    return pool;
  }

  getNodeFromPool(name: string, prefab: string): GameNode {
    return this.getNodePool(name).get() ?? instantiate(prefab);
  }

  putNodeToPool(name: string, node: GameNode | null): void {
    if (!node?.isValid) return;
    node.active = false;
    node.setPosition(0, 0);
    node.angle = 0;
    node.setScale(1);
    this.getNodePool(name).put(node);
  }

  // ---- delayed changes ----

  addBatchOperation(operation: () => void): void {
    this.#operations.push(operation);
  }

  executeBatchOperations(): void {
    for (const operation of this.#operations.splice(0)) {
      try {
        operation();
      } catch (error) {
        console.error('批量操作执行错误:', error);
      }
    }
  }

  /** Applied with the next batch of changes. */
  setNodeActiveOptimized(node: GameNode | null, active: boolean): void {
    if (!node?.isValid || node.active === active) return;
    this.addBatchOperation(() => {
      node.active = active;
    });
  }

  /** Visits the elements that are there at the start. Elements added by the callback are left out. */
  optimizedForEach<T>(array: readonly T[], callback: (element: T, index: number) => void): void {
    const { length } = array;
    for (let i = 0; i < length; i++) callback(array[i] as T, i);
  }

  // ---- measurements ----

  startPerformanceMonitoring(node: GameNode): void {
    scheduler.schedule(node, this.updatePerformanceData, 1);
  }

  readonly updatePerformanceData = (): void => {
    const scene = currentScene();
    this.#data.frameCount += 1;
    this.#data.lastFPS = frame.count / frame.seconds;
    if (scene) this.#data.nodeCount = countNodes(scene);
    this.executeBatchOperations();
    const { lastFPS, nodeCount } = this.#data;
    if (lastFPS < LOW_FPS) console.warn('性能警告: FPS过低', lastFPS);
    if (nodeCount > MANY_NODES) console.warn('性能警告: 节点数量过多', nodeCount);
  };

  getPerformanceData(): { frameCount: number; lastFPS: number; nodeCount: number } {
    return { ...this.#data };
  }

  /** Clears all pools, and drops delayed changes. */
  clearMemory(): void {
    for (const pool of this.#pools.values()) pool.clear();
    this.#pools.clear();
    this.#operations = [];
  }

  destroy(): void {
    this.clearMemory();
    if (this.#gameManager) scheduler.cancel(this.#gameManager.game.node);
    PerformanceOptimizer.#instance = null;
  }
}
