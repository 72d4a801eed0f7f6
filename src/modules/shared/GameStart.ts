import { Global } from '../../boot/Global';
import { trouble } from '../../boot/trouble';
import { currentScene, loadScene } from '../../engine';
import { BaseRed, facade, fm, pkgMgr, show, soundMgr, uiMgr } from '../../framework';
import { Server, type Status, StatusCode } from '../../network';
import { E_PetRedKey } from '../Pet/E_PetRedKey';
import { T_GameMode } from './E_Game';
import { E_GameRedKey } from './E_GameRedKey';
import { E_ReturnUIType } from './UICtrl';

/** Package that `UITransitionView` loads for each battle. */
export const BATTLE_DIALOGS = 'GameDlgs';

/** Leaves the battle, if there is one, and closes all screens. */
function leave(): void {
  soundMgr.stopMusic();
  if (pkgMgr.hasRes(BATTLE_DIALOGS)) pkgMgr.remove(BATTLE_DIALOGS);
  fm.GameCtrl.clearLevelData();
  uiMgr.init();
}

/** Starts and ends battles, and returns to the login page. */
export const GameStart = {
  /** True after the player has left the game: the login page then waits for a tap. */
  relogin: false,

  /** Ends the session and opens the login page. */
  ReLogin(): void {
    GameStart.relogin = true;
    facade.reset();
    leave();
    // The next player may be another one.
    const { config } = fm.GameCtrl;
    config.OpenAutoHeroMove = false;
    config.OpenAutoChooseSkill = false;
    // Pop-ups that wait belong to the old session.
    uiMgr.clearShowInLine();
    uiMgr.clearShowInLine2();
    GameStart.resetRed();
    fm.sdkCtrl.setChannel(Global.channel);
    Server.leave();
    if (currentScene()?.name === 'MainScene') GameStart.openLogin();
    else loadScene('MainScene');
  },

  openLogin(): void {
    show('UI_MsgView');
    show('UI_LoginPage');
  },

  /** Rebuilds the tree of red dots. */
  resetRed(): void {
    BaseRed.reset();
    BaseRed.root.add(E_GameRedKey.All);
    // These dots are shown on the pet pages only. They do not light the menu.
    BaseRed.root.add(E_PetRedKey.Pet_Switch);
  },

  /**
   * Starts a battle. `shown` runs when `UITransitionView` is open. `failed` runs if no battle begins, after the player was
   * told the reason.
   */
  FightStart(mode = T_GameMode.Normal, shown?: () => void, failed: (status: Status) => void = () => {}): void {
    const { uiCtrl } = fm;
    if (GameStart.judgeCoreLen()) {
      uiCtrl.returnUI = E_ReturnUIType.None;
      show('UI_ConfirmDlg', { txt: '宠物上阵数量不足！请前往配置', okCb: () => show('UI_CoreTeamChangeDlg') });
      return;
    }
    fm.GameCtrl.prepare(mode);
    const giveUp = (status: Status): void => {
      // The next battle may be started from another screen.
      uiCtrl.returnUI = E_ReturnUIType.None;
      failed(status);
    };
    const begun = async (): Promise<void> => {
      const isOpen = await uiMgr.show('UI_TransitionView', shown);
      if (!isOpen) giveUp({ Code: StatusCode.Failed, Message: 'no files' });
    };
    const start = (): void => fm.GameCtrl.mode.start(begun, lost);
    const lost = async (status: Status): Promise<void> => {
      const again = status.Code !== StatusCode.Failed && (await trouble.ask());
      if (again) start();
      else giveUp(status);
    };
    start();
  },

  /** Whether the line-up has an empty place although the player owns enough cores for all places. */
  judgeCoreLen(): boolean {
    const { haveLen, coreTeam, places } = fm.coreCtrl;
    return haveLen >= places && coreTeam.length < places;
  },

  /** Ends a battle and returns to the home page. */
  FightEnd(): void {
    leave();
    loadScene('MainScene');
  },
};
