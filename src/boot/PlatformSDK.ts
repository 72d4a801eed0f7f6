/** Names by which the operations of a channel are looked up. */
export enum E_SDKFunctionName {
  system = 'system',
  init = 'init',
  login = 'login',
  doSwitchAccount = 'doSwitchAccount',
  userCenter = 'userCenter',
  roleLogin = 'roleLogin',
  pay = 'pay',
  showAd = 'showAd',
  isRewardLoad = 'isRewardLoad',
  showReward = 'showReward',
  share = 'share',
  track = 'track',
  copy = 'copy',
  saveImg = 'saveImg',
  vibrate = 'vibrate',
  customService = 'customService',
  survey = 'survey',
  getStorage = 'getStorage',
  setStorage = 'setStorage',
  exitGame = 'exitGame',
  checkHotupdate = 'checkHotupdate',
}

/** Id of the channel's ad unit for rewarded videos. */
export const AD_UNIT_ID = 'reward-video';

/** An order that the game server has created. */
export interface Order {
  trade_no: string;
  good_id: number;
  good_name: string;
  good_price: number;
  player_id: string;
  player_name: string;
  player_lv: string;
  server_id: number;
  vip_lv: number;
  /** JSON: {"act_id": …}. */
  ext: string;
  sandbox: number;
}

/**
 * Operations of the platform that the game runs on. Callbacks may run during the call or later. `DefaultChannelSDK`
 * replaces operations that a channel lacks.
 */
export interface PlatformSDK {
  /** Name of the platform. The login sends it to the server. */
  system: string;
  init(done: () => void): void;
  /** Android also takes the second callback, for a logout on the platform's side. */
  login(done: (openId: string, wxOpenId?: string, token?: string, isApple?: boolean) => void, logout?: () => void): void;
  doSwitchAccount(): void;
  userCenter(): void;
  roleLogin(roleId: string): void;
  /** The outcome comes from the game server, as a push. */
  pay(order: Order): void;
  /** `done` gets 1 = watched to the end, 2 = cancelled, 3 = no video available. */
  showAd(type: number, done: (code: number) => void): void;
  /** Android: loads a video and reports each stage. */
  isRewardLoad(report: (code: string, detail: string) => void): void;
  /** Android: shows the video that was loaded. */
  showReward(): void;
  /** `done` gets 1 for success. */
  share(type: number, done: (code: number) => void): void;
  track(type: string, record: object): void;
  copy(text: string): boolean;
  saveImg(done: (saved: boolean) => void): void;
  vibrate(): boolean;
  customService(): void;
  survey(id: number | string, done: (answered: boolean) => void): void;
  /** The stored text; `missing` if there is none or it is empty. */
  getStorage(key: string, missing?: string): string;
  setStorage(key: string, value: string): void;
  exitGame(): void;
  checkHotupdate(version: string, done: () => void): void;
}
