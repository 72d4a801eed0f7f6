export enum E_TaskCtrl {
  /** Main, daily, weekly or guild tasks were updated. */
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

/** Types of task pages, as requests name them. */
export enum E_PageType {
  Main = 1,
  Daily,
  Weekly,
  Camp,
}
