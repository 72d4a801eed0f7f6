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
