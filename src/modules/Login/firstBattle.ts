import { preloadScene } from '../../engine';
import { Cfg, EmptyFunc, mcMgr, pkgMgr, spineMgr } from '../../framework';

const PACKAGES = ['Tran', 'GameDlgs', 'Guide'];
const GROUND = 'bgImg/1';
const HERO = 300;

/** Preloads the first battle of a new player while the agreements are shown. The battle itself requests the files again. */
export function prepareFirstBattle(): void {
  for (const name of PACKAGES) pkgMgr.loadPkg(name, (failed) => failed || pkgMgr.remove(name));
  preloadScene('game');
  mcMgr.loadMc(GROUND, EmptyFunc);
  spineMgr.loadSpine(Cfg.get('HeroBase', HERO)?.Spine ?? '', EmptyFunc);
}
