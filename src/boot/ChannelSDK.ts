import { storage } from '../engine';
import { log } from '../framework/log';
import type { NativeHost } from './NativeHost';
import { AD_UNIT_ID, type Order, type PlatformSDK } from './PlatformSDK';

const ACTIVITY = 'com/acornrun/game/MainActivity';

/** The bridge to the Android app's own code, which answers through the callbacks at the end of this class. */
export class ChannelSDK implements Partial<PlatformSDK> {
  readonly os_name = 'android';
  readonly androidAdId = AD_UNIT_ID;
  /** The app brings its own updates. */
  readonly needUpdate = false;
  readonly #host: NativeHost;
  #loginCb: ((openId: string) => void) | null = null;
  #logoutCb: (() => void) | null = null;
  #adShowCb: ((code: string, detail: string) => void) | null = null;

  constructor(host: NativeHost) {
    this.#host = host;
  }

  init(cb: () => void): void {
    cb();
  }

  login(loginCb: (openId: string) => void, logoutCb?: () => void): void {
    log('skd====login');
    this.#loginCb = loginCb;
    this.#logoutCb = logoutCb ?? null;
    this.#call('login');
  }

  doSwitchAccount(): void {
    log('skd====doSwitchAccount');
    this.#call('switchAccount');
  }

  userCenter(): void {
    this.#call('userCenter');
  }

  pay(order: Order): void {
    log('skd====pay');
    const payment = {
      playerId: order.player_id,
      playerName: order.player_name,
      playerLevel: order.player_lv,
      serverId: String(order.server_id),
      // The platform knows goods by their price.
      goodsId: String(order.good_price),
      goodsName: order.good_name,
      payAmount: String(order.good_price),
      gameOrderId: order.trade_no,
      notifyExt: order.ext,
      vipLevel: String(order.vip_lv),
      paySignType: '6',
    };
    this.#call('payWithZR', JSON.stringify(payment));
  }

  loadReward(): void {
    this.#call('loadReward', this.androidAdId);
  }

  /** The first callback is kept until the app ends; later ones are ignored. */
  isRewardLoad(adShowCb: (code: string, detail: string) => void): void {
    this.#adShowCb ??= adShowCb;
    this.#call('isRewardLoad', this.androidAdId);
  }

  showReward(): void {
    this.#call('showReward', this.androidAdId);
  }

  getStorage(key: string, missing?: string): string {
    return storage.get(key, missing);
  }

  setStorage(key: string, value: string): void {
    storage.set(key, value);
  }

  // ---- called by the app ----

  loginCallback(openId: string): void {
    log('【initSDKCallback】');
    const loginCb = this.#loginCb;
    this.#loginCb = null;
    loginCb?.(openId);
  }

  logoutCallback(): void {
    log('【logoutCallback】');
    const logoutCb = this.#logoutCb;
    this.#logoutCb = null;
    logoutCb?.();
  }

  /** `text` is a code from 1 to 9 and, after a comma, a detail. */
  rewardCallBack(text: string): void {
    log('skd====rewardCallBack11', text);
    if (!this.#adShowCb) return;
    const [code = '', detail = ''] = text.split(',');
    log('skd====rewardCallBack22', code, detail);
    this.#adShowCb(code, detail);
  }

  #call(method: string, ...args: [] | [text: string]): void {
    this.#host.callStatic(ACTIVITY, method, args.length ? '(Ljava/lang/String;)V' : '()V', ...args);
  }
}
