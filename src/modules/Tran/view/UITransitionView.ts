import { UI_TransitionView } from '../../../auto/Tran/UI_TransitionView';
import { Global } from '../../../boot/Global';
import { insist } from '../../../boot/trouble';
import { loadScene, preloadScene } from '../../../engine';
import { bindUI, fm, LayerType, pkgMgr, show, uiMgr } from '../../../framework';
import { E_StorageKey } from '../../shared/E_Common';
import { E_GameCtrl, T_GameMode } from '../../shared/E_Game';
import { closeClouds, openClouds } from '../clouds';

declare module '../../../framework' {
  interface Screens {
    UI_TransitionView: UITransitionView;
  }
}

/** The curtain between home and battle. It survives the change of the scene below it. */
@bindUI()
export class UITransitionView extends UI_TransitionView {
  override trayName = LayerType.trans;

  override onCreate(): void {
    void this.#pass();
  }

  async #pass(): Promise<void> {
    const { GameCtrl } = fm;
    const scene = insist('战斗场景', () => new Promise<void>((done, failed) => preloadScene('game', done, failed)));
    await closeClouds(this);
    uiMgr.init();
    await insist('战斗界面', () => new Promise<void>((done, failed) => pkgMgr.loadPkg('GameDlgs', (bad) => (bad ? failed() : done()))));
    await this.#dress();
    GameCtrl.scenery.recordUserInfo();
    await scene;
    // The session may have ended meanwhile: then the login page lies below.
    if (GameCtrl === fm.GameCtrl) this.enterGame();
    else this.#open();
  }

  async #dress(): Promise<void> {
    const { GameCtrl, sdkCtrl } = fm;
    const isFirst = this.isFirstInto();
    if (isFirst) {
      sdkCtrl.setStorageNumber(E_StorageKey.PassLevelSpeedNormal, 1);
      sdkCtrl.setStorage(E_StorageKey.GameGuideIds, '');
    }
    GameCtrl.scenery.checkBgNameArr(isFirst);
    if (GameCtrl.GAME_MODE === T_GameMode.Endless)
      await insist('无尽区域', () => new Promise<void>((done, failed) => GameCtrl.endless.prepare(done, failed)));
    await GameCtrl.scenery.load(isFirst);
  }

  /** The player has never been in a battle. */
  isFirstInto(): boolean {
    return fm.userCtrl.isNew === 1 && !Global.config.SKIP_GUIDE_FIGHT;
  }

  enterGame(): void {
    loadScene('game', () => {
      show('UI_MsgView');
      show('UI_Guide');
      this.#open(() => fm.GameCtrl.emit(E_GameCtrl.TransitionEnd));
    });
  }

  #open(opened?: () => void): void {
    openClouds(this, () => {
      this.close();
      opened?.();
    });
  }
}
