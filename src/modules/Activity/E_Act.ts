import type { SCFreeDraw, SCOnlineRouletteMain, SCOnlineRouletteTask, SCRoletteTime } from '../../auto/messages';
import type { Events } from '../../engine';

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

/** Payloads of the events. */
export type ActEvents = Events<
  E_ActCtrl,
  {
    [E_ActCtrl.LuckyWheelPage]: [page: SCOnlineRouletteMain];
    [E_ActCtrl.LuckyWheelRotate]: [answer: SCRoletteTime];
    [E_ActCtrl.LuckyWheelTask]: [page: SCOnlineRouletteTask];
    [E_ActCtrl.FreeDrawPage]: [activityId: string, page: SCFreeDraw];
    [E_ActCtrl.FreeDrawGet]: [activityId?: string];
  }
>;

/** Names of the chains of free rewards, by activity. */
export const E_FreeRewardName: Readonly<Record<string, string>> = {
  freeReward: '御剑飞升',
  freeReward2: '龙焰破穹',
  freeReward3: '冰晶礼赞',
  freeReward4: '雷霆之怒',
  freeReward5: '风卷云翔',
  freeReward6: '暗影秘宝',
};

/** The companion that each chain of free rewards leads to, by activity. */
export const E_FreeRewardCore: Readonly<Record<string, number>> = {
  freeReward: 80002,
  freeReward2: 50003,
  freeReward3: 40002,
  freeReward4: 30002,
  freeReward5: 20002,
  freeReward6: 70002,
};
