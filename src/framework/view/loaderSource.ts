import { KitLoader, type SharedStore } from '../../uikit';
import type { BaseRes } from '../assets/BaseRes';
import { matMgr } from '../assets/MatMgr';
import { mcMgr } from '../assets/McMgr';
import { textureMgr } from '../assets/TextureMgr';

interface Cache<R extends BaseRes> {
  getRes(key: string): R | undefined;
  remove(key: string): void;
}

const store = <R extends BaseRes, T>(cache: Cache<R>, load: SharedStore<T>['load'], read: (res: R) => T): SharedStore<T> => ({
  load,
  get: (key) => {
    const res = cache.getRes(key);
    return res ? read(res) : null;
  },
  remove: (key) => cache.remove(key),
});

// Loaders take assets that are in no package from the caches.
KitLoader.source = {
  textures: store(
    textureMgr,
    (...request) => textureMgr.loadRes(...request),
    (res) => res.tex,
  ),
  clips: store(
    mcMgr,
    (...request) => mcMgr.loadMc(...request),
    (res) => res.atlas.getSpriteFrames(),
  ),
  materials: store(
    matMgr,
    (...request) => matMgr.loadMat(...request),
    (res) => res.mat,
  ),
};
