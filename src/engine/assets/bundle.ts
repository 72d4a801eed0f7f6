import { guard } from '../core/guard';
import type { Texture } from '../core/pixi';
import type { Atlas } from '../draw/Atlas';
import { Material } from '../draw/Material';
import { SpriteFrame } from '../draw/SpriteFrame';
import type { ParticleLook } from '../particles/ParticleLook';
import { hasPrefab } from '../scene/prefabs';
import { distrust } from './files';
import { cutFrames } from './frames';
import { type Loaded, loadRemote, type RemoteAsset, releaseRemote } from './loadRemote';
import type { PropertyList } from './propertyList';

export interface AssetTypes {
  /** The path, for `instantiate`. */
  prefab: string;
  texture: Texture;
  spriteFrame: SpriteFrame;
  atlas: Atlas;
  /** The file, for `registerFont`. */
  font: Uint8Array;
  material: Material;
  particles: ParticleLook;
  text: string;
  json: object;
}

export type AssetType = keyof AssetTypes;

/** File extension of each asset type. Prefabs are code without a file; so are materials, but folders may list them. */
const extensions: Record<Exclude<AssetType, 'prefab'>, string> = {
  texture: 'png',
  spriteFrame: 'png',
  atlas: 'plist',
  font: 'woff2',
  material: 'mtl',
  particles: 'json',
  text: 'txt',
  json: 'json',
};

/** The game's own assets under one address, loaded by path and type. */
class Bundle {
  readonly #assets = new Map<string, unknown>();

  constructor(
    readonly address: string,
    readonly version = '',
  ) {}

  /** Runs `done` within the call for cached assets, later for others. */
  load<T extends AssetType>(path: string, type: T, done: Loaded<AssetTypes[T]>): void {
    const key = `${type}:${trim(path)}`;
    const asset = this.#assets.get(key);
    if (asset !== undefined) {
      guard(() => done(null, asset as AssetTypes[T]));
      return;
    }
    this.#fetch(trim(path), type, (error, found) => {
      if (error) {
        done(error, undefined);
        return;
      }
      // Texts and fonts are read once. If one turns out to be broken, the next attempt must get a new file from the server.
      if (type === 'text' || type === 'font') distrust(this.#addressOf(trim(path), extensions[type as 'text' | 'font']));
      else this.#assets.set(key, found);
      done(null, found as AssetTypes[T]);
    });
  }

  /** Every asset of a type below a folder, as listed by the content build. */
  loadDir<T extends Exclude<AssetType, 'prefab'>>(folder: string, type: T, done: Loaded<AssetTypes[T][]>): void {
    this.load('index', 'json', (error, files) => {
      if (error) {
        done(error, undefined);
        return;
      }
      const ending = `.${extensions[type]}`;
      const paths = (files as string[]).filter((file) => file.startsWith(`${trim(folder)}/`) && file.endsWith(ending));
      const assets = paths.map(
        (path) =>
          new Promise<AssetTypes[T]>((resolve, reject) =>
            this.load(path.slice(0, -ending.length), type, (failed, asset) => (failed ? reject(failed) : resolve(asset))),
          ),
      );
      Promise.all(assets).then(
        (list) => done(null, list),
        (reason) => done(reason as Error, undefined),
      );
    });
  }

  /** Frees an asset; without a type every asset of that path. */
  release(path: string, type?: AssetType): void {
    for (const [key, asset] of [...this.#assets]) {
      const [kind, place] = key.split(':');
      if (place !== trim(path) || (type && kind !== type)) continue;
      this.#assets.delete(key);
      if (asset instanceof SpriteFrame) releaseRemote(asset.texture);
      else if (kind === 'atlas') releaseRemote((asset as Atlas).getTexture());
      else releaseRemote(asset as RemoteAsset);
    }
  }

  #addressOf(path: string, extension: string): string {
    return `${this.address}/${path}.${extension}${this.version && `?v=${this.version}`}`;
  }

  #fetch(path: string, type: AssetType, done: Loaded<unknown>): void {
    const file = <T extends RemoteAsset>(extension: string, loaded: Loaded<T>, at = path): void =>
      loadRemote(this.#addressOf(at, extension), loaded);
    const name = path.slice(path.lastIndexOf('/') + 1);
    if (type === 'prefab') {
      if (hasPrefab(path)) done(null, path);
      else done(new Error(`no prefab is registered as "${path}"`), undefined);
    } else if (type === 'material') done(null, new Material(name));
    else if (type === 'spriteFrame')
      file<Texture>('png', (error, texture) => (error ? done(error, undefined) : done(null, new SpriteFrame(texture))));
    else if (type === 'atlas')
      file<Texture>('png', (error, texture) => {
        if (error) done(error, undefined);
        else file<PropertyList>('plist', (failed, list) => (failed ? done(failed, undefined) : done(null, cutFrames(texture, list))));
      });
    else if (type === 'particles')
      file<ParticleLook>('json', (error, look) => {
        if (error) done(error, undefined);
        else
          file<Texture>(
            'png',
            (failed, texture) => (failed ? done(failed, undefined) : done(null, { ...look, texture })),
            path.slice(0, -name.length) + look.picture,
          );
      });
    else file(extensions[type], done);
  }
}

const trim = (path: string): string => path.replace(/^\/+/, '');
const bundles = new Map<string, Bundle>();

/** The bundle of that name. Plain names all mean the game's own bundle; a name with a slash is an address. */
export function bundle(name: string, version?: string): Bundle {
  const address = name.includes('/') ? name.replace(/\/+$/, '') : '/bundle';
  const found = bundles.get(address) ?? new Bundle(address, version);
  bundles.set(address, found);
  return found;
}

export type { Bundle };
