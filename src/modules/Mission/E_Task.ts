export enum E_TaskCtrl {
  /** Main, daily, weekly or guild tasks have changed. */
  TaskInfo = 'TaskInfo',
  TaskReward = 'TaskReward',
  TriggerGifts = 'TriggerGifts',
  GetTriggerRewards = 'GetTriggerRewards',
  SevenDayTaskInfo = 'SevenDayTaskInfo',
  RandomGiftRefresh = 'RandomGiftRefresh',
  GetRandomGiftReward = 'GetRandomGiftReward',
  RookieDiaryReward = 'RookieDiaryReward',
  AchievementPage = 'AchievementPage',
}

/** The pages that tasks come in. */
export enum E_PageType {
  Main = 1,
  Daily,
  Weekly,
  Camp,
}
