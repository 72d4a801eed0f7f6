import { Skeleton } from '../../engine';
import { spineMgr } from '../../framework';

/** Loads and shows a skeleton by its key. */
export class CSpine extends Skeleton {
  /** True while a reference to the shown skeleton is held. */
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
      // Figures have an idle animation, effects do not.
      if (this.findAnimation('idle')) this.animation = 'idle';
      this.loaded = true;
      this.#tell();
    };
    spineMgr.loadSpine(url, show, () => {
      if (url !== this.#url || this.loaded || !this.isValid) return;
      // Setting the same `url` again retries.
      this.#url = '';
      this.#tell();
    });
  }

  #tell(): void {
    const onLoaded = this.#onLoaded;
    this.#onLoaded = null;
    onLoaded?.();
  }

  /** Runs `done` when loading has ended, at once if the skeleton is loaded already. `loaded` is false after a failure. */
  loadSpine(url: string, done: () => void): void {
    if (url === this.#url && (this.loaded || !url)) {
      done();
      return;
    }
    this.#onLoaded = done;
    this.url = url;
  }

  /** Plays an animation once, and then the present one again. */
  playOnce(name: string): void {
    const before = this.animation;
    if (name === before || !this.findAnimation(name)) return;
    this.setAnimation(0, name);
    if (before) this.addAnimation(0, before, true);
  }

  /** Releases the shown skeleton. */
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
