import { loadScene } from '../engine';
import { fm, soundMgr, uiMgr } from '../framework';

/** Ends the run and returns to the main scene. */
export function leaveGame2(): void {
  fm.game2SenarioCtrl.onGameEnd();
  soundMgr.stopMusic();
  uiMgr.init();
  loadScene('MainScene');
}
