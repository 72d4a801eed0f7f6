import { E_RewardVideoReason } from '../../../content/enums';
import type { SCMainScene, SCVideoJump, SCVideoJumpPush, VideoLeftTime } from '../../auto/messages';
import type { Channel } from '../../boot/Channel';
import { DefaultChannelSDK } from '../../boot/DefaultChannelSDK';
import { AD_UNIT_ID, type PlatformSDK } from '../../boot/PlatformSDK';
import { afterMillis, type Events } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, EmptyFunc, fm, log } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, type Status, StatusCode, serverPush } from '../../network';
import { E_StorageKey, E_TrackType } from './E_Common';
import { GameStart } from './GameStart';

declare module '../../framework' {
  interface Facade {
    sdkCtrl: SdkCtrl;
  }
}

/** Events of `SdkCtrl`. */
export enum E_SDKCtrl {
  GetVideoReward = 'GetVideoReward',
  AnswerSurvey = 'AnswerSurvey',
  /** `letTimes` was updated. */
  VideoLeftTime = 'VideoLeftTime',
}

/** Payloads of the events. */
export type SDKEvents = Events<
  E_SDKCtrl,
  {
    [E_SDKCtrl.GetVideoReward]: [type: number];
  }
>;

/** Names of the steps in the statistics. */
const NODE_NAMES: Record<E_TrackType, string> = {
  [E_TrackType.Launch]: 'Launch',
  [E_TrackType.LoadStart]: 'BeginLoading',
  [E_TrackType.LoadEnd]: 'EndLoading',
  [E_TrackType.CreateRole]: 'BeginGuideMap',
  [E_TrackType.Login]: 'Login',
  [E_TrackType.EnterGuideBattle]: 'Register',
  [E_TrackType.FinishGuideBattle]: 'EndGuideMap',
  [E_TrackType.EnterHome]: 'EnterHome',
};

/** Videos whose buttons show how many are left today. */
const COUNTED: readonly number[] = [
  E_RewardVideoReason.ShopGold,
  E_RewardVideoReason.ShopBoxNormal,
  E_RewardVideoReason.ShopBoxAdvanced,
  E_RewardVideoReason.FreeEnergy,
  E_RewardVideoReason.FastPatrol,
  E_RewardVideoReason.EndlessTicket,
  E_RewardVideoReason.DragonTicket,
];

/** Messages for rewards without a video, by the `Jump` code of the server's answer. */
const SKIPPED: Readonly<Record<number, string>> = {
  1: '拥有特权，跳过观看广告，直接获得奖励!',
  2: '广告限免卡生效中，跳过观看广告，直接获得奖励!',
};

/** States of a video on Android, by the code that the device reports. */
const VIDEO_STAGES: Readonly<Record<string, string>> = {
  1: '【预加载成功】',
  2: '【预加载失败】',
  3: '【加载成功】',
  4: '【加载失败】',
  5: '【展示成功】',
  6: '【展示失败】',
  7: '【点击】',
  8: '【关闭】',
  9: '【下发奖励】',
};

/** Milliseconds after which the loading mask ends, even if the platform never tells how the video ended. */
const PATIENCE = 10_000;

const VIDEO_FAILED = '广告加载失败，请稍后再试!';
const VIDEO_BROKEN_OFF = '广告展示中断，无法获得奖励!';
const VIDEO_WATCHED = '广告观看完成，已获得奖励!';

/** The platform that the game runs on: account, payment, videos, storage on the device, statistics. */
@bindCtrl()
export class SdkCtrl extends BaseCtrl<SDKEvents> {
  static override CLS_NAME = 'sdkCtrl';

  channel: Channel | undefined;
  sdk: Partial<PlatformSDK> | undefined;
  readonly default: PlatformSDK = new DefaultChannelSDK();

  /** True until the channel has told the player's account. */
  #isLoggingIn = false;
  /** Type of the video that is shown on Android. */
  androidRewardType = 0;
  androidRewardActId = '';
  androidRewardSuccess = false;
  /** Videos left today, by type. */
  letTimes = new Map<number, number>();

  setChannel(channel: Channel): void {
    this.channel = channel;
    this.sdk = channel.sdk;
  }

  /** The channel's implementation of a function, or the default one. If it throws, the error is logged and `failed` runs. */
  getFunction<K extends Exclude<keyof PlatformSDK, 'system'>>(name: K, failed = EmptyFunc): PlatformSDK[K] {
    const own = this.sdk?.[name];
    if (!own) log(`SDK未定义中未定义方法:[${name}], 使用默认方法`);
    const [operation, owner] = own ? [own, this.sdk] : [this.default[name], this.default];
    return ((...args: never[]) => {
      try {
        return (operation as (...args: never[]) => unknown).apply(owner, args);
      } catch (error) {
        console.error(`"${name}" of the channel failed:`, error);
        failed();
        return undefined;
      }
    }) as PlatformSDK[K];
  }

  // ---- account ----

  initSdk(done: () => void, failed?: () => void): void {
    this.getFunction('init', failed)(done);
  }

  /** `failed` runs if the player returns without an account. */
  login(done: (openId: string) => void, failed: () => void): void {
    const login = this.getFunction('login', failed);
    const told = (openId: string): void => (openId ? done(openId) : failed());
    if (fm.debugCtrl.isAndroid) {
      login(told, () => GameStart.ReLogin());
      return;
    }
    const { userCtrl } = fm;
    this.#isLoggingIn = true;
    login((openId, wxOpenId, token, isApple) => {
      // A second answer would change the account of the running game.
      if (!this.#isLoggingIn) return;
      this.#isLoggingIn = false;
      Object.assign(userCtrl, { openId, wxOpenId, token, isApple: Boolean(isApple) });
      told(openId);
    });
  }

  roleLogin(roleId: string): void {
    this.getFunction('roleLogin')(roleId);
  }

  doSwitchAccount(): void {
    log('sdkCtrl===', 'doSwitchAccount');
    this.getFunction('doSwitchAccount')();
  }

  userCenter(): void {
    this.getFunction('userCenter')();
  }

  /** Opens the customer service. */
  callGM(): void {
    this.getFunction('customService')();
  }

  checkUpdate(version: string, done: () => void): void {
    this.getFunction('checkHotupdate')(version, done);
  }

  /** Name of the platform. */
  getSystem(): string {
    return this.sdk?.system ?? this.default.system;
  }

  exitGame(): void {
    this.getFunction('exitGame')();
  }

  vibrate(): void {
    this.getFunction('vibrate')();
  }

  // ---- payment ----

  /** Starts a purchase. The goods arrive as a push after the payment. */
  pay(payId: number, activityId = ''): void {
    const ext = JSON.stringify({ act_id: activityId });
    fm.rechargeCtrl.CS_Recharge_CreateOrder(
      payId,
      (order) =>
        this.getFunction('pay')({
          trade_no: order.TradeNo,
          good_id: order.GoodsPrice,
          good_name: order.GoodsName,
          good_price: order.GoodsPrice,
          player_id: order.PlayerId,
          player_name: order.PlayerName,
          player_lv: order.PlayerLevel,
          server_id: order.ServerId,
          vip_lv: fm.userCtrl.vipLv,
          ext,
          sandbox: 0,
        }),
      ext,
    );
  }

  // ---- storage on the device: texts by key, by default separate for each player ----

  getOnlyKey(key: string): string {
    return `${fm.userCtrl.UserId}-${key}`;
  }

  /** With `only` false, the value is shared by all players of the device. */
  getStorage(key: string, missing = '', only = true): string {
    return this.getFunction('getStorage')(only ? this.getOnlyKey(key) : key, missing) || missing;
  }

  setStorage(key: string, value: string, only = true): void {
    this.getFunction('setStorage')(only ? this.getOnlyKey(key) : key, value);
  }

  getStorageNumber(key: string, missing = 0): number {
    return Number(this.getStorage(key, String(missing)));
  }

  setStorageNumber(key: string, value: number): void {
    this.setStorage(key, String(value));
  }

  getStorageBoolean(key: string, only = true): boolean {
    return this.getStorage(key, '0', only) === '1';
  }

  setStorageBoolean(key: string, value: boolean): void {
    this.setStorage(key, value ? '1' : '0');
  }

  // ---- rewarded videos ----

  /** Shows a video and then claims its reward. Players who may skip videos get the reward at once. */
  showAd(type: number, actId?: string): void {
    this.CS_Video_jump(type, actId, (jump, left) => {
      if (left === 0) fm.uiCtrl.showMsgTxt('今日次数已用完!');
      else if (SKIPPED[jump]) this.#reward(type, actId, SKIPPED[jump]);
      else this.#watch(type, actId);
    });
  }

  /** Asks the server whether the player may skip the video, and how many videos are left. `reason`: see `track_ad_log`. */
  CS_Video_jump(VideoType: number, ActivityId = '', done?: (jump: number, left: number) => void, reason = 1): void {
    this.track_ad_log(VideoType, reason);
    Server.request(Msg_Protocol.Video_jump, { VideoType, ActivityId }, (answer) => {
      this.SC_Video_jump(VideoType, answer);
      done?.(answer.Jump, answer.LeftTime);
    });
  }

  SC_Video_jump(type: number, { LeftTime }: SCVideoJump): void {
    this.letTimes.set(type, LeftTime);
    this.emit(E_SDKCtrl.VideoLeftTime);
  }

  /** Updates the numbers of videos left. */
  setLeftTimes(list: readonly VideoLeftTime[]): void {
    for (const { VideoType, LeftTime } of list) this.letTimes.set(VideoType, LeftTime);
    this.emit(E_SDKCtrl.VideoLeftTime);
  }

  CS_Video_GetReward(VideoType: number, ActivityId = '', done?: () => void): void {
    this.track_ad_log(VideoType, 2);
    const before = this.letTimes.get(VideoType);
    const told = (): void => {
      this.SC_Video_GetReward(VideoType);
      done?.();
    };
    // The player has watched the video: after a lost answer the number of videos left tells whether the reward was given.
    const failed = ({ Code }: Status): void => {
      if (Code === StatusCode.Failed || before === undefined) return;
      const check = (_jump: number, left: number): void => {
        if (left < before) told();
        else this.CS_Video_GetReward(VideoType, ActivityId, done);
      };
      this.CS_Video_jump(VideoType, ActivityId, check, 0);
    };
    Server.request(Msg_Protocol.Video_GetReward, { VideoType, ActivityId }, told, failed);
  }

  SC_Video_GetReward(type: number): void {
    log('视频观看完成', type);
    if (COUNTED.includes(type)) this.CS_Video_jump(type);
    this.emit(E_SDKCtrl.GetVideoReward, type);
  }

  @serverPush(Msg_Push_Protocol.VideoJumpPush)
  SC_VideoJumpPush({ VideoJumpTime }: SCVideoJumpPush): void {
    log('VideoJumpTime', VideoJumpTime);
  }

  #reward(type: number, actId: string | undefined, text: string): void {
    this.CS_Video_GetReward(type, actId, () => fm.uiCtrl.showMsgTxt(text));
  }

  #watch(type: number, actId: string | undefined): void {
    this.androidRewardType = type;
    this.androidRewardActId = actId ?? '';
    if (fm.debugCtrl.isAndroid) {
      this.androidRewardSuccess = false;
      this.getFunction('isRewardLoad')((code, message) => fm.sdkCtrl.androidRewardcCb(code, message));
      return;
    }
    fm.uiCtrl.loadInc();
    let isCovered = true;
    const uncover = (): void => {
      if (isCovered) fm.uiCtrl.loadDec();
      isCovered = false;
    };
    afterMillis(PATIENCE, uncover);
    // The platform may call back more than once.
    let open = true;
    const end = (code: number): void => {
      if (!open) return;
      open = false;
      if (code === 1) this.#reward(type, actId, VIDEO_WATCHED);
      else if (code === 2) fm.uiCtrl.showMsgTxt(VIDEO_BROKEN_OFF);
      else fm.uiCtrl.showMsgTxt(VIDEO_FAILED);
      uncover();
    };
    this.getFunction('showAd', () => end(3))(type, end);
  }

  /** Called by Android devices when the state of a video changes. */
  androidRewardcCb(code: string, message: string): void {
    log('【广告回调】', code, VIDEO_STAGES[code], message);
    if (code === '3') this.getFunction('showReward')();
    else if (code === '4') fm.uiCtrl.showMsgTxt(VIDEO_FAILED);
    else if (code === '8' && !this.androidRewardSuccess) fm.uiCtrl.showMsgTxt(VIDEO_BROKEN_OFF);
    else if (code === '9') {
      this.androidRewardSuccess = true;
      this.#reward(this.androidRewardType, this.androidRewardActId, VIDEO_WATCHED);
    }
  }

  // ---- sharing, clipboard, survey ----

  share(type: number, done: (shared: boolean) => void): void {
    this.getFunction('share')(type, (code) => done(code === 1));
  }

  copy(text: string): boolean {
    fm.uiCtrl.showMsgTxt('已复制到剪切板');
    return this.getFunction('copy')(text);
  }

  survey(surveyId: number | string = 1): void {
    this.getFunction('survey')(surveyId, (answered) => {
      if (!answered) {
        fm.uiCtrl.showMsgTxt('问卷调查未完成');
        return;
      }
      fm.uiCtrl.showMsgTxt('问卷调查已结束');
      this.setStorageBoolean(E_StorageKey.HAS_SEEN_WX_SURVEY + surveyId, true);
      this.emit(E_SDKCtrl.AnswerSurvey);
    });
  }

  // ---- statistics ----

  track(type: string, record: object): void {
    this.getFunction('track')(type, record);
  }

  track_area_log(stageId: number, areaId: number): void {
    this.track('area_log', { stageId, areaId });
  }

  /** Reports a step between launch and home page, once for each player. */
  track_active_log(type: E_TrackType): void {
    const key = `SDK_Track_Type_${type}`;
    if (this.getStorageBoolean(key)) return;
    this.track('active_log', { node_id: type, node_name: NODE_NAMES[type] });
    this.setStorageBoolean(key, true);
  }

  track_battle_log(battle_uid: string, battle_type: string, map_id: number, pet_info: object): void {
    const pet_id = fm.petCtrl.getWearPetId();
    const hero_id = fm.heroCtrl.useHeroId;
    this.track('battle_log', {
      battle_uid,
      battle_type,
      map_id,
      pet_id,
      pet_name: Cfg.get('Pet', pet_id)?.Name ?? '',
      pet_level: 0,
      pet_star: 0,
      pet_info,
      hero_id,
      hero_name: Cfg.get('HeroBase', hero_id)?.Name ?? '',
      hero_level: 0,
      hero_star: 0,
    });
  }

  track_battle_result(record: object): void {
    this.track('battle_result', record);
  }

  /** `reason`: 1 the video was requested, 2 its reward was requested, 0 nothing is reported. */
  track_ad_log(id: number, reason: number): void {
    if (reason <= 0) return;
    const location_name = Cfg.get('VideoAd', id)?.Name ?? '';
    this.track('ad_log', { change_reason: String(reason), location_name, location_id: AD_UNIT_ID });
  }

  override onCrossDay(): void {
    this.letTimes.clear();
  }

  takeSnapshot({ VideoLeftTimeList }: SCMainScene): void {
    this.setLeftTimes(VideoLeftTimeList);
  }
}
