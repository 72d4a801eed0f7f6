import { type Atlas, cutFrames, type PropertyList } from '../../engine';
import { Wait } from '../core/Wait';
import { setup } from '../setup';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Loaded } from './BaseTickMgr';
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
    this.texRes.dec();
  }
}

/** Clips: pictures that are shown one after another. */
class McMgr extends BaseTickMgr<McRes> {
  loadMc(key: string, done: Loaded): void {
    this.load(key, done);
  }

  protected override fetch(key: string, done: Fetched<McRes>): void {
    const url = setup.remoteUtil.getMcPng(key);
    let texture: TextureRes | undefined;
    let description: PropertyList | undefined;
    const wait = new Wait(() => {
      done(() => (texture && description ? new McRes(key, texture, description) : null));
      // Held while the description was on its way.
      texture?.dec();
    }, `clip ${key}`);
    wait.WaitFor(['PNG', 'PLIST']);
    const onTexture = (): void => {
      texture = textureMgr.getTex(url);
      wait.Ready('PNG');
    };
    textureMgr.loadRes(url, onTexture, () => wait.Ready('PNG'));
    assetMgr.loadRemote<PropertyList>(setup.remoteUtil.getMcPlist(key), (_, asset) => {
      description = asset;
      wait.Ready('PLIST');
    });
  }
}

export const mcMgr = new McMgr();
