import { GameNode, Skeleton, type SkeletonData } from '../../engine';
import { spineMgr } from '../../framework';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import type { KitLoader } from '../../uikit';

/** Maximum number of skeletons that load at the same time. */
const AT_ONCE = 10;
const BATCH_BEGINS = 'startLoad';
/** Separate from `SP_COMPLETE`, which every screen with a skeleton sends as well. */
const BATCH_DONE = 'spBatchDone';

/** Preloads skeletons in batches, and keeps them. Events tell how far a batch is. */
export class SpineManager {
  static readonly I = new SpineManager();

  /** Names in the running batch. */
  names: string[] = [];
  /** Position of the next name to start. */
  index = 0;
  /** Loads in flight. */
  threed = 0;
  /** Number of finished names: loaded, known before, or failed. */
  countOK = 0;
  isLoading = false;
  readonly pool = new Map<string, SkeletonData>();

  /** Adds a skeleton to the batch. `callback` runs once at the end of the batch; each target has only one. */
  loadSK(name: string, target?: object, callback?: () => void): void {
    if (callback) EventManager.I.add(BATCH_DONE, callback, target);
    if (this.names.includes(name)) return;
    this.names.push(name);
    this.startLoad();
  }

  loadSKs(names: readonly string[], target?: object, callback?: () => void): void {
    for (const name of names) this.loadSK(name);
    if (!callback) return;
    if (this.isLoading) EventManager.I.add(BATCH_DONE, callback, target);
    else callback.call(target);
  }

  has(name: string): boolean {
    return this.pool.has(name);
  }

  getSkeleton(name: string): SkeletonData | undefined {
    return this.pool.get(name);
  }

  /** A new node that shows the skeleton. */
  getSpine(name: string): GameNode | null {
    const data = this.pool.get(name);
    if (!data) return null;
    const node = new GameNode(name);
    node.addComponent(Skeleton).skeletonData = data;
    return node;
  }

  /** Shows the skeleton in a loader, standing on the middle of the loader's lower edge. */
  setSpine(loader: KitLoader, name: string): void {
    loader.setPosition(loader.x + loader.width / 2, loader.y + loader.height);
    const skeleton = loader.node.getComponent(Skeleton) ?? loader.node.addComponent(Skeleton);
    skeleton.skeletonData = this.pool.get(name) ?? null;
  }

  kill(name: string): void {
    if (this.pool.delete(name)) spineMgr.remove(name);
  }

  startLoad(): void {
    if (this.isLoading) return;
    this.isLoading = true;
    this.index = 0;
    this.countOK = 0;
    EventManager.I.emit(BATCH_BEGINS);
    this.#goOn();
  }

  #goOn(): void {
    while (this.index < this.names.length && this.threed < AT_ONCE) {
      const name = this.names[this.index++] as string;
      if (this.pool.has(name)) this.#count();
      else this.#load(name);
    }
    if (this.isLoading && this.countOK === this.names.length) this.#end();
  }

  #load(name: string): void {
    const done = (): void => {
      this.threed -= 1;
      this.#count();
      this.#goOn();
    };
    this.threed += 1;
    spineMgr.loadSpine(
      name,
      () => {
        const data = spineMgr.getSpine(name)?.getSkelData();
        if (data) this.pool.set(name, data);
        done();
      },
      () => {
        console.error('==== onErrorOne ====', name);
        done();
      },
    );
  }

  #count(): void {
    this.countOK += 1;
    EventManager.I.emit(EventName.SP_PROGRESS, this.countOK / this.names.length);
  }

  #end(): void {
    this.isLoading = false;
    this.names = [];
    EventManager.I.emit(EventName.SP_COMPLETE);
    EventManager.I.emit(BATCH_DONE);
  }
}
