import { UI_TransitionView2 } from '../../auto/Tran/UI_TransitionView2';
import { insist } from '../../boot/trouble';
import { loadScene } from '../../engine';
import { bindUI, fm, LayerType, pkgMgr, uiMgr } from '../../framework';
import { closeClouds, openClouds } from '../../modules/Tran/clouds';
import { isReady, loadScreens } from '../../modules/Tran/prepareBattle';
import { HERO_ROW } from '../control/Game2Const';
import { leaveGame2 } from '../leaveGame2';
import { assets } from './assets';

declare module '../../framework' {
  interface Screens {
    UI_TransitionView2: UITransitionView2;
  }
}

/** The transition into the second battle mode. */
@bindUI()
export class UITransitionView2 extends UI_TransitionView2 {
  override trayName = LayerType.trans;

  override onCreate(): void {
    void this.#pass();
  }

  async #pass(): Promise<void> {
    const battle = fm.game2SenarioCtrl;
    await closeClouds(this);
    uiMgr.init();
    const canBegin = await isReady(this.#prepare());
    // The session may have ended meanwhile. Then the login page lies below the clouds.
    if (battle === fm.game2SenarioCtrl) {
      if (canBegin) await this.#enter();
      else {
        assets.release();
        leaveGame2();
      }
    }
    openClouds(this, () => this.close());
  }

  /** Loads what the battle needs. After a failure the player may retry or give up, which throws. */
  async #prepare(): Promise<void> {
    await insist('战斗素材', () => assets.load(HERO_ROW), true);
    await loadScreens('Game2');
  }

  async #enter(): Promise<void> {
    fm.game2SenarioCtrl.onBeforeGameStart();
    await new Promise<void>((done) => loadScene('game2', done));
    // Screens open in the order requested: when this one is open, the battle's screen is, too.
    await uiMgr.show('UI_MsgView');
    pkgMgr.remove('Game2');
  }
}
