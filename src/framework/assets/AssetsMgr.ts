import { bundle, type Loaded, loadRemote, type RemoteAsset } from '../../engine';
import { BaseSingleton } from '../core/BaseSingleton';
import { caches } from './BaseTickMgr';
import { game_bundle } from './GameBundle';

/** Loads files for the framework, and clears its caches. */
class AssetsMgr extends BaseSingleton {
  /** Sets the copy of the game's bundle that comes with the app. */
  loadLocalGameBundle(end: () => void): void {
    game_bundle.local_bundle = bundle('local_game_bundle');
    end();
  }

  /** Sets a second copy of the bundle, for assets that the first one lacks. */
  loadGameBundle(url: string, version: string, end: () => void): void {
    game_bundle.bundle = bundle(url, version);
    end();
  }

  /** Loads one remote file. Its extension decides the type of the result. */
  loadRemote<T extends RemoteAsset>(url: string, done: Loaded<T>): void {
    loadRemote(url, done);
  }

  /** Frees entries that have been unused for a while, in every cache. Call it every ten seconds. */
  onTickClearPkg(): void {
    const now = performance.now();
    for (const cache of caches) cache.onTickClearPkg(now);
  }
}

export const assetMgr = AssetsMgr.inst();
