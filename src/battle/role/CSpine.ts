import { Skeleton } from '../../engine';
import { spineMgr } from '../../framework';

/** Loads and shows a skeleton by its key. */
export class CSpine extends Skeleton {
  /** True while a reference to the shown skeleton is held. */
  loaded = false;
  /** Null after a failure, so that any key can be set. */
  #url: string | null = '';
  /** Id of the latest request. Results of earlier ones are ignored. */
  #request = 0;
  #onLoaded: (() => void) | null = null;

  get url(): string {
    return this.#url ?? '';
  }

  set url(url: string) {
    if (url === this.#url) return;
    this.freeExternal();
    this.#url = url;
    const request = ++this.#request;
    if (!url) return;
    const isWanted = (): boolean => request === this.#request && this.isValid;
    const show = (): void => {
      if (!isWanted()) return;
      this.#url = url;
      this.skeletonData = spineMgr.getSpine(url)?.getSkelData() ?? null;
      // Figures have an idle animation, effects do not.
      if (this.findAnimation('idle')) this.animation = 'idle';
      this.loaded = true;
      const onLoaded = this.#onLoaded;
      this.#onLoaded = null;
      onLoaded?.();
    };
    const giveUp = (): void => {
      if (!isWanted()) return;
      this.#url = null;
      this.#onLoaded?.();
    };
    spineMgr.loadSpine(url, show, giveUp, isWanted);
  }

  /**
   * Runs `done` when the skeleton is loaded, at once if it is loaded already. `done` also runs after each failed attempt:
   * then `loaded` is false.
   */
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
    if (this.loaded) spineMgr.remove(this.url);
    this.loaded = false;
    this.skeletonData = null;
  }

  override onDestroy(): void {
    this.freeExternal();
    super.onDestroy();
  }
}
