import type {
  FirstRecharge,
  PrivilegeCard,
  PrivilegeStatus,
  SCActivitySign,
  SCDailyRecharge,
  SCGift,
  SCMainScene,
  SCPayPush,
  SCPermit,
  SCPrivilegeCard,
  SCPrivilegePush,
  SCRechargeOrder,
  SCSwitchPush,
  SCTotalRecharge,
  SCTrafficPage,
} from '../../auto/messages';
import type { PayListRow } from '../../auto/tables';
import { Global } from '../../boot/Global';
import { BaseCtrl, bindCtrl, Cfg, DATE, fm } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, Server, serverPush } from '../../network';
import { E_PrivilegeType } from '../shared/E_Common';
import { E_RechargeCtrl, type RechargeEvents } from './E_Recharge';

declare module '../../framework' {
  interface Facade {
    rechargeCtrl: RechargeCtrl;
  }
}

/** Server settings that open and close payment: one for Apple devices, one for all others. */
const PAY_SWITCH_APPLE = 3;
const PAY_SWITCH = 4;

/** Everything that is paid for: the switch, purchases, month cards, and the last page of each offer. */
@bindCtrl()
export class RechargeCtrl extends BaseCtrl<RechargeEvents> {
  static override CLS_NAME = 'rechargeCtrl';

  /** Whether paid content is offered. */
  payOpen = true;
  /** By PrivilegeId. */
  previlegeInfo = new Map<number, PrivilegeStatus>();
  monthCardInfo: PrivilegeCard[] = [];
  /** Rewards beside the month card, by their id, until they are claimed. */
  readonly trafficReward = new Map<number, SCTrafficPage>();
  doubleUnlockReward: SCTrafficPage | undefined;
  firstRechargeInfo: FirstRecharge[] = [];
  /** By the pass's type. */
  readonly permitInfo = new Map<number, SCPermit>();
  dailyRechargeInfo: SCDailyRecharge | undefined;
  totalRechargeInfo: SCTotalRecharge | undefined;
  signInInfo: SCActivitySign | undefined;
  tehuiGiftInfo: SCGift | undefined;

  // ---- the switch ----

  /** Looks at the pay switch again. */
  resetPayOpen(): void {
    const key = fm.userCtrl.isApple ? PAY_SWITCH_APPLE : PAY_SWITCH;
    this.payOpen = Number(fm.userCtrl.userConfigs.get(key)) === 1;
    this.emit(E_RechargeCtrl.PayOpen);
  }

  @serverPush(Msg_Push_Protocol.SwitchPush)
  SC_SwitchPush({ SwitchType, SwitchStatus }: SCSwitchPush): void {
    fm.userCtrl.userConfigs.set(SwitchType, String(SwitchStatus));
    if (SwitchType === PAY_SWITCH_APPLE || SwitchType === PAY_SWITCH) this.resetPayOpen();
  }

  // ---- purchases ----

  /** Price and name of what is paid for, in this channel. */
  getCfg(payId: number): PayListRow | undefined {
    return Cfg.get('PayList', 1000 * (Global.config.pay_channel ?? 0) + payId);
  }

  /** Starts a purchase; what was bought comes as a push. */
  CS_Recharge_CreateOrder(PayId: number, done: (order: SCRechargeOrder) => void, NotifyExt: string): void {
    const Channel = Global.config.pay_channel ?? 0;
    Server.request(Msg_Protocol.Recharge_CreateOrder, { Channel, PayId, NotifyExt }, done);
  }

  @serverPush(Msg_Push_Protocol.PayPush)
  SC_PayPush({ PayId }: SCPayPush): void {
    this.emit(E_RechargeCtrl.RechargeSuccess, PayId);
  }

  // ---- month cards ----

  /** Whether a privilege runs now. */
  hasPrivilege(id: number): boolean {
    return DATE.sec < (this.previlegeInfo.get(id)?.PrivilegeEndTime ?? 0);
  }

  @serverPush(Msg_Push_Protocol.PrivilegePush)
  SC_PrivilegePush({ Privilege }: SCPrivilegePush): void {
    if (!Privilege) return;
    const { PrivilegeId } = Privilege;
    this.previlegeInfo.set(PrivilegeId, Privilege);
    if (PrivilegeId === E_PrivilegeType.MonthCard1 || PrivilegeId === E_PrivilegeType.MonthCard2) this.CS_Activity_PrivilegeCard();
  }

  CS_Activity_PrivilegeCard(): void {
    Server.request(Msg_Protocol.Activity_PrivilegeCard, null, (page) => this.SC_Activity_PrivilegeCard(page));
  }

  SC_Activity_PrivilegeCard({ CardInfo, trafficPage, DoubleUnlockReward }: SCPrivilegeCard): void {
    this.monthCardInfo = CardInfo;
    this.emit(E_RechargeCtrl.MonthCardInfo);
    if (trafficPage) {
      this.trafficReward.set(trafficPage.Id, trafficPage);
      fm.SystemCtrl.deleteRewardRed(trafficPage.Id);
      this.emit(E_RechargeCtrl.TrafficInfo, trafficPage);
    }
    this.doubleUnlockReward = DoubleUnlockReward;
    this.emit(E_RechargeCtrl.LinkInfo, DoubleUnlockReward);
  }

  /** The pay switch is one of the player's settings, which `userCtrl` has taken already. */
  takeSnapshot({ PrivilegeList }: SCMainScene): void {
    this.previlegeInfo = new Map(PrivilegeList.map((status) => [status.PrivilegeId, status]));
    this.resetPayOpen();
  }
}
