import { E_SystemRedType } from '../../../content/enums';
import { E_Switch } from '../../../content/vocabulary';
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
import { passes } from './passes';

declare module '../../framework' {
  interface Facade {
    rechargeCtrl: RechargeCtrl;
  }
}

/** Payments: whether they are enabled, purchases, month cards, and the latest page of each offer. */
@bindCtrl()
export class RechargeCtrl extends BaseCtrl<RechargeEvents> {
  static override CLS_NAME = 'rechargeCtrl';

  /** Whether paid content is offered. */
  payOpen = true;
  /** Privileges by PrivilegeId. */
  previlegeInfo = new Map<number, PrivilegeStatus>();
  monthCardInfo: PrivilegeCard[] = [];
  /** Gifts beside the month cards by id, until they are claimed. */
  readonly trafficReward = new Map<number, SCTrafficPage>();
  doubleUnlockReward: SCTrafficPage | undefined;
  firstRechargeInfo: FirstRecharge[] = [];
  /** Pages of the passes, by type. */
  readonly permitInfo = new Map<number, SCPermit>();
  dailyRechargeInfo: SCDailyRecharge | undefined;
  totalRechargeInfo: SCTotalRecharge | undefined;
  signInInfo: SCActivitySign | undefined;
  tehuiGiftInfo: SCGift | undefined;

  // ---- whether payments are enabled ----

  /** Reads from the server settings whether payments are enabled. */
  resetPayOpen(): void {
    const key = fm.userCtrl.isApple ? E_Switch.PayApple : E_Switch.Pay;
    this.payOpen = Number(fm.userCtrl.userConfigs.get(key)) === 1;
    this.emit(E_RechargeCtrl.PayOpen);
  }

  @serverPush(Msg_Push_Protocol.SwitchPush)
  SC_SwitchPush({ SwitchType, SwitchStatus }: SCSwitchPush): void {
    fm.userCtrl.userConfigs.set(SwitchType, String(SwitchStatus));
    if (SwitchType === E_Switch.PayApple || SwitchType === E_Switch.Pay) this.resetPayOpen();
  }

  // ---- purchases ----

  /** Price and name of a product in the player's payment channel. */
  getCfg(payId: number): PayListRow | undefined {
    return Cfg.get('PayList', 1000 * (Global.config.pay_channel ?? 0) + payId);
  }

  /** Price of a product as text; '' without the product. */
  priceOf(payId: number): string {
    return this.getCfg(payId)?.PriceLang ?? '';
  }

  /** Creates an order. The goods arrive as a push after the payment. */
  CS_Recharge_CreateOrder(PayId: number, done: (order: SCRechargeOrder) => void, NotifyExt: string): void {
    const Channel = Global.config.pay_channel ?? 0;
    Server.request(Msg_Protocol.Recharge_CreateOrder, { Channel, PayId, NotifyExt }, done);
  }

  @serverPush(Msg_Push_Protocol.PayPush)
  SC_PayPush({ PayId }: SCPayPush): void {
    this.emit(E_RechargeCtrl.RechargeSuccess, PayId);
  }

  // ---- month cards ----

  /** Whether a privilege is active now. */
  hasPrivilege(id: number): boolean {
    return DATE.sec < (this.previlegeInfo.get(id)?.PrivilegeEndTime ?? 0);
  }

  /** Seconds until the privilege ends. Negative after its end. */
  getPrivilegeLeftTime(id: number): number {
    const status = this.previlegeInfo.get(id);
    return status ? status.PrivilegeEndTime - DATE.sec : 0;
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

  CS_Activity_TrafficAward(Id: number): void {
    Server.request(Msg_Protocol.Activity_TrafficAward, { Id }, () => {
      this.trafficReward.delete(Id);
      this.emit(E_RechargeCtrl.TrafficReward);
    });
  }

  CS_Activity_PrivilegeCardDoubleReward(): void {
    Server.request(Msg_Protocol.Activity_PrivilegeCardDoubleReward, null, () => {
      this.doubleUnlockReward = undefined;
      fm.SystemCtrl.privilegeDoubleUnlockReward = 0;
      this.emit(E_RechargeCtrl.LinkReward);
    });
  }

  // ---- first recharge ----

  CS_Activity_FirstRecharge(): void {
    Server.request(Msg_Protocol.Activity_FirstRecharge, null, (page) => {
      this.firstRechargeInfo = page.FirstRecharge;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.FirstRecharge);
      this.emit(E_RechargeCtrl.FirstRecharge, page);
    });
  }

  /** Claims the claimable day of a tier. */
  CS_Activity_FirstRechargeReward(Id: number): void {
    Server.request(Msg_Protocol.Activity_FirstRechargeReward, { Id }, () => this.CS_Activity_FirstRecharge());
  }

  // ---- passes ----

  CS_Activity_Permit(Type: number): void {
    Server.request(Msg_Protocol.Activity_Permit, { Type }, (page) => {
      this.permitInfo.set(Type, page);
      const red = passes[Type - 1]?.red;
      if (red) fm.SystemCtrl.deleteDefaultRed(red);
      this.emit(E_RechargeCtrl.PermitInfo, Type, page);
    });
  }

  /** `PayType` is 1 for the free track, 2 for the paid one, 4 for both. */
  CS_Activity_PermitReward(Type: number, PayType: number): void {
    Server.request(Msg_Protocol.Activity_PermitReward, { Type, PayType }, () => this.emit(E_RechargeCtrl.PermitReward));
  }

  // ---- daily and total recharge ----

  CS_Activity_DailyRecharge(ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_DailyRechargeNew, { ActivityId }, (page) => {
      this.dailyRechargeInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.DailyRecharge);
      this.emit(E_RechargeCtrl.DailyRecharge, page);
    });
  }

  /** `DailyType` is 1 for the reward of a day, 2 for a chest. */
  CS_Activity_DailyRechargeAward(ActivityId: string, DailyType: number, Group: number, Days: number): void {
    Server.request(Msg_Protocol.Activity_DailyRechargeAwardNew, { DailyType, Group, Days, ActivityId }, () =>
      this.emit(E_RechargeCtrl.DailyReward),
    );
  }

  CS_Activity_TotalRecharge(): void {
    Server.request(Msg_Protocol.Activity_TotalRecharge, null, (page) => {
      this.totalRechargeInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.TotalRecharge);
      this.emit(E_RechargeCtrl.TotalRecharge, page);
    });
  }

  /** Claims every claimable tier. */
  CS_Activity_TotalRechargeReward(): void {
    Server.request(Msg_Protocol.Activity_TotalRechargeReward, null, () => this.emit(E_RechargeCtrl.TotalReward));
  }

  // ---- sign-in gifts ----

  CS_Activity_Sign(ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_Sign, { ActivityId }, (page) => {
      this.signInInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.SignGift);
      this.emit(E_RechargeCtrl.SignRecharge, page);
    });
  }

  /** Signs in for today, or for a missed day at its price. */
  CS_Activity_SignReward(Days: number, ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_SignReward, { Days, ActivityId }, () => this.emit(E_RechargeCtrl.SignReward));
  }

  // ---- special offers ----

  CS_Activity_PreferentialPage(ActivityId: string, done?: () => void): void {
    Server.request(Msg_Protocol.Activity_PreferentialPage, { ActivityId }, (page) => {
      this.tehuiGiftInfo = page;
      fm.SystemCtrl.deleteDefaultRed(E_SystemRedType.TehuiGift);
      this.emit(E_RechargeCtrl.GiftPage, page);
      done?.();
    });
  }

  CS_Activity_PreferentialBuy(Id: number, ActivityId: string): void {
    Server.request(Msg_Protocol.Activity_PreferentialBuy, { Id, ActivityId }, () => this.emit(E_RechargeCtrl.BuyGift));
  }

  CS_Shop_LimitPage(ActivityId: string, wait?: boolean): void {
    Server.request(Msg_Protocol.Shop_LimitPage, { ActivityId }, (page) => this.emit(E_RechargeCtrl.LimitPage, page), undefined, { wait });
  }

  CS_Shop_LimitBuy(ActivityId: string, ShopId: number, Num = 1): void {
    Server.request(Msg_Protocol.Shop_LimitBuy, { ShopId, Num, ActivityId }, () => this.emit(E_RechargeCtrl.LimitBuy));
  }

  /** `payOpen` is not read here, because it is among the settings that `userCtrl` handles. */
  takeSnapshot({ PrivilegeList }: SCMainScene): void {
    this.previlegeInfo = new Map(PrivilegeList.map((status) => [status.PrivilegeId, status]));
    this.resetPayOpen();
  }
}
