import { promiseImage, type Texture } from '../../engine';
import { textureMgr } from './TextureMgr';

/**
 * Pages of packages that nobody needs on the way into the game. Until they are all asked for, each comes when something
 * on it is to be seen.
 */
export class LatePages {
  /** By address, with what runs on arrival. */
  readonly #waiting = new Map<string, () => void>();
  /** The player is in the game: pages come with their package. */
  isOver = false;

  /** What shows the page from its arrival on. */
  add(url: string, size: readonly [number, number], arrived: () => void): Texture {
    this.#waiting.set(url, arrived);
    return promiseImage(url, size);
  }

  fetch(url: string): void {
    const arrived = this.#waiting.get(url);
    if (!arrived) return;
    this.#waiting.delete(url);
    // The next one who wants to show it tries again.
    textureMgr.loadRes(url, arrived, () => this.#waiting.set(url, arrived));
  }

  fetchAll(): void {
    this.isOver = true;
    for (const url of [...this.#waiting.keys()]) this.fetch(url);
  }
}
