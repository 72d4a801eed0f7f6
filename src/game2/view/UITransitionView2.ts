import { UI_TransitionView2 } from '../../auto/Tran/UI_TransitionView2';
import { insist } from '../../boot/trouble';
import { loadScene } from '../../engine';
import { bindUI, fm, LayerType, pkgMgr, uiMgr } from '../../framework';
import { closeClouds, openClouds } from '../../modules/Tran/clouds';
import { HERO_ROW } from '../control/Game2Const';
import { assets } from './assets';

declare module '../../framework' {
  interface Screens {
    UI_TransitionView2: UITransitionView2;
  }
}

/** The curtain before the second way to fight. */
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
    await insist('战斗素材', () => assets.load(HERO_ROW));
    await insist('战斗界面', () => new Promise<void>((done, failed) => pkgMgr.loadPkg('Game2', (bad) => (bad ? failed() : done()))));
    // The session may have ended meanwhile: then the login page lies below.
    if (battle === fm.game2SenarioCtrl) {
      battle.onBeforeGameStart();
      await new Promise<void>((done) => loadScene('game2', done));
      // The battle's screen was asked for before it, so that it is there, too.
      await uiMgr.show('UI_MsgView');
    }
    pkgMgr.remove('Game2');
    openClouds(this, () => this.close());
  }
}
