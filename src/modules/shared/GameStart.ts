import { E_GlobalConfigKey } from '../../../content/vocabulary';
import { Global } from '../../boot/Global';
import { trouble } from '../../boot/trouble';
import { currentScene, loadScene } from '../../engine';
import { BaseRed, facade, fm, pkgMgr, show, soundMgr, uiMgr } from '../../framework';
import { Server, type Status, StatusCode } from '../../network';
import { E_PetRedKey } from '../Pet/E_PetRedKey';
import { T_GameMode } from './E_Game';
import { E_GameRedKey } from './E_GameRedKey';
import { settings } from './settings';
import { E_ReturnUIType } from './UICtrl';

/** Into battles and out of them, and back to the login page. */
export const GameStart = {
  /** The player comes back from the game: the login page waits for a tap. */
  relogin: false,

  /** Ends the session and opens the login page. */
  ReLogin(): void {
    GameStart.relogin = true;
    soundMgr.stopMusic();
    facade.reset();
    uiMgr.init();
    GameStart.resetRed();
    fm.sdkCtrl.setChannel(Global.channel);
    // The link to the game server is of no use for a new login.
    Server.isConnect = false;
    if (currentScene()?.name === 'MainScene') GameStart.openLogin();
    else loadScene('MainScene');
  },

  openLogin(): void {
    show('UI_MsgView');
    show('UI_LoginPage');
  },

  /** Grows the tree of red dots anew. */
  resetRed(): void {
    BaseRed.reset();
    BaseRed.root.add(E_GameRedKey.All);
    // Shown on the pages of pets only: they do not light the menu.
    BaseRed.root.add(E_PetRedKey.Pet_Switch);
  },

  /**
   * Into a battle. `shown` runs when the curtain closes, `failed` when there will be no battle; by then the player
   * knows why.
   */
  FightStart(mode = T_GameMode.Normal, shown?: () => void, failed: (status: Status) => void = () => {}): void {
    const { uiCtrl } = fm;
    if (GameStart.judgeCoreLen()) {
      uiCtrl.returnUI = E_ReturnUIType.None;
      show('UI_ConfirmDlg', { txt: '宠物上阵数量不足！,请前往配置', okCb: () => show('UI_CoreTeamChangeDlg') });
      return;
    }
    fm.GameCtrl.prepare(mode);
    const begun = (): void => void show('UI_TransitionView', shown);
    const start = (): void => fm.GameCtrl.mode.start(begun, lost);
    const lost = async (status: Status): Promise<void> => {
      const again = status.Code !== StatusCode.Failed && (await trouble.ask());
      if (again) {
        start();
        return;
      }
      // The next battle may begin elsewhere.
      uiCtrl.returnUI = E_ReturnUIType.None;
      failed(status);
    };
    start();
  },

  /** There are pets for every open place of the line-up, but one was left empty. */
  judgeCoreLen(): boolean {
    const { coreCtrl, StageCtrl } = fm;
    const openFrom = settings(E_GlobalConfigKey.PetUnlockIndex);
    const places = openFrom.filter((stage) => stage <= StageCtrl.maxStage).length;
    return coreCtrl.haveLen >= places && coreCtrl.coreTeam.length < places;
  },

  /** Home from a battle. */
  FightEnd(): void {
    soundMgr.stopMusic();
    // The curtain took it.
    pkgMgr.remove('GameDlgs');
    fm.GameCtrl.clearLevelData();
    uiMgr.init();
    loadScene('MainScene');
  },
};
