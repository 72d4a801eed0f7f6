import type { Notice, ServerInfo } from '../../auto/messages';
import { Global } from '../../boot/Global';
import { insist } from '../../boot/trouble';
import { EmptyFunc, fm, log, pkgMgr, type ScreenFor, show, uiMgr } from '../../framework';
import { Server, type Status, StatusCode } from '../../network';
import { checkBuild } from '../shared/checkBuild';
import { E_StorageKey, E_TrackType } from '../shared/E_Common';
import { GameStart } from '../shared/GameStart';
import { loadDefaultFont, loadRareLetters } from './defaultFont';
import { prepareFirstBattle } from './firstBattle';
import { showFirstPopups } from './firstPopups';
import { revealHome } from './revealHome';

/** The login page as `LoginRoad` uses it. */
export interface LoginScreen {
  readonly isDisposed: boolean;
  /** True once the player has accepted the agreements. */
  agreed: boolean;
  /** Shows the button that enters the game. */
  showControls(): void;
  /** Shows the progress of entering, 0 to 1. */
  showProgress(share: number): void;
  scheduleOnce(callback: () => void, seconds: number): void;
  unschedule(callback: () => void): void;
  close(): void;
}

/** Login types with an account of the channel. For others the player types an id. */
const CHANNEL_LOGIN = [2, 3];
/** Automatic retries before the player is asked. A success in between does not reset the count. */
const MAX_RETRIES = 3;
/** Seconds after which the loading mask no longer covers the page, even if the channel's login has not ended. */
const PATIENCE = 10;
const HOME: readonly ScreenFor[] = ['UI_MainMenu', 'UI_MainPage', 'UI_Guide'];

type Request<T> = (done: (answer: T) => void, failed: (status: Status) => void) => void;

const NO_LINE: Status = { Code: StatusCode.Error, Message: 'not connected' };
const CANCELLED: Status = { Code: StatusCode.Failed, Message: 'no channel login' };

/**
 * All steps from the login server to the home page. Steps that succeeded are not repeated: each attempt continues
 * after the last one. Only one attempt runs at a time.
 */
export class LoginRoad {
  /** Account id from the login server. */
  openId = '';
  noticeInfo: Notice[] = [];
  /** True once the login server has sent the list of game servers. */
  #listed = false;
  /** The game server that the login server has allowed the player to enter. */
  #open: ServerInfo | null = null;
  #walking = false;
  #reEnterCount = 0;
  #enter = false;
  /** True while another dialog is open: failures are not retried automatically. */
  #resting = false;
  readonly #again = (): void => void this.go(this.#enter);
  /** Repeats the question that the channel has not answered yet. */
  #repeat = EmptyFunc;

  constructor(private readonly screen: LoginScreen) {}

  get hasServers(): boolean {
    return this.#listed;
  }

  /** Continues after the last successful step. `enter`: also enters the game. */
  async go(enter = false): Promise<void> {
    if (this.#walking) {
      this.#repeat();
      return;
    }
    this.#walking = true;
    this.#resting = false;
    this.#enter = enter;
    this.screen.unschedule(this.#again);
    try {
      if (!this.#listed) await this.#enterGate();
      if (this.#enter) await this.#enterServer();
    } catch (reason) {
      this.#reLinkSocket(reason as Status);
    }
    this.#walking = false;
  }

  /** Stops automatic retries until the player continues. */
  rest(): void {
    this.#resting = true;
    this.screen.unschedule(this.#again);
  }

  // ---- login server ----

  async #enterGate(): Promise<void> {
    if (Global.config.DEBUG_SKIP_LOGIN || Global.urlParams.offline) this.openId = await fm.debugCtrl.playAlone();
    await this.#connect(Global.config.socketUrl ?? '', 0);
    this.screen.showControls();
    await this.#askConsent();
    await this.#askChannel((done, failed) =>
      fm.sdkCtrl.initSdk(
        () => done(null),
        () => failed(NO_LINE),
      ),
    );
    this.openId ||= await this.#logIn();
    const { Notice } = await this.#ask<{ Notice: Notice[] }>((done, failed) =>
      fm.userCtrl.CS_LoginAccount_GetServerList(this.openId, done, failed),
    );
    this.noticeInfo = Notice;
    this.#listed = true;
    // After leaving the game, the player may want to change the server or the account.
    if (GameStart.relogin) this.screen.agreed = true;
    else this.#enter = true;
    GameStart.relogin = false;
  }

  async #askConsent(): Promise<void> {
    if (Global.config.IGNORE_PRIVATE || fm.sdkCtrl.getStorageBoolean(E_StorageKey.Is_Agree_Private_Policy)) {
      // The player has logged in before and goes to the home page: preloads its packages.
      pkgMgr.loadLatePages().catch(EmptyFunc);
    } else {
      await this.#question(async (done) => {
        const shown = await uiMgr.show('UI_PrivateDlg', { okCb: () => done(null) });
        if (shown) prepareFirstBattle();
        return shown;
      });
      fm.sdkCtrl.setStorageBoolean(E_StorageKey.Is_Agree_Private_Policy, true);
    }
    this.screen.agreed = true;
  }

  /** Logs in with an account. Returns the account id. */
  async #logIn(): Promise<string> {
    const { LOGIN_TYPE = 1 } = Global.config;
    const byChannel = CHANNEL_LOGIN.includes(LOGIN_TYPE);
    const id = await (byChannel
      ? this.#logInByChannel(LOGIN_TYPE)
      : this.#question<string>((cb) => uiMgr.show('UI_DebugOpenIdDlg', { cb })));
    const { OpenId } = await this.#ask<{ OpenId: string }>((done, failed) =>
      fm.userCtrl.CS_LoginAccount_Login(byChannel ? LOGIN_TYPE : 1, id, done, failed),
    );
    return OpenId;
  }

  #logInByChannel(type: number): Promise<string> {
    // The loading mask is only shown for type 2, because login dialogs of other channels may lie below it.
    const unmask = (): void => fm.uiCtrl.loadEnd('sdk_login');
    if (type === 2) {
      fm.uiCtrl.loading('sdk_login');
      this.screen.scheduleOnce(unmask, PATIENCE);
    }
    return this.#askChannel<string>((done, failed) => fm.sdkCtrl.login(done, () => failed(CANCELLED))).finally(unmask);
  }

  // ---- game server ----

  async #enterServer(): Promise<void> {
    const server = fm.userCtrl.selectedServer;
    if (!server) {
      // The list had no server. It is requested again at the next attempt.
      this.#listed = false;
      this.screen.showControls();
      fm.uiCtrl.showMsgTxt('暂无可用服务器，请稍后再试');
      return;
    }
    if (this.#open?.ServerId !== server.ServerId) {
      await this.#connect(Global.config.socketUrl ?? '', 0);
      const allowed = await this.#ask<boolean>((done, failed) =>
        fm.userCtrl.CS_LoginAccount_EnterServer(this.openId, server.ServerId, done, failed),
      );
      if (!allowed) return;
      this.#open = server;
    }
    fm.sdkCtrl.setStorage(E_StorageKey.Last_Login_Server_Id, String(server.ServerId));
    await this.#connect(server.ServerUrl, 1).catch((reason) => {
      fm.uiCtrl.showMsgTxt('进入游戏服务器失败!');
      throw reason;
    });
    await this.#loginSuccess();
  }

  async #loginSuccess(): Promise<void> {
    const { userCtrl, sdkCtrl } = fm;
    userCtrl.openId = this.openId;
    await this.#ask<void>((done, failed) => userCtrl.CS_Login(this.openId, done, failed));
    void checkBuild();
    log('登录成功...');
    this.screen.showProgress(0.25);
    sdkCtrl.track_active_log(E_TrackType.Login);
    // Stored again, because the storage now belongs to the player's account.
    sdkCtrl.setStorageBoolean(E_StorageKey.Is_Agree_Private_Policy, true);
    fm.SystemCtrl.CS_Test_getTime();
    if (userCtrl.isNew === 1 && !Global.config.SKIP_GUIDE_FIGHT) {
      await loadDefaultFont();
      await this.#ask<void>((done, failed) => GameStart.FightStart(undefined, done, () => failed(CANCELLED)));
      return;
    }
    await this.#ask<void>((done, failed) => userCtrl.CS_MainScene(done, failed));
    this.screen.showProgress(0.5);
    await Promise.all([loadDefaultFont(), insist('通用素材', () => pkgMgr.loadLatePages())]);
    await this.#openHome();
  }

  async #openHome(): Promise<void> {
    let share = 0.5;
    const step = (): void => {
      share = Math.min(1, share + 0.25);
      this.screen.showProgress(share);
    };
    const shown = await this.#ask<boolean[]>((done) => void Promise.all(HOME.map((view) => uiMgr.show(view, step))).then(done));
    if (shown.includes(false)) throw NO_LINE;
    await revealHome();
    void loadRareLetters();
    if (this.screen.isDisposed) return;
    showFirstPopups();
    this.screen.close();
  }

  // ---- steps and failures ----

  async #connect(url: string, type: 0 | 1): Promise<void> {
    fm.uiCtrl.loading('sdk_reLogin');
    const connected = await this.#ask<boolean>((done) => void Server.init(url, done, type));
    fm.uiCtrl.loadEnd('sdk_reLogin');
    if (!connected) throw NO_LINE;
  }

  /** Waits for an answer. If the login page was closed meanwhile, the promise never settles. */
  #ask<T>(request: Request<T>): Promise<T> {
    const open =
      <A>(tell: (answer: A) => void) =>
      (answer: A): void => {
        if (!this.screen.isDisposed) tell(answer);
      };
    return new Promise((resolve, reject) => request(open(resolve), open(reject)));
  }

  /** Like `#ask`. Some channels tell nothing when the player closes their login, so `go` asks them again. */
  #askChannel<T>(request: Request<T>): Promise<T> {
    const answer = this.#ask<T>((done, failed) => {
      this.#repeat = () => request(done, failed);
      this.#repeat();
    });
    return answer.finally(() => {
      this.#repeat = EmptyFunc;
    });
  }

  /** Opens a dialog and waits for the player's answer. */
  #question<T>(show: (done: (answer: T) => void) => Promise<boolean>): Promise<T> {
    return this.#ask((done, failed) => {
      void show(done).then((shown) => shown || failed(NO_LINE));
    });
  }

  #reLinkSocket(reason: Status): void {
    if (reason instanceof Error) console.error('the login failed:', reason);
    else log('登录中断', reason);
    this.screen.showControls();
    // The server has refused and the reason was shown, so there is no retry.
    if (reason.Code === StatusCode.Failed || this.#resting) return;
    this.#reEnterCount += 1;
    if (this.#reEnterCount <= MAX_RETRIES) {
      this.screen.scheduleOnce(this.#again, this.#reEnterCount);
      return;
    }
    const cancleCb = (): void => {
      this.#reEnterCount = 0;
      this.#again();
    };
    show('UI_ConfirmDlg', { txt: '网络连接失败，请稍后再试！', cancleCb });
  }
}
