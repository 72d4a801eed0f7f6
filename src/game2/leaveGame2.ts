import { loadScene } from '../engine';
import { fm, soundMgr, uiMgr } from '../framework';

/** Home again. */
export function leaveGame2(): void {
  fm.game2SenarioCtrl.onGameEnd();
  soundMgr.stopMusic();
  uiMgr.init();
  loadScene('MainScene');
}
