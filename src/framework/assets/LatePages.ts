import { promiseImage, type Texture } from '../../engine';
import { textureMgr } from './TextureMgr';

/**
 * Pages of packages that nobody needs on the way into the game. Until they are all asked for, each comes when something
 * on it is to be seen.
 */
export class LatePages {
  /** By address, with what runs on arrival. */
  readonly #waiting = new Map<string, () => void>();
  /** By address, those that are on their way. */
  readonly #coming = new Map<string, Promise<void>>();
  /** The player is in the game: pages come with their package. */
  isOver = false;

  /** What shows the page from its arrival on. */
  add(url: string, size: readonly [number, number], arrived: () => void): Texture {
    this.#waiting.set(url, arrived);
    return promiseImage(url, size);
  }

  /** One that fails can be asked for again. */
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

  /** One after the other, so that what is asked for meanwhile does not have to wait for all of them. */
  async fetchAll(): Promise<void> {
    this.isOver = true;
    for (const url of [...this.#coming.keys(), ...this.#waiting.keys()]) await this.fetch(url);
  }
}
