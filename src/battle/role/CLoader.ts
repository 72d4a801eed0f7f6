import { Sprite, type SpriteFrame } from '../../engine';
import { mcMgr, textureMgr } from '../../framework';
import { GameConfig } from '../data/GameConfig';

/** A picture or a clip by its key, on a node of a battle. Clips follow the battle's clock. */
export class CLoader extends Sprite {
  /** A pause freezes clips, and the battle's speed is theirs. Another way to fight puts its own clock here. */
  static clock: { readonly IsPause: boolean; readonly TimeScale: number } = GameConfig.instance;

  /** It holds a reference to what it shows. */
  loaded = false;
  isMc = false;
  /** Leaves the transparent borders out. */
  isTrim = false;
  /** Frames a second. */
  frameRate = 30;
  playSpeed = 1;
  mcTime = 0;
  mcStop = false;
  /** −1 for ever. */
  playTimes = -1;
  endCb: (() => void) | null = null;
  #url = '';
  /** What was asked for last; it may still be on its way. */
  #wanted = '';
  #frames: readonly SpriteFrame[] = [];
  /** Loads that were overtaken are dropped. */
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
    // What is at hand is shown already.
    if (!this.loaded) this.spriteFrame = null;
  }

  /**
   * Takes the place of what is shown as soon as the clip is there. The last frame stays; then `endCb` runs, once.
   * A clip that cannot be had has ended at once.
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
    // What adds up to a whole frame counts as one.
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

  /** Gives back what it shows, and forgets what it waits for. */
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

  /** What could not be had is forgotten, so that asking again tries again. */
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
