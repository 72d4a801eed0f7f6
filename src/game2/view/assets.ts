import type { SpriteFrame } from '../../engine';
import { Cfg, mcMgr, spineMgr } from '../../framework';
import { heroFigure } from '../../modules/shared/figureOf';

const GROUND = 'bgImg/2';
const SIGNS = 'game2/hp';
/** Rows of Effect that the skills use. */
const SKILLS = [6, 10, 14, 19, 34, 48];
const SKELETON = 1;

type Store = typeof mcMgr | typeof spineMgr;

const held: [store: Store, key: string][] = [];

/** All clips and skeletons of a run. They are loaded before it and held until its end, so that nothing appears late. */
export const assets = {
  async load(hero: number): Promise<void> {
    const clips = new Set([GROUND, SIGNS]);
    const skeletons = new Set([heroFigure(hero)]);
    const addEffect = (id: number): void => {
      const { Type = 0, Path = '' } = Cfg.get('Effect', id, true) ?? {};
      if (Path) (Type === SKELETON ? skeletons : clips).add(Path);
    };
    for (const id of SKILLS) addEffect(id);
    for (const { MonsterId } of Cfg.allArr('Game2Wave')) {
      const look = Cfg.get('Pokedex', MonsterId);
      if (look) for (const id of [look.Prefab, look.IdleAnim, look.HurtAnim, look.DieAnim]) addEffect(id);
    }
    assets.release();
    await Promise.all([
      ...[...clips].map((key) => hold(mcMgr, key, (done, failed) => mcMgr.loadMc(key, done, failed))),
      ...[...skeletons].map((key) => hold(spineMgr, key, (done, failed) => spineMgr.loadSpine(key, done, failed))),
    ]);
  },

  release(): void {
    for (const [store, key] of held.splice(0)) store.remove(key);
  },

  grounds: (): SpriteFrame[] => framesOf(GROUND),

  sign: (name: string): SpriteFrame | null => framesOf(SIGNS).find((frame) => frame.name === `${name}.png`) ?? null,
};

const hold = (store: Store, key: string, load: (done: () => void, failed: () => void) => void): Promise<void> =>
  new Promise((resolve, reject) => {
    const keep = (): void => {
      store.getRes(key);
      held.push([store, key]);
      resolve();
    };
    load(keep, () => reject(new Error(`"${key}" could not be loaded`)));
  });

/** Frames of a clip that `load` has loaded. The reference that `getRes` takes is given back at once. */
function framesOf(clip: string): SpriteFrame[] {
  const frames = mcMgr.getRes(clip)?.atlas.getSpriteFrames() ?? [];
  mcMgr.remove(clip);
  return frames;
}
