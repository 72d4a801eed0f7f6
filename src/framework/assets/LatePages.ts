import { promiseImage, type Texture } from '../../engine';
import { textureMgr } from './TextureMgr';

/**
 * Pages of packages that are not needed at the start. Until `fetchAll` is called, each is loaded when something on
 * it is about to be shown.
 */
export class LatePages {
  /** Callbacks of pages that are not requested yet, by address. */
  readonly #waiting = new Map<string, () => void>();
  /** Pages that are being loaded, by address. */
  readonly #coming = new Map<string, Promise<void>>();
  /** True once the player is in the game: from then on packages load with all their pages. */
  isOver = false;

  /** Registers a page, and returns the texture that shows it once it is loaded. */
  add(url: string, size: readonly [number, number], arrived: () => void): Texture {
    this.#waiting.set(url, arrived);
    return promiseImage(url, size);
  }

  /** Loads a page. After a failure it can be requested again. */
  fetch(url: string): Promise<void> {
    const arrived = this.#waiting.get(url);
    if (!arrived) return this.#coming.get(url) ?? Promise.resolve();
    this.#waiting.delete(url);
    const page = new Promise<void>((done, fail) => {
      const end = (): void => {
        arrived();
        done();
      };
      const giveUp = (): void => {
        this.#waiting.set(url, arrived);
        fail(new Error(`${url} does not come`));
      };
      textureMgr.loadRes(url, end, giveUp);
    }).finally(() => this.#coming.delete(url));
    this.#coming.set(url, page);
    return page;
  }

  /** Loads the pages one after the other, so that other requests do not have to wait for all of them. */
  async fetchAll(): Promise<void> {
    this.isOver = true;
    for (const url of [...this.#coming.keys(), ...this.#waiting.keys()]) await this.fetch(url);
  }
}
