import { distrust, type RemoteAsset } from '../../engine';
import { Wait } from '../core/Wait';
import { assetMgr } from './AssetsMgr';
import type { Fetched } from './BaseTickMgr';
import { type TextureRes, textureMgr } from './TextureMgr';

/**
 * Loads a picture together with the files that describe it. `make` runs once all of them are loaded, and takes its
 * own reference to the texture.
 */
export function fetchPicture<Files extends Record<string, RemoteAsset>, R>(
  picture: string,
  addresses: Readonly<Record<keyof Files & string, string>>,
  done: Fetched<R>,
  make: (texture: TextureRes, files: Files) => R,
): void {
  const names = Object.keys(addresses) as (keyof Files & string)[];
  const files: Partial<Files> = {};
  let texture: TextureRes | undefined;
  const wait = new Wait(() => {
    const isComplete = names.every((name) => files[name] !== undefined);
    done(() => {
      if (!texture || !isComplete) return null;
      try {
        return make(texture, files as Files);
      } catch (error) {
        for (const name of names) distrust(addresses[name]);
        throw error;
      }
    });
    // This reference was held while the files were loading.
    texture?.dec();
  }, picture);
  wait.WaitFor(['PNG', names]);
  const onPicture = (): void => {
    texture = textureMgr.getTex(picture);
    wait.Ready('PNG');
  };
  textureMgr.loadRes(picture, onPicture, onPicture);
  for (const name of names) {
    assetMgr.loadRemote<Files[typeof name]>(addresses[name], (_, file) => {
      files[name] = file;
      wait.Ready(name);
    });
  }
}
