import { Global } from '../../boot/Global';
import { currentScene, loadScene } from '../../engine';
import { BaseRed, facade, fm, show, uiMgr } from '../../framework';
import { Server } from '../../network';
import { E_GameRedKey } from './E_GameRedKey';

/** Into battles and out of them, and back to the login page. */
export const GameStart = {
  /** The player comes back from the game: the login page waits for a tap. */
  relogin: false,

  /** Ends the session and opens the login page. */
  ReLogin(): void {
    GameStart.relogin = true;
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
  },

  FightStart(): void {
    fm.uiCtrl.showMsgTxt('战斗暂未开放，敬请期待');
  },
};
