import { bundle, type Loaded, loadRemote, type RemoteAsset, wallTime } from '../../engine';
import { BaseSingleton } from '../core/BaseSingleton';
import { caches } from './BaseTickMgr';
import { game_bundle } from './GameBundle';

/** The door through which the framework fetches files. */
class AssetsMgr extends BaseSingleton {
  /** The copy of the game's bundle that comes with the app. */
  loadLocalGameBundle(end: () => void): void {
    game_bundle.local_bundle = bundle('local_game_bundle');
    end();
  }

  /** A second copy, asked for what the first one does not have. */
  loadGameBundle(url: string, version: string, end: () => void): void {
    game_bundle.bundle = bundle(url, version);
    end();
  }

  /** One remote file; its extension decides what it gives. */
  loadRemote<T extends RemoteAsset>(url: string, done: Loaded<T>): void {
    loadRemote(url, done);
  }

  /** Frees what has gone unused for a while, in every cache. To be called every ten seconds. */
  onTickClearPkg(): void {
    const now = wallTime();
    for (const cache of caches) cache.onTickClearPkg(now);
  }
}

export const assetMgr = AssetsMgr.inst();
