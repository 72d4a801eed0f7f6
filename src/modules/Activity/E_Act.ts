export enum E_ActCtrl {
  ActOpen = 'ActOpen',
  ActClose = 'ActClose',
  /** The list of activities has changed. */
  ActInfo = 'ActInfo',
  LuckyWheelPage = 'LuckyWheelPage',
  LuckyWheelRotate = 'LuckyWheelRotate',
  LuckyWheelTask = 'LuckyWheelTask',
  TrafficPage = 'TrafficPage',
  TrafficReward = 'TrafficReward',
  FreeDrawPage = 'FreeDrawPage',
  FreeDrawGet = 'FreeDrawGet',
  FreeDrawOneKeyGet = 'FreeDrawOneKeyGet',
  FreeRewardPage = 'FreeRewardPage',
  FreeRewardGet = 'FreeRewardGet',
  PiggyBank = 'PiggyBank',
  WeekSignPage = 'WeekSignPage',
  LinkReward = 'LinkReward',
}

/** What an activity is for. A feature shows the first one of its group. */
export enum E_ActGroup {
  MonthCard = 1,
  FirstRecharge,
  Pass,
  Container,
  Limit,
  SevenDay,
  LuckyWheel,
  ThousandDraw,
  FreeReward,
  PiggyBank,
  Flip,
  FreeReward2,
}
