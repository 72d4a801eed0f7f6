import { promiseImage, type Texture } from '../../engine';
import { textureMgr } from './TextureMgr';

/**
 * Pages of packages that are not needed at the start. Until `fetchAll` is called, each is loaded when something on
 * it is about to be shown.
 */
export class LatePages {
  /** Pages that are not requested yet, by address. */
  readonly #waiting = new Map<string, { arrived: () => void; isUsed: () => boolean }>();
  /** Pages that are being loaded, by address. */
  readonly #coming = new Map<string, Promise<void>>();
  /** True once the player is in the game: from then on packages load with all their pages. */
  isOver = false;

  /** Registers a page, and returns the texture that shows it once it is loaded. `isUsed`: whether its package is in use. */
  add(url: string, size: readonly [number, number], arrived: () => void, isUsed = () => true): Texture {
    this.#waiting.set(url, { arrived, isUsed });
    return promiseImage(url, size);
  }

  /** Forgets a page whose package has been freed and is loaded again. */
  drop(url: string): void {
    this.#waiting.delete(url);
  }

  /** Loads a page. After a failure it can be requested again. */
  fetch(url: string): Promise<void> {
    const page = this.#waiting.get(url);
    if (!page) return this.#coming.get(url) ?? Promise.resolve();
    this.#waiting.delete(url);
    const load = new Promise<void>((done, fail) => {
      const end = (): void => {
        page.arrived();
        done();
      };
      const giveUp = (): void => {
        this.#waiting.set(url, page);
        fail(new Error(`${url} does not come`));
      };
      textureMgr.loadRes(url, end, giveUp);
    }).finally(() => this.#coming.delete(url));
    this.#coming.set(url, load);
    return load;
  }

  /** Loads the pages in use one after the other, so that other requests do not have to wait for all of them. */
  async fetchAll(): Promise<void> {
    this.isOver = true;
    const used = [...this.#waiting].filter(([, { isUsed }]) => isUsed());
    for (const url of [...this.#coming.keys(), ...used.map(([url]) => url)]) await this.fetch(url);
  }
}
