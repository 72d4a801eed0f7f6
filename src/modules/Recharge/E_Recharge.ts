export enum E_RechargeCtrl {
  /** Something was paid for: with its PayId. */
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
  /** The pay switch was looked at again. */
  PayOpen = 'PayOpen',
  LinkInfo = 'LinkInfo',
  LinkReward = 'LinkReward',
  TrafficInfo = 'TrafficInfo',
  TrafficReward = 'TrafficReward',
}

export enum E_TrafficType {
  MonthCard = 1,
}
