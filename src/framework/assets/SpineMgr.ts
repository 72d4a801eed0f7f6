import { SkeletonData } from '../../engine';
import { Wait } from '../core/Wait';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Loaded } from './BaseTickMgr';
import { type TextureRes, textureMgr } from './TextureMgr';

export class SpineRes extends BaseRes {
  /** The pixels of its texture carry their alpha already. */
  readonly pma: boolean;
  #data: SkeletonData | null;

  constructor(
    url: string,
    readonly tex: TextureRes,
    skeleton: Uint8Array,
    atlas: string,
  ) {
    super(url);
    this.pma = url.includes('pma_');
    this.#data = new SkeletonData(skeleton, atlas, tex.tex);
    tex.inc();
  }

  /** The same for everyone who shows the skeleton; null once the entry has gone. */
  getSkelData(): SkeletonData | null {
    return this.#data;
  }

  protected override release(): void {
    this.#data = null;
    this.tex.dec();
  }
}

/** Skeletons by key, such as "pma_hero/Alice". */
class SpineMgr extends BaseTickMgr<SpineRes> {
  loadSpine(key: string, done: Loaded, failed?: () => void): void {
    this.load(key, done, failed);
  }

  /** Takes a reference. */
  getSpine(key: string): SpineRes | undefined {
    return this.getRes(key);
  }

  protected override fetch(key: string, done: Fetched<SpineRes>): void {
    const url = setup.remoteUtil.getSpinePng(key);
    let texture: TextureRes | undefined;
    let atlas: string | undefined;
    let buffer: Uint8Array | undefined;
    const wait = new Wait(() => {
      done(() => (texture && atlas !== undefined && buffer ? new SpineRes(key, texture, buffer, atlas) : null));
      // Held while the other files were on their way.
      texture?.dec();
    }, `skeleton ${key}`);
    wait.WaitFor(['PNG', 'ATLAS', 'SKEL']);
    const onTexture = (): void => {
      texture = textureMgr.getTex(url);
      wait.Ready('PNG');
    };
    textureMgr.loadRes(url, onTexture, () => wait.Ready('PNG'));
    assetMgr.loadRemote<string>(setup.remoteUtil.getSpineAtlas(key), (_, text) => {
      atlas = text;
      wait.Ready('ATLAS');
    });
    assetMgr.loadRemote<Uint8Array>(setup.remoteUtil.getSpineSkel(key), (_, bytes) => {
      buffer = bytes;
      wait.Ready('SKEL');
    });
  }
}

export const spineMgr = new SpineMgr();
