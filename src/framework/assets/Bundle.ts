import { type AssetType, type AssetTypes, bundle, type Bundle as Place } from '../../engine';
import { BaseSingleton } from '../core/BaseSingleton';

/** Types of assets that are files. */
export type FileType = Exclude<AssetType, 'prefab'>;

/** Loads assets from the copy inside the app, or else from a remote one. */
export class Bundle extends BaseSingleton {
  readonly name: string = 'bundle';
  local_bundle: Place = bundle('local_game_bundle');
  bundle: Place | null = null;

  /** `done` gets the asset and its path. After a failure only `failed` runs. */
  load<T extends AssetType>(url: string, type: T, done: (asset: AssetTypes[T], url: string) => void, failed?: () => void): void {
    const remote = this.bundle;
    const fail = (error: Error): void => {
      console.warn(`!!! ${this.name}, ${remote ? '' : 'local '}加载[${url}]失败!`, error);
      failed?.();
    };
    const tryRemote = (): void => this.loadAnyBuBundle(remote as Place, url, type, done, fail);
    this.loadAnyBuBundle(this.local_bundle, url, type, done, remote ? tryRemote : fail);
  }

  /** `done` gets every asset of a type below a folder; an empty list if there are none. */
  loadDir<T extends FileType>(url: string, type: T, done: (assets: AssetTypes[T][]) => void): void {
    const remote = this.bundle;
    const tryRemote = (): void => this.loadDirByBundle(remote as Place, url, type, done, done);
    this.loadDirByBundle(this.local_bundle, url, type, done, remote ? tryRemote : done);
  }

  /** Releases an asset; without a type, every asset of that path. */
  release(url: string, type?: AssetType): void {
    this.bundle?.release(url, type);
    this.local_bundle.release(url, type);
  }

  protected loadAnyBuBundle<T extends AssetType>(
    place: Place,
    url: string,
    type: T,
    done: (asset: AssetTypes[T], url: string) => void,
    failed: (error: Error) => void,
  ): void {
    place.load(url, type, (error, asset) => (error ? failed(error) : done(asset, url)));
  }

  protected loadDirByBundle<T extends FileType>(
    place: Place,
    url: string,
    type: T,
    done: (assets: AssetTypes[T][]) => void,
    failed: (none: []) => void,
  ): void {
    place.loadDir(url, type, (error, assets) => (error || !assets.length ? failed([]) : done(assets)));
  }
}
