import { E_SystemRedType } from '../../../content/enums';
import { E_MailState, type E_OpenId, E_UnlockType } from '../../../content/vocabulary';
import type {
  CSAwardList,
  SCCrossDayVideoLeftTime,
  SCMailList,
  SCMainScene,
  SCNotice,
  SCRedPush,
  SCScenePush,
  SCTime,
  ServerNotice,
  UserMail,
} from '../../auto/messages';
import { Global } from '../../boot/Global';
import { afterMillis } from '../../engine';
import { BaseCtrl, bindCtrl, Cfg, DATE, EmptyFunc, facade, fm, log, textureMgr, uiMgr } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { E_GuideTriggerType } from '../Guide/E_Guide';
import { E_StorageKey } from '../shared/E_Common';
import { RemoteUtil } from '../shared/RemoteUtil';
import { E_UICtrl } from '../shared/UICtrl';
import { Agreements } from './Agreements';
import { E_SystemCtrl, type SystemEvents } from './E_System';
import { getUnlockMsg } from './unlockText';

declare module '../../framework' {
  interface Facade {
    SystemCtrl: SystemCtrl;
  }
}

/** Tables whose first row contains the rules of a mode. */
type RuleTable = 'BossRule' | 'EndlessRule' | 'RookieRule' | 'OnlineWheelRule' | 'LoongRule';

/** In place of a mail's id: all mails. */
const ALL_MAILS = '-1';
const { Day, Hour, Minute, Second } = DATE.TimeConst;

/** Server functions for all features: unlocks, red-dot flags, clock, mail, notices, texts, gift codes. */
@bindCtrl()
export class SystemCtrl extends BaseCtrl<SystemEvents> {
  static override CLS_NAME = 'SystemCtrl';

  unlockFuncs: number[] = [];
  /** Functions whose unlock gift is claimed. */
  getedFunctionReward: number[] = [];
  /** Red-dot flags of the server. Each is deleted when its feature has loaded its page. */
  readonly systemReds = new Set<E_SystemRedType>();
  readonly trafficRewardReds = new Set<number>();
  /** 1 while the reward for the double unlock can be claimed. */
  privilegeDoubleUnlockReward = 0;
  MailList: UserMail[] = [];
  /** The first notice of the last loaded page. */
  NoticeInfo: ServerNotice | undefined;
  /** Ids of confirmations that the player has switched off for this login. */
  readonly tipAgreeIds = new Set<number>();

  /** The next midnight, in milliseconds of the server's clock. */
  midnight = Number.POSITIVE_INFINITY;

  readonly #agreements = new Agreements();
  #stopDay = (): void => {};

  /** The channel's present survey. Its red dot looks here, so that `SetGlobalConfig` updates it. */
  get surveyId(): number | string | undefined {
    return Global.config.WX_SURVEY_ID;
  }

  // ---- unlocked functions ----

  isFunctionUnlock(openId: E_OpenId): boolean {
    return this.unlockFuncs.includes(openId);
  }

  /** Calls `done` if the function is unlocked. Else shows how to unlock it. */
  assertOpen(openId: E_OpenId, done?: () => void): boolean {
    const open = this.isFunctionUnlock(openId);
    if (open) done?.();
    else fm.uiCtrl.showMsgTxt(getUnlockMsg(Cfg.get('FunctionEnabled', openId)?.UnlockType ?? []) || '功能未开启');
    return open;
  }

  @serverPush(Msg_Push_Protocol.ScenePush)
  SC_ScenePush({ UnlockScene }: SCScenePush): void {
    // After a slow answer, the snapshot may have told some already.
    const functions = UnlockScene.filter((id) => !this.isFunctionUnlock(id));
    if (!functions.length) return;
    this.announce(functions);
    this.unlockFuncs.push(...functions);
    this.emit(E_SystemCtrl.FunctionEnabled);
  }

  /** Presents newly unlocked functions on the home page, and starts their guides. */
  announce(functions: readonly number[]): void {
    // Sorted as strings: 12 comes before 3.
    for (const id of [...functions].sort()) {
      const row = Cfg.get('FunctionEnabled', id);
      if (!row?.IsPopup) continue;
      // The dialog opens later, on the home page.
      textureMgr.loadRes(RemoteUtil.getPng(row.Icon), EmptyFunc);
      uiMgr.waitInLine('UI_UnlockDlg', { id });
      this.#setUnseen([...this.unseenFuncs, id]);
      fm.uiCtrl.emit(E_UICtrl.UIWaitInLine);
      fm.guideCtrl.trigger(E_GuideTriggerType.OpenId, id);
    }
  }

  /**
   * Functions that still wait to be presented. The device keeps them, because the player may close the page before. Who has
   * won a later stage on another device knows them.
   */
  get unseenFuncs(): number[] {
    const noted: number[] = JSON.parse(fm.sdkCtrl.getStorage(E_StorageKey.UnseenFunctions, '[]'));
    const isLate = ([kind, stage = 0]: readonly number[]): boolean => kind === E_UnlockType.Stage && stage < fm.StageCtrl.maxStage;
    return noted.filter((id) => !Cfg.get('FunctionEnabled', id, true)?.UnlockType.some(isLate));
  }

  #setUnseen(functions: readonly number[]): void {
    fm.sdkCtrl.setStorage(E_StorageKey.UnseenFunctions, JSON.stringify([...new Set(functions)]));
  }

  /** Called when a function is presented. */
  seen(id: number): void {
    this.#setUnseen(this.unseenFuncs.filter((other) => other !== id));
  }

  /** Claims the gifts of all unlocked functions. */
  CS_MainScene_UnlockGift(): void {
    Server.request(Msg_Protocol.MainScene_UnlockGift, null, (answer) => this.SC_MainScene_UnlockGift(answer));
  }

  SC_MainScene_UnlockGift({ AwardIndex }: CSAwardList): void {
    this.getedFunctionReward = AwardIndex;
    this.emit(E_SystemCtrl.FunctionEnabledReward);
  }

  // ---- red-dot flags ----

  hasRed(type: E_SystemRedType): boolean {
    return this.systemReds.has(type);
  }

  setSystemRed(types: readonly E_SystemRedType[]): void {
    for (const type of types) this.systemReds.add(type);
    this.emit(E_SystemCtrl.SystemRed);
    if (types.includes(E_SystemRedType.ActivityFreeShop)) fm.actCtrl.findFreeRewards();
  }

  deleteDefaultRed(type: E_SystemRedType): void {
    this.systemReds.delete(type);
    this.emit(E_SystemCtrl.SystemRed);
  }

  @serverPush(Msg_Push_Protocol.RedPush)
  SC_RedPush({ SystemId, OffSystemId }: SCRedPush): void {
    for (const type of OffSystemId) this.deleteDefaultRed(type);
    this.setSystemRed(SystemId);
    this.emit(E_SystemCtrl.RedPush, [...SystemId, ...OffSystemId]);
  }

  hasReward(id: number): boolean {
    return this.trafficRewardReds.has(id);
  }

  setRewardRed(ids: readonly number[]): void {
    for (const id of ids) this.trafficRewardReds.add(id);
    this.emit(E_SystemCtrl.RewardRed);
  }

  deleteRewardRed(id: number): void {
    this.trafficRewardReds.delete(id);
    this.emit(E_SystemCtrl.RewardRed);
  }

  // ---- clock ----

  /** Sets the game's clock to the server's, and starts the timer for the next day. */
  CS_Test_getTime(done?: (time: SCTime) => void): void {
    Server.request(Msg_Protocol.Login_getTime, null, (answer) => {
      this.SC_Test_getTime(answer);
      done?.(answer);
    });
  }

  SC_Test_getTime(answer: SCTime): void {
    DATE.setServerSec(answer.Timestamp);
    this.emit(E_SystemCtrl.GetTime, answer);
    const midnight = answer.CorssDayTimeStamp * Second;
    // The device may have slept through a midnight, or the server has moved to a time zone where the next day has begun.
    const isNewDay = midnight - this.midnight > Day / 2;
    this.#awaitDay(midnight);
    if (isNewDay) this.checkCrossDay();
    fm.shopCtrl.wheel.threeDrawInit();
  }

  checkCrossDay(): void {
    facade.crossDay();
    log('systemCrossDay!!!');
    this.CS_Login_CrossDay();
    this.emit(E_SystemCtrl.CrossDay);
  }

  CS_Login_CrossDay(): void {
    Server.request(Msg_Protocol.Login_CrossDay, null, (answer) => this.SC_Login_CrossDay(answer), undefined, { wait: false });
  }

  SC_Login_CrossDay({ VideoLeftTimeList }: SCCrossDayVideoLeftTime): void {
    fm.sdkCtrl.setLeftTimes(VideoLeftTimeList);
  }

  #awaitDay(boundary: number): void {
    this.#stopDay();
    this.midnight = boundary;
    const left = Math.max(0, boundary - DATE.now);
    log(`${[left / Hour, (left % Hour) / Minute, (left % Minute) / Second].map(Math.floor).join(':')}后, 跨天`);
    this.#stopDay = afterMillis(left, () => {
      // The device may have slept through several days.
      const days = 1 + Math.max(0, Math.floor((DATE.now - boundary) / Day));
      this.#awaitDay(boundary + days * Day);
      this.checkCrossDay();
    });
  }

  // ---- mail ----

  CS_Mail_Page(): void {
    Server.request(Msg_Protocol.Mail_Page, null, (answer) => this.SC_Mail_Page(answer));
  }

  SC_Mail_Page({ MailInfo }: SCMailList): void {
    this.MailList = MailInfo;
    this.deleteDefaultRed(E_SystemRedType.Mail);
    this.emit(E_SystemCtrl.MailPage);
  }

  CS_Mail_Read(MailId: string): void {
    Server.request(Msg_Protocol.Mail_Read, { MailId }, () => this.SC_Mail_Read(MailId));
  }

  SC_Mail_Read(mailId: string): void {
    const mail = this.MailList.find(({ MailId }) => MailId === mailId);
    if (mail && mail.IsRead !== E_MailState.Claimed) mail.IsRead = E_MailState.Read;
    this.emit(E_SystemCtrl.MailPage, mailId);
  }

  /** Claims the attachments of a mail. Default: those of all mails. */
  CS_Mail_GetReward(MailId = ALL_MAILS, done?: () => void): void {
    Server.request(Msg_Protocol.Mail_GetReward, { MailId }, () => {
      this.SC_Mail_GetReward();
      done?.();
    });
  }

  SC_Mail_GetReward(): void {
    this.emit(E_SystemCtrl.MailGetReward);
    this.emit(E_SystemCtrl.MailPage);
  }

  /** Deletes mails. The server decides which. */
  CS_Mail_Delete(): void {
    Server.request(Msg_Protocol.Mail_Delete, null, () => this.CS_Mail_Page());
  }

  // ---- notices ----

  CS_Notice_Page(done?: (notices: ServerNotice[]) => void): void {
    Server.request(Msg_Protocol.ServerNotice_Page, null, (answer) => {
      this.SC_Notice_Page(answer);
      done?.(answer.NoticeList);
    });
  }

  SC_Notice_Page({ NoticeList }: SCNotice): void {
    this.NoticeInfo = NoticeList[0];
    this.deleteDefaultRed(E_SystemRedType.Notice);
    this.emit(E_SystemCtrl.NoticePage);
    this.CS_ServerNotice_Read(Math.max(-1, ...NoticeList.map(({ NoticeId }) => NoticeId)));
  }

  /** Marks all notices up to this id as read. */
  CS_ServerNotice_Read(NoticeId: number): void {
    Server.request(Msg_Protocol.ServerNotice_Read, { NoticeId });
  }

  // ---- texts: each arrives with the event `InfoShow` ----

  loadPrivate(): void {
    this.#agreements.read(Global.config.privacy_policy, this.#showInfo, true);
  }

  loadUser(): void {
    this.#agreements.read(Global.config.user_protocol, this.#showInfo, true);
  }

  loadChild(): void {
    this.#agreements.read(Global.config.child_protect, this.#showInfo, false);
  }

  loadBossRule(): void {
    this.#showRule('BossRule');
  }

  loadEndlessRule(): void {
    this.#showRule('EndlessRule');
  }

  loadSevenDayRule(): void {
    this.#showRule('RookieRule');
  }

  loadLuckyWheelRule(): void {
    this.#showRule('OnlineWheelRule');
  }

  loadDragonRule(): void {
    this.#showRule('LoongRule');
  }

  #showRule(table: RuleTable): void {
    this.#showInfo(Cfg.get(table, 1)?.Rule ?? '');
  }

  readonly #showInfo = (text: string): void => {
    this.emit(E_SystemCtrl.InfoShow, text);
  };

  // ---- gift codes ----

  CS_MainScene_VerifyCode(Code: string): void {
    Server.request(Msg_Protocol.MainScene_VerifyCode, { Code }, () => this.SC_MainScene_VerifyCode());
  }

  SC_MainScene_VerifyCode(): void {
    this.emit(E_SystemCtrl.GiftCodeExchange);
  }

  // ---- confirmations that the player has switched off ----

  addTipAgreeIds(id: number): void {
    this.tipAgreeIds.add(id);
  }

  delTipAgreeIds(id: number): void {
    this.tipAgreeIds.delete(id);
  }

  /** Whether the player has switched off this confirmation for the present login. */
  isJumpTipAgree(id: number): boolean {
    return this.tipAgreeIds.has(id);
  }

  override onDispose(): void {
    this.#stopDay();
  }

  takeSnapshot({ UnlockScene, PrivilegeDoubleUnlockReward, RedList, TrafficStatus, UnlockGift }: SCMainScene): void {
    this.unlockFuncs = UnlockScene;
    this.privilegeDoubleUnlockReward = PrivilegeDoubleUnlockReward;
    this.systemReds.clear();
    this.setSystemRed(RedList);
    this.trafficRewardReds.clear();
    this.setRewardRed(TrafficStatus);
    this.getedFunctionReward = UnlockGift;
    this.emit(E_SystemCtrl.FunctionEnabled);
    this.emit(E_SystemCtrl.FunctionEnabledReward);
  }
}
