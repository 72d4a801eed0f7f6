import { UI_TransitionView } from '../../../auto/Tran/UI_TransitionView';
import { Global } from '../../../boot/Global';
import { insist } from '../../../boot/trouble';
import { loadScene, preloadScene } from '../../../engine';
import { bindUI, EmptyFunc, fm, LayerType, pkgMgr, show, uiMgr } from '../../../framework';
import { E_StorageKey } from '../../shared/E_Common';
import { E_GameCtrl } from '../../shared/E_Game';
import { BATTLE_DIALOGS, GameStart } from '../../shared/GameStart';
import { closeClouds, openClouds } from '../clouds';
import { isReady, loadScreens } from '../prepareBattle';

declare module '../../../framework' {
  interface Screens {
    UI_TransitionView: UITransitionView;
  }
}

/** Bytes of pictures that may stay when a battle begins, which needs as much again. */
const BATTLE_ROOM = 60_000_000;

/** Loads with retries. The player can give up and return home. */
const fetchAll = (what: string, start: (done: () => void, failed: () => void) => void): Promise<void> =>
  insist(what, () => new Promise(start), true);

/** The curtain of clouds between home page and battle. It stays open while the scene below it changes. */
@bindUI()
export class UITransitionView extends UI_TransitionView {
  override trayName = LayerType.trans;

  override onCreate(): void {
    void this.#pass();
  }

  async #pass(): Promise<void> {
    const { GameCtrl } = fm;
    const canBegin = await isReady(this.#prepare());
    // If the session has ended meanwhile, the login page is open.
    const inSession = GameCtrl === fm.GameCtrl;
    if (inSession && canBegin) {
      this.enterGame();
      return;
    }
    if (inSession) GameStart.FightEnd();
    else if (pkgMgr.hasRes(BATTLE_DIALOGS)) pkgMgr.remove(BATTLE_DIALOGS);
    this.#open();
  }

  async #prepare(): Promise<void> {
    const { GameCtrl, sdkCtrl } = fm;
    const { scenery } = GameCtrl;
    const scene = fetchAll('战斗场景', (done, failed) => preloadScene('game', done, failed));
    scene.catch(EmptyFunc);
    await closeClouds(this);
    if (GameCtrl !== fm.GameCtrl) throw new Error('the session has ended');
    uiMgr.init();
    pkgMgr.makeRoom(BATTLE_ROOM);
    await loadScreens(BATTLE_DIALOGS);
    const isFirst = this.isFirstInto();
    // On a new device, the package was preloaded as for a new player, whose first battle starts with as few downloads as possible.
    if (!isFirst) await insist('战斗界面', () => pkgMgr.loadLatePages(), true);
    else {
      sdkCtrl.setStorageNumber(E_StorageKey.PassLevelSpeedNormal, 1);
      sdkCtrl.setStorage(E_StorageKey.GameGuideIds, '');
    }
    scenery.checkBgNameArr(isFirst);
    if (GameCtrl.mode.isEndless) await fetchAll('无尽区域', (done, failed) => GameCtrl.endless.prepare(done, failed));
    await scenery.load(isFirst);
    scenery.recordUserInfo();
    await scene;
  }

  /** True for a new player who was never in a battle. */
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
