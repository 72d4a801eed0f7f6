import { storage } from '../engine';
import { log } from '../framework/log';
import type { Channel } from './Channel';
import { AD_UNIT_ID, type ChannelSDK, type Order } from './ChannelSDK';
import type { NativeHost } from './NativeHost';
import { origin } from './origin';

const ACTIVITY = 'com/acornrun/game/MainActivity';

/** The bridge to the app's own code, which answers through the three operations at the end. */
export class AndroidSDK implements Partial<ChannelSDK> {
  readonly #host: NativeHost;
  #login: ((openId: string) => void) | null = null;
  #logout: (() => void) | null = null;
  #report: ((code: string, detail: string) => void) | null = null;

  constructor(host: NativeHost) {
    this.#host = host;
  }

  init(done: () => void): void {
    done();
  }

  login(done: (openId: string) => void, logout?: () => void): void {
    log('skd====login');
    this.#login = done;
    this.#logout = logout ?? null;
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

  /** The first callback serves for the whole run. */
  isRewardLoad(report: (code: string, detail: string) => void): void {
    this.#report ??= report;
    this.#call('isRewardLoad', AD_UNIT_ID);
  }

  showReward(): void {
    this.#call('showReward', AD_UNIT_ID);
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
    const login = this.#login;
    this.#login = null;
    login?.(openId);
  }

  logoutCallback(): void {
    log('【logoutCallback】');
    const logout = this.#logout;
    this.#logout = null;
    logout?.();
  }

  /** A code from 1 to 9 and, after a comma, what it is about. */
  rewardCallBack(text: string): void {
    log('skd====rewardCallBack', text);
    const [code = '', detail = ''] = text.split(',');
    this.#report?.(code, detail);
  }

  #call(method: string, ...args: [] | [text: string]): void {
    this.#host.callStatic(ACTIVITY, method, args.length ? '(Ljava/lang/String;)V' : '()V', ...args);
  }
}

/** What the Android app installs. */
export class AndroidChannel implements Channel {
  readonly sdk: AndroidSDK;
  readonly channel_name = 'qx_android_release';
  readonly USE_LOCAL_GAME_BUNDLE = true;
  readonly USE_HOT_UPDATE = false;
  readonly USE_CHANNEL_CONFIG = true;
  readonly channel_config_url = `${origin}/version/channel_config.qx_android_release_{0}.json`;

  constructor(host: NativeHost) {
    this.sdk = new AndroidSDK(host);
  }
}
