import type { Material, SpriteFrame, Texture } from '../engine';

/** Things that are fetched once and shared; whoever shows one holds a reference. */
export interface SharedStore<T> {
  /** Calls back once the thing is there, within the call when it is already; `failed` when it cannot be had. */
  load(key: string, done: () => void, failed: () => void): void;
  /** Takes a reference. */
  get(key: string): T | null;
  /** Gives a reference back. */
  remove(key: string): void;
}

/** Where loaders get what no package holds. */
export interface LoaderSource {
  textures: SharedStore<Texture>;
  /** Frames of a clip, in order. */
  clips: SharedStore<readonly SpriteFrame[]>;
  materials: SharedStore<Material>;
}
