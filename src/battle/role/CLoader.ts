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
  /** Key requested last; it may still be loading. Null after a failure, so that any key can be set. */
  #wanted: string | null = '';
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
   * frame stays and `endCb` runs once. If loading fails, `endCb` runs at once; endless clips are requested again.
   */
  playMc(url: string, playTimes = -1, endCb: (() => void) | null = null): void {
    this.#wanted = url;
    const isWanted = this.#ask();
    const play = (): void => {
      if (!isWanted()) return;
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
    const giveUp = (): void => {
      if (!isWanted()) return;
      this.#giveUp();
      endCb?.();
    };
    mcMgr.loadMc(url, play, giveUp, () => playTimes === -1 && isWanted());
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
    const isWanted = this.#ask();
    const show = (): void => {
      if (!isWanted()) return;
      const res = textureMgr.getTex(url);
      if (!res) return;
      this.#url = this.#wanted = url;
      this.loaded = true;
      this.#show(res.sf);
    };
    textureMgr.loadRes(url, show, () => isWanted() && this.#giveUp(), isWanted);
  }

  /** Begins a request. Returns a function that tells whether it is still the latest one. */
  #ask(): () => boolean {
    const request = ++this.#request;
    return () => request === this.#request && this.isValid;
  }

  /** Called when the latest request has failed. */
  #giveUp(): void {
    if (!this.loaded) this.#url = '';
    this.#wanted = null;
  }

  #show(frame: SpriteFrame | undefined): void {
    if (!frame) return;
    this.trim = this.isTrim;
    this.spriteFrame = frame;
  }
}
