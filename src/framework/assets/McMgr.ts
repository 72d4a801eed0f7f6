import { type Atlas, cutFrames, type PropertyList } from '../../engine';
import { setup } from '../setup';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Waiting } from './BaseTickMgr';
import { fetchPicture } from './fetchPicture';
import { type TextureRes, textureMgr } from './TextureMgr';

export class McRes extends BaseRes {
  /** The frames, in the order in which they are shown. */
  readonly atlas: Atlas;

  constructor(
    url: string,
    readonly texRes: TextureRes,
    description: PropertyList,
  ) {
    super(url);
    this.atlas = cutFrames(texRes.tex, description);
    texRes.inc();
  }

  protected override release(): void {
    textureMgr.remove(this.texRes.url);
  }
}

/** Clips: pictures that are shown one after another. */
class McMgr extends BaseTickMgr<McRes> {
  loadMc(key: string, ...waiting: Waiting): void {
    const { remoteUtil } = setup;
    const start = (finish: Fetched<McRes>): void =>
      fetchPicture<{ PLIST: PropertyList }, McRes>(
        remoteUtil.getMcPng(key),
        { PLIST: remoteUtil.getMcPlist(key) },
        finish,
        (texture, { PLIST }) => new McRes(key, texture, PLIST),
      );
    this.load(key, start, ...waiting);
  }

  getPngUrl(key: string): string {
    return `${key}.png`;
  }

  getAtlasUrl(key: string): string {
    return `${key}.plist`;
  }
}

export const mcMgr = new McMgr();
