import type {
  SCActivitySign,
  SCDailyRecharge,
  SCFirstRecharge,
  SCGift,
  SCLimitShop,
  SCPermit,
  SCTotalRecharge,
  SCTrafficPage,
} from '../../auto/messages';
import type { Events } from '../../engine';

export enum E_RechargeCtrl {
  /** A purchase was completed. Comes with its PayId. */
  RechargeSuccess = 'RechargeSuccess',
  MonthCardInfo = 'MonthCardInfo',
  FirstRecharge = 'FirstRecharge',
  PermitInfo = 'PermitInfo',
  DailyRecharge = 'DailyRecharge',
  TotalRecharge = 'TotalRecharge',
  SignRecharge = 'SignRecharge',
  GiftPage = 'GiftPage',
  BuyGift = 'BuyGift',
  LimitPage = 'LimitPage',
  LimitBuy = 'LimitBuy',
  PermitReward = 'PermitReward',
  SignReward = 'SignReward',
  DailyReward = 'DailyReward',
  TotalReward = 'TotalReward',
  /** `payOpen` was read again. */
  PayOpen = 'PayOpen',
  LinkInfo = 'LinkInfo',
  LinkReward = 'LinkReward',
  TrafficInfo = 'TrafficInfo',
  TrafficReward = 'TrafficReward',
}

/** Payloads of the events. */
export type RechargeEvents = Events<
  E_RechargeCtrl,
  {
    [E_RechargeCtrl.RechargeSuccess]: [payId: number];
    [E_RechargeCtrl.FirstRecharge]: [page: SCFirstRecharge];
    [E_RechargeCtrl.PermitInfo]: [type: number, page: SCPermit];
    [E_RechargeCtrl.DailyRecharge]: [page: SCDailyRecharge];
    [E_RechargeCtrl.TotalRecharge]: [page: SCTotalRecharge];
    [E_RechargeCtrl.SignRecharge]: [page: SCActivitySign];
    [E_RechargeCtrl.GiftPage]: [page: SCGift];
    [E_RechargeCtrl.LimitPage]: [page: SCLimitShop];
    [E_RechargeCtrl.TrafficInfo]: [page: SCTrafficPage];
    [E_RechargeCtrl.LinkInfo]: [page?: SCTrafficPage];
  }
>;

export enum E_TrafficType {
  MonthCard = 1,
}
