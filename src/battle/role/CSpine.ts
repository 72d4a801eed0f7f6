import { Skeleton } from '../../engine';
import { spineMgr } from '../../framework';

/** A skeleton by its key, on a node of a battle. */
export class CSpine extends Skeleton {
  /** It holds a reference to what it shows. */
  loaded = false;
  #url = '';
  #onLoaded: (() => void) | null = null;

  get url(): string {
    return this.#url;
  }

  set url(url: string) {
    if (url === this.#url) return;
    this.freeExternal();
    this.#url = url;
    if (!url) return;
    const show = (): void => {
      if (url !== this.#url || this.loaded || !this.isValid) return;
      this.skeletonData = spineMgr.getSpine(url)?.getSkelData() ?? null;
      // Figures have it, effects do not.
      if (this.findAnimation('idle')) this.animation = 'idle';
      this.loaded = true;
      this.#tell();
    };
    spineMgr.loadSpine(url, show, () => {
      if (url !== this.#url || this.loaded || !this.isValid) return;
      // Asking again tries again.
      this.#url = '';
      this.#tell();
    });
  }

  #tell(): void {
    const onLoaded = this.#onLoaded;
    this.#onLoaded = null;
    onLoaded?.();
  }

  /** `done` runs within the call when the skeleton is there already; after a failure, too: `loaded` tells. */
  loadSpine(url: string, done: () => void): void {
    if (url === this.#url && (this.loaded || !url)) {
      done();
      return;
    }
    this.#onLoaded = done;
    this.url = url;
  }

  /** Gives back what it shows. */
  freeExternal(): void {
    if (this.loaded) spineMgr.remove(this.#url);
    this.loaded = false;
    this.skeletonData = null;
  }

  override onDestroy(): void {
    this.freeExternal();
    super.onDestroy();
  }
}
