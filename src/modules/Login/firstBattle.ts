import { preloadScene } from '../../engine';
import { EmptyFunc, mcMgr, pkgMgr, spineMgr } from '../../framework';
import { heroFigure } from '../shared/figureOf';

const PACKAGES = ['Tran', 'GameDlgs', 'Guide'];
const GROUND = 'bgImg/1';
const HERO = 300;

/** Preloads the first battle of a new player while the agreements are shown. The battle itself requests the files again. */
export function prepareFirstBattle(): void {
  for (const name of PACKAGES) pkgMgr.loadPkg(name, (failed) => failed || pkgMgr.remove(name));
  preloadScene('game');
  mcMgr.loadMc(GROUND, EmptyFunc);
  spineMgr.loadSpine(heroFigure(HERO), EmptyFunc);
}
