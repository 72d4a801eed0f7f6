import { preloadScene } from '../../engine';
import { Cfg, EmptyFunc, mcMgr, pkgMgr, spineMgr } from '../../framework';

const PACKAGES = ['Tran', 'GameDlgs', 'Guide'];
const GROUND = 'bgImg/1';
const HERO = 300;

/** Fetches what a newcomer's first battle begins with, while he still reads. Nothing is held: the battle itself asks again. */
export function prepareFirstBattle(): void {
  for (const name of PACKAGES) pkgMgr.loadPkg(name, (failed) => failed || pkgMgr.remove(name));
  preloadScene('game');
  mcMgr.loadMc(GROUND, EmptyFunc);
  spineMgr.loadSpine(Cfg.get('HeroBase', HERO)?.Spine ?? '', EmptyFunc);
}
