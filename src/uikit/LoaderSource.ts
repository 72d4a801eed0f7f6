import type { Material, SpriteFrame, Texture } from '../engine';

/** Assets that are loaded once and shared. Every user holds a reference. */
export interface SharedStore<T> {
  /**
   * Runs `done` when the asset is loaded, within the call if it is loaded already, or `failed` if it cannot be loaded. A
   * failed load is repeated as long as `isWanted` returns true.
   */
  load(key: string, done: () => void, failed: () => void, isWanted?: () => boolean): void;
  /** Returns the asset, and adds a reference. */
  get(key: string): T | null;
  /** Releases a reference. */
  remove(key: string): void;
}

/** Source of assets that are in no package. */
export interface LoaderSource {
  textures: SharedStore<Texture>;
  /** Frames of a clip, in order. */
  clips: SharedStore<readonly SpriteFrame[]>;
  materials: SharedStore<Material>;
}
