import { type AssetType, type AssetTypes, type Bundle, bundle } from '../../engine';

/** The game's own assets: from the copy inside the app, else from the remote one. */
class GameBundle {
  readonly name = 'game_bundle';
  local_bundle: Bundle = bundle('local_game_bundle');
  bundle: Bundle | null = null;

  /** Calls back with the asset and its path. After a failure only `failed` hears of it. */
  load<T extends AssetType>(path: string, type: T, done: (asset: AssetTypes[T], path: string) => void, failed?: () => void): void {
    const fail = (error: Error): void => {
      console.warn(`!!! ${this.name}, 加载[${path}]失败!`, error);
      failed?.();
    };
    this.local_bundle.load(path, type, (error, asset) => {
      if (!error) done(asset, path);
      else if (!this.bundle) fail(error);
      else this.bundle.load(path, type, (worse, other) => (worse ? fail(worse) : done(other, path)));
    });
  }

  /** Without a type every asset of that path. */
  release(path: string, type?: AssetType): void {
    this.bundle?.release(path, type);
    this.local_bundle.release(path, type);
  }
}

export const game_bundle = new GameBundle();
