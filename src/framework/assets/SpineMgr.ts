import { SkeletonData, type SkeletonFile } from '../../engine';
import { setup } from '../setup';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Waiting } from './BaseTickMgr';
import { fetchPicture } from './fetchPicture';
import { type TextureRes, textureMgr } from './TextureMgr';

type Skeleton = Uint8Array | SkeletonFile;

export class SpineRes extends BaseRes {
  /** True if the texture's colours are already multiplied by their alpha. */
  readonly pma: boolean;
  #data: SkeletonData | null;

  constructor(
    url: string,
    readonly tex: TextureRes,
    skeleton: Skeleton,
    atlas: string,
  ) {
    super(url);
    this.pma = url.includes('pma_');
    this.#data = new SkeletonData(skeleton, atlas, tex.tex);
    tex.inc();
  }

  /** Shared by everything that shows the skeleton; null once the entry has been freed. */
  getSkelData(): SkeletonData | null {
    return this.#data;
  }

  protected override release(): void {
    this.#data = null;
    textureMgr.remove(this.tex.url);
  }
}

/** Skeletons by key, such as "pma_hero/Alice". */
class SpineMgr extends BaseTickMgr<SpineRes> {
  loadSpine(key: string, ...waiting: Waiting): void {
    this.#loadForm(key, false, ...waiting);
  }

  /** Like `loadSpine`, but from a JSON file. */
  loadSpine2(key: string, ...waiting: Waiting): void {
    this.#loadForm(key, true, ...waiting);
  }

  /** Returns the entry, and adds a reference. */
  getSpine(key: string): SpineRes | undefined {
    return this.getRes(key);
  }

  #loadForm(key: string, isJson: boolean, ...waiting: Waiting): void {
    const { remoteUtil } = setup;
    const start = (finish: Fetched<SpineRes>): void =>
      fetchPicture<{ ATLAS: string; SKEL: Skeleton }, SpineRes>(
        remoteUtil.getSpinePng(key),
        { ATLAS: remoteUtil.getSpineAtlas(key), SKEL: isJson ? remoteUtil.getSpineJson(key) : remoteUtil.getSpineSkel(key) },
        finish,
        (texture, { ATLAS, SKEL }) => new SpineRes(key, texture, SKEL, ATLAS),
      );
    this.load(key, start, ...waiting);
  }
}

export const spineMgr = new SpineMgr();
