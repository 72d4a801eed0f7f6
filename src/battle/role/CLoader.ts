import { Sprite, type SpriteFrame } from '../../engine';
import { mcMgr, textureMgr } from '../../framework';
import { GameConfig } from '../data/GameConfig';

/** Loads and shows a picture or a clip (frame animation) by its key. */
export class CLoader extends Sprite {
  /** Pause and time scale that clips follow. The battles of `game2` set their own. */
  static clock: { readonly IsPause: boolean; readonly TimeScale: number } = GameConfig.instance;

  /** True while a reference to the shown asset is held. */
  loaded = false;
  isMc = false;
  /** Leaves the transparent borders out. */
  isTrim = false;
  /** Frames a second. */
  frameRate = 30;
  playSpeed = 1;
  mcTime = 0;
  mcStop = false;
  /** Number of passes; −1 loops for ever. */
  playTimes = -1;
  endCb: (() => void) | null = null;
  #url = '';
  /** Key requested last; it may still be loading. */
  #wanted = '';
  #frames: readonly SpriteFrame[] = [];
  /** Id of the latest request. Results of earlier ones are ignored. */
  #request = 0;

  get url(): string {
    return this.#url;
  }

  set url(url: string) {
    if (url === this.#wanted) return;
    this.freeExternal();
    this.#url = this.#wanted = url;
    if (url.includes('/mc')) this.playMc(url);
    else if (url) this.#load(url);
    // Cached assets are shown within the call; others leave the node empty until they are loaded.
    if (!this.loaded) this.spriteFrame = null;
  }

  /**
   * Shows the clip as soon as it is loaded; until then the previous picture stays. After the last pass the last
   * frame stays and `endCb` runs once. If loading fails, `endCb` runs at once.
   */
  playMc(url: string, playTimes = -1, endCb: (() => void) | null = null): void {
    this.#wanted = url;
    const request = ++this.#request;
    const play = (): void => {
      if (request !== this.#request || !this.isValid) return;
      const res = mcMgr.getRes(url);
      if (!res) return;
      this.freeExternal();
      this.#url = this.#wanted = url;
      this.loaded = true;
      this.isMc = true;
      this.mcStop = false;
      this.mcTime = 0;
      this.playTimes = playTimes;
      this.endCb = endCb;
      this.#frames = res.atlas.getSpriteFrames();
      this.#show(this.#frames[0]);
    };
    mcMgr.loadMc(url, play, () => {
      if (this.#giveUp(request)) endCb?.();
    });
  }

  override update(dt: number): void {
    const { IsPause, TimeScale } = CLoader.clock;
    const { length } = this.#frames;
    if (!this.isMc || this.mcStop || IsPause || !length) return;
    this.mcTime += dt * TimeScale * this.playSpeed;
    // The epsilon absorbs rounding errors of the summed time.
    const frame = Math.floor(this.mcTime * this.frameRate + 1e-6);
    if (this.playTimes === -1 || frame < length * this.playTimes) {
      this.#show(this.#frames[frame % length]);
      return;
    }
    this.mcStop = true;
    this.#show(this.#frames[length - 1]);
    const { endCb } = this;
    this.endCb = null;
    endCb?.();
  }

  /** Releases the shown asset and cancels a pending request. */
  freeExternal(): void {
    this.#request += 1;
    this.#wanted = '';
    if (this.loaded) (this.isMc ? mcMgr : textureMgr).remove(this.#url);
    this.loaded = false;
    this.isMc = false;
    this.#frames = [];
  }

  override onDestroy(): void {
    this.freeExternal();
    super.onDestroy();
  }

  #load(url: string): void {
    const request = this.#request;
    const show = (): void => {
      if (request !== this.#request || !this.isValid) return;
      const res = textureMgr.getTex(url);
      if (!res) return;
      this.loaded = true;
      this.#show(res.sf);
    };
    textureMgr.loadRes(url, show, () => this.#giveUp(request));
  }

  /** Forgets the key of a failed request, so that setting the same `url` again retries. */
  #giveUp(request: number): boolean {
    if (request !== this.#request || !this.isValid) return false;
    if (!this.loaded) this.#url = '';
    this.#wanted = this.#url;
    return true;
  }

  #show(frame: SpriteFrame | undefined): void {
    if (!frame) return;
    this.trim = this.isTrim;
    this.spriteFrame = frame;
  }
}
