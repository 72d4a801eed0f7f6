import { Msg_Protocol, type RequestInfo } from '../../content/proto/routes';
import { OTHER_DEVICE } from '../../content/vocabulary';
import type { Messages, SCTime } from '../auto/messages';
import { Global } from '../boot/Global';
import { wallTime } from '../engine';
import { guard } from '../engine/core/guard';
import { facade, fm, log, setup, uiMgr } from '../framework';
import type { ByteArray } from './ByteArray';
import type { Package } from './Package';
import { type Page, Pages } from './Pages';
import { ProtoTypeClass } from './ProtoTypeClass';
import { type Status, StatusCode } from './protocol';
import { findType } from './records';
import { StayOnline } from './StayOnline';
import { pushListen } from './serverPush';
import { statusTexts } from './statusTexts';
import { type Result, tessel } from './Tessel';

/** A line of the request table. */
export type Entry = (typeof Msg_Protocol)[keyof typeof Msg_Protocol] & RequestInfo;

/** Fields that are left out count as 0, empty text or empty list. */
export type Body<E extends Entry> = E['CS'] extends keyof Messages ? Partial<Messages[E['CS']]> : Record<string, never>;
/** The message of the answer. If it is only a status: the bytes of the body, if there are any. */
export type Answer<E extends Entry> = E['SC'] extends keyof Messages ? Messages[E['SC']] : ByteArray | undefined;

interface RequestOptions {
  /** Whether the loading mask covers the screen until the answer. Default: true, but not for logins in the background. */
  wait?: boolean;
  /** The offline mock answers this request. */
  isTest?: boolean;
}

/** Functions of the common controllers that the gateway uses. */
interface Services {
  uiCtrl: {
    loading(key: string): void;
    loadEnd(key: string): void;
    showMsgTxt(text: string): void;
    stopBattle(): void;
    accountFrozen(): void;
  };
  userCtrl: { Relogin(done: () => void, failed: (status: Status) => void, isHere: boolean): void };
  sdkCtrl: { exitGame(): void };
  SystemCtrl: { SC_Test_getTime(time: SCTime): void };
}

const common = fm as unknown as Services;

interface Call {
  readonly entry: Entry;
  readonly body: object | null | undefined;
  readonly done: ((answer: never) => void) | undefined;
  readonly failed: ((status: Status) => void) | undefined;
  readonly wait: boolean;
  /** The player has just come back to the game. */
  readonly isHere?: boolean;
  /** Set for requests that the gateway makes by itself. Refusals are not shown to the player. */
  readonly unasked?: true;
  /** The page that is requested. */
  readonly page?: Page;
  /** Number of retries after a time-out. */
  retry: number;
  /** How often in a row the server refused the request because a login was required. */
  refused: number;
  /** Timer that ends the loading mask; undefined without a mask. */
  patience?: ReturnType<typeof setTimeout>;
}

type Mock = (route: string, body: object | null | undefined, done: ((answer: never) => void) | undefined) => void;

const MAX_RETRIES = 4;
const MAX_REFUSALS = 3;
/** Milliseconds after which the loading mask ends, even without an answer. */
const PATIENCE = 10_000;
/** Milliseconds without a word from the server after which all pages are requested again. Pongs come every ten seconds. */
const LONG_AWAY = 15_000;
/** Milliseconds in which several failed requests show only one message. */
const SAME_TROUBLE = 3000;

/** Sends all requests to the server, and passes pushes to their controllers. */
class Gateway {
  /** True if the offline mock answers all requests. */
  isDev = false;
  /** Outcome of the last attempt to connect; false after the connection is lost. */
  isConnect = false;
  /** Answers instead of the server; the debug tools install it. */
  mock: Mock | null = null;
  /** Why the session has ended; null before. Until the player is back on the login page nothing is sent, and callers get no result. */
  #end: Notice | null = null;
  #isTelling = false;
  #boundPushes: [route: string, receive: (message: object) => void][] = [];
  readonly #pages = new Pages();
  /** Calls that are sent again after the running login. */
  #afterLogin: Call[] = [];
  #troubleTold = Number.NEGATIVE_INFINITY;
  /** True while requests get no loading mask. */
  #isQuiet = false;
  /** When the server was last heard, and the same for the connection that was lost last. In device time, since devices sleep. */
  #heardAt = 0;
  #lostAt = 0;
  readonly #stayOnline = new StayOnline(
    (isHere) => this.#askTime(isHere),
    () => this.isConnect,
  );

  constructor() {
    tessel.on(tessel.Consts.Events.BEFORE_RECV, () => {
      this.#heardAt = wallTime();
    });
    tessel.on(tessel.Consts.Events.DISCONNECTED, () => this.#onDisconnect());
    tessel.on(tessel.Consts.Events.KICKED, (kick: Package) => this.#onKick(kick));
  }

  /** The only gateway. */
  get I(): this {
    return this;
  }

  /** Connects to a server. Only with type 1 the controllers get its pushes. */
  async init(url: string, endCb: (connected: boolean) => void, type = 1): Promise<void> {
    if (this.isDev) {
      endCb(true);
      return;
    }
    log('Server:连接socket:%s', url);
    this.#stayOnline.stop();
    this.#end = null;
    this.#troubleTold = Number.NEGATIVE_INFINITY;
    this.#giveUp(noLink.status);
    this.#pages.clear();
    await this.onConnect(url);
    log('Server: 网络连接%s：%s', this.isConnect ? '成功' : '失败', url);
    for (const [route, receive] of this.#boundPushes.splice(0)) tessel.off(route, receive);
    if (type === 1) this.#onMsg();
    endCb(this.isConnect);
  }

  /** Connects to an address, by default the last one. */
  async onConnect(url?: string, cb?: (connected: boolean) => void): Promise<boolean> {
    this.isConnect = await tessel.connect(url || undefined).catch((error) => {
      console.error('cannot connect:', error);
      return false;
    });
    cb?.(this.isConnect);
    return this.isConnect;
  }

  /** Called when the player goes back to the login page: the next login needs a new connection. */
  leave(): void {
    this.#stayOnline.stop();
    this.isConnect = false;
  }

  /**
   * Sends a request of the table. `done` gets the answer, once and only after a success; the gateway itself shows
   * errors to the player. `failed` is for callers that would otherwise wait for ever.
   */
  request<E extends Entry>(
    entry: E,
    body?: Body<E> | null,
    done?: (answer: Answer<E>) => void,
    failed?: (status: Status) => void,
    { wait = !this.#isQuiet, isTest = false }: RequestOptions = {},
  ): void {
    // Without a mock the server answers.
    if ((isTest || this.isDev) && this.mock) {
      log('本地数据测试');
      this.mock(entry.Req, body, done);
      return;
    }
    const page = done && this.#pages.note(entry, body, done);
    const call: Call = { entry, body, done, failed, wait, page, retry: 0, refused: 0 };
    if (wait) this.#cover(call);
    void this.#send(call);
  }

  /** Requests all pages of this login again. Called on a new day, which changes them. */
  renew(): void {
    this.#pages.doubtAll();
    this.#refresh();
  }

  async #send(call: Call): Promise<void> {
    const route = call.entry.Req;
    trace('>>>>>发送请求:', route, call.body);
    if (this.#end) {
      this.#uncover(call);
      // If something has closed the notice, it is shown again: the player can only go on from there.
      if (call.wait && !this.#isTelling && !uiMgr.hasOpened('UI_ConfirmDlg')) void this.#tellEnd(this.#end);
      return;
    }
    if (call.page && call.unasked) this.#pages.sent(call.page);
    // In the background only what the player waits for connects again: a new login would end the session on another device.
    const mayConnect = this.isConnect || call.wait || !globalThis.document?.hidden;
    const result = mayConnect && (await this.onConnect()) ? await exchange(call) : noLink;
    if (this.#end) {
      this.#uncover(call);
      return;
    }
    if (result.status.Code !== StatusCode.Success) {
      this.#react(call, result.status);
      return;
    }
    trace('>>>>>请求结果：', route, result.data);
    this.#uncover(call);
    if (call.entry === Msg_Protocol.Login_Login) this.#stayOnline.start();
    if (call.done) guard(call.done, undefined, result.data as never);
    this.#refresh();
  }

  #react(call: Call, status: Status): void {
    const { Code, Message } = status;
    const { entry, body, wait, unasked } = call;
    log('>>>>>请求失败', entry.Req, Code, Message);
    if (Code === StatusCode.Failed && Message === 'LOGIN_REQUIRED') {
      this.#loginRequired(call);
      return;
    }
    if (Code === StatusCode.Timeout && entry.reads) {
      if (call.retry < MAX_RETRIES) {
        call.retry += 1;
        // The connection may have broken after a successful login.
        call.refused = 0;
        void this.#send(call);
        return;
      }
      log('>>>>> 请求重试次数超出次数', entry.Req);
    }
    this.#uncover(call);
    if (Code === StatusCode.Failed && !unasked) {
      const end = ends.get(Message);
      if (end) {
        this.#endSession(end);
        return;
      }
      common.uiCtrl.showMsgTxt(statusTexts.get(Message) ?? Message);
    } else if (Code === StatusCode.Timeout && wait) this.#tellTrouble('网络超时，请稍后再试！');
    else if (status === noLink.status && wait) this.#tellTrouble('网络连接已断开，请检查网络');
    this.#fail(call, status);
    if (call.page && Code !== StatusCode.Failed) this.#pages.keep(call.page);
    if (entry.reads || status === noLink.status) return;
    // It may have been carried out, or the screen offers what is no longer possible.
    this.#pages.doubt(entry.Req, body, Code === StatusCode.Failed);
    this.#refresh();
  }

  #fail(call: Call, status: Status): void {
    this.#uncover(call);
    if (call.failed) guard(call.failed, undefined, status);
  }

  /** Requests pages again that have failed or may be out of date. After another failure the next answer triggers the next try. */
  #refresh(): void {
    for (const page of this.#pages.takeStale()) {
      const { entry, body } = page;
      const failed = (): void => this.#pages.ended(page);
      const done = (answer: never): void => {
        this.#pages.ended(page);
        // The callback may only update open screens, not open one.
        uiMgr.quietly(() => page.done(answer));
      };
      void this.#send({ entry, body, done, failed, wait: false, unasked: true, page, retry: 0, refused: 0 });
    }
  }

  /** The server has refused the request because a login is required. It is sent again after a login. */
  #loginRequired(call: Call): void {
    call.refused += 1;
    if (call.refused === MAX_REFUSALS) {
      this.#uncover(call);
      this.#endSession({ txt: '登录已失效，请重新登录', cancleCb: leave });
    } else if (call.entry === Msg_Protocol.Login_Login) void this.#send(call);
    else if (this.#afterLogin.push(call) === 1) {
      // The player does not wait for a login that a request in the background needs.
      this.#isQuiet = !call.wait;
      common.userCtrl.Relogin(
        () => this.#resume(),
        (reason) => this.#giveUp(reason),
        call.wait || call.isHere === true,
      );
      this.#isQuiet = false;
    }
  }

  #resume(): void {
    // Pushes may have been lost with the old connection.
    if (wallTime() - this.#lostAt > LONG_AWAY) this.#pages.doubtAll();
    else this.#pages.doubt(Msg_Protocol.Login_Login.Req, null);
    for (const call of this.#afterLogin.splice(0)) void this.#send(call);
    this.#refresh();
  }

  /** Sets the game's clock, without a loading mask or messages. Resolves to whether the server has answered. */
  #askTime(isHere: boolean): Promise<boolean> {
    return new Promise((resolve) => {
      const done = (time: SCTime): void => {
        common.SystemCtrl.SC_Test_getTime(time);
        resolve(true);
      };
      const failed = (): void => resolve(false);
      const entry = Msg_Protocol.Login_getTime;
      void this.#send({ entry, body: null, done, failed, wait: false, isHere, unasked: true, retry: 0, refused: 0 });
    });
  }

  #giveUp(reason: Status): void {
    for (const call of this.#afterLogin.splice(0)) {
      if (call.page) this.#pages.keep(call.page);
      this.#fail(call, reason);
    }
  }

  #cover(call: Call): void {
    common.uiCtrl.loading(call.entry.Req);
    call.patience = setTimeout(() => {
      this.#uncover(call);
      this.#tellTrouble('网络不稳定，请稍候');
    }, PATIENCE);
  }

  #uncover(call: Call): void {
    if (call.patience === undefined) return;
    clearTimeout(call.patience);
    call.patience = undefined;
    common.uiCtrl.loadEnd(call.entry.Req);
  }

  #tellTrouble(text: string): void {
    const now = performance.now();
    if (now < this.#troubleTold + SAME_TROUBLE) return;
    this.#troubleTold = now;
    common.uiCtrl.showMsgTxt(text);
  }

  /** Passes all pushes to the controllers of the current login. */
  #onMsg(): void {
    for (const [route, { ctrl, func, SC }] of pushListen) {
      const type = findType(Global.protoRoot, SC);
      const instance = facade.getInst(ctrl.CLS_NAME) as unknown as Record<string, (message: object) => void> | undefined;
      if (!type || !instance) continue;
      const receive = (message: object): void => {
        trace('>>>>>服务端推送:', route, message);
        instance[func]?.(message);
      };
      tessel.onType(route, type, receive);
      this.#boundPushes.push([route, receive]);
    }
  }

  #onDisconnect(): void {
    log('>>>> Server 断开连接');
    this.isConnect = false;
    this.#lostAt = this.#heardAt;
    // The login that they wait for may have succeeded, and is lost with the connection.
    for (const call of this.#afterLogin) call.refused = 0;
    this.#stayOnline.lost();
  }

  #onKick(kick: Package): void {
    const why = kick.header.Status?.Message;
    log('>>>>> Server 被踢下线', why);
    this.#endSession(why === OTHER_DEVICE ? elsewhere : { txt: '与服务器断开连接', cancleCb: leave });
  }

  #endSession(end: Notice): void {
    this.#end = end;
    this.#stayOnline.stop();
    common.uiCtrl.stopBattle();
    void this.#tellEnd(end);
    // The loading mask of an open request would cover the notice.
    tessel.abandon();
    for (const call of this.#afterLogin.splice(0)) this.#uncover(call);
  }

  async #tellEnd(end: Notice): Promise<void> {
    this.#isTelling = true;
    await uiMgr.show('UI_ConfirmDlg', end);
    this.#isTelling = false;
  }
}

const noLink: Result = { status: { Code: StatusCode.Error, Message: 'not connected' } };

function exchange({ entry, body }: Call): Promise<Result> {
  const type = findType(Global.protoRoot, entry.CS);
  return tessel.request(entry.Req, type && new ProtoTypeClass(type, body ?? {}), findType(Global.protoRoot, entry.SC));
}

/** A dialog with one button. */
interface Notice {
  readonly txt: string;
  cancleCb(): void;
}

const leave = (): void => common.uiCtrl.accountFrozen();

const elsewhere: Notice = { txt: '您的账号已在其他地方登录', cancleCb: leave };

/** Refusals that end the session. */
const ends = new Map<string, Notice>([
  [OTHER_DEVICE, elsewhere],
  ['角色已被冻结', { txt: '您的账号已被冻结', cancleCb: leave }],
  ['请更新版本', { txt: '当前版本过低，请重启游戏，更新最新版本', cancleCb: () => common.sdkCtrl.exitGame() }],
]);

/** Orders, tokens and names of players stay out of the log. */
const secret = /token|openid|trade|order|name|sign/i;
const hide = (key: string, value: unknown): unknown => (typeof value === 'string' && secret.test(key) ? '***' : value);

function trace(text: string, route: string, record: unknown): void {
  if (setup.showLog) log(text, route, JSON.stringify(record, hide));
}

export const Server = new Gateway();
