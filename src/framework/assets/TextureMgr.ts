import { releaseRemote, SpriteFrame, type Texture } from '../../engine';
import { assetMgr } from './AssetsMgr';
import { BaseRes } from './BaseRes';
import { BaseTickMgr, type Fetched, type Waiting } from './BaseTickMgr';
import { game_bundle } from './GameBundle';

const ADDRESS = /^(https?:\/)?\//;

export class TextureRes extends BaseRes {
  /** The whole texture as a picture. */
  readonly sf: SpriteFrame;

  constructor(
    url: string,
    readonly tex: Texture,
  ) {
    super(url);
    this.sf = new SpriteFrame(tex);
  }

  protected override release(): void {
    if (ADDRESS.test(this.url)) releaseRemote(this.tex);
    else game_bundle.release(`textures/${this.url}`, 'texture');
  }
}

/** Pictures, by their address or by their path in the game bundle. */
class TextureMgr extends BaseTickMgr<TextureRes> {
  /** Bytes that all pictures take on the graphics card. */
  get bytes(): number {
    return [...this.resCache.values()].reduce((sum, { tex }) => sum + tex.source.pixelWidth * tex.source.pixelHeight * 4, 0);
  }

  loadRes(url: string, ...waiting: Waiting): void {
    this.load(url, (finish) => this.#loadTexture(url, finish), ...waiting);
  }

  /** Returns the entry, and adds a reference. */
  getTex(url: string): TextureRes | undefined {
    return this.getRes(url);
  }

  #loadTexture(url: string, done: Fetched<TextureRes>): void {
    const finish = (tex: Texture | null | undefined): void => done(() => (tex ? new TextureRes(url, tex) : null));
    if (ADDRESS.test(url)) assetMgr.loadRemote<Texture>(url, (_, tex) => finish(tex));
    else game_bundle.load(`textures/${url}`, 'texture', finish, () => finish(null));
  }
}

export const textureMgr = new TextureMgr();
