import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_MailState, E_OpenId } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';
import { E_ActFlipRedKey } from '../ActFlip/E_ActFlipRedKey';
import { E_ActFreeRewardRedKey, E_ActSevenDaySignRedKey } from '../Activity/E_ActRedKey';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { hasClaimable } from '../Mission/rewards';
import { E_StorageKey } from '../shared/E_Common';
import { redDots } from '../shared/redDots';
import { owns } from '../shared/redRules';
import { E_FightRedKey } from './E_FightRedKey';
import { R_FightLevelBoxRed } from './R_FightLevelBoxRed';
import { E_GiftState, unlockGiftState } from './unlockGifts';

// Red dots of the home page and its own features. Those of offers are in offerReds.ts.
redDots([
  {
    key: E_FightRedKey.All,
    children: [
      E_FightRedKey.Patrol,
      E_FightRedKey.LevelBox,
      E_FightRedKey.Survey,
      E_FightRedKey.Task,
      E_FightRedKey.MoreMenu,
      E_FightRedKey.Endless,
      E_FightRedKey.Pvp,
      E_FightRedKey.ActMonthCard,
      E_FightRedKey.FirstRecharge,
      E_FightRedKey.ActTehui,
      E_FightRedKey.ActGroup,
      E_FightRedKey.ActLimit,
      E_FightRedKey.ActSevenDay,
      E_FightRedKey.ActLuckyWheel,
      E_FightRedKey.ActThousandDraw,
      E_ActFlipRedKey.All,
      E_ActSevenDaySignRedKey.All,
      E_IslandRedKey.Gacha,
      E_ActFreeRewardRedKey.All,
    ],
  },
  {
    key: E_FightRedKey.MoreMenu,
    children: [E_FightRedKey.Mail, E_FightRedKey.Notice, E_FightRedKey.FunctionPreview, E_FightRedKey.Friend],
  },
  { key: E_FightRedKey.Task, children: [E_FightRedKey.DailyTask, E_FightRedKey.Achievement] },
  { key: E_FightRedKey.Friend, children: [E_FightRedKey.FriendAdd, E_FightRedKey.FriendGift] },

  {
    key: E_FightRedKey.Patrol,
    openId: E_OpenId.Patrol,
    when: () => Boolean(fm.userCtrl.UserInfo) && fm.StageCtrl.maxStage > 0,
    told: E_SystemRedType.PatrolReward,
    rule: () => fm.patrolCtrl.patrolEndTime > 0 && fm.patrolCtrl.rewards.length > 0,
  },
  { key: E_FightRedKey.LevelBox, rule: () => R_FightLevelBoxRed.red_indexs.length > 0 },
  {
    key: E_FightRedKey.Survey,
    rule: () => {
      const { surveyId } = fm.SystemCtrl;
      return Boolean(surveyId) && !fm.sdkCtrl.getStorageBoolean(E_StorageKey.HAS_SEEN_WX_SURVEY + surveyId);
    },
  },
  {
    key: E_FightRedKey.Mail,
    told: E_SystemRedType.Mail,
    // A read mail counts until its reward is claimed.
    rule: () =>
      fm.SystemCtrl.MailList.some(
        ({ IsRead, Reward }) => IsRead === E_MailState.Unread || (IsRead === E_MailState.Read && Reward.length > 0),
      ),
  },
  { key: E_FightRedKey.Notice, told: E_SystemRedType.Notice },
  {
    key: E_FightRedKey.DailyTask,
    openId: E_OpenId.DailyTask,
    told: E_SystemRedType.DailyTask,
    rule: () => {
      const page = fm.taskCtrl.dailyTaskInfo;
      return [page?.TaskInfo, page?.ProgressAwards, page?.WeekProgressAwards].some(hasClaimable);
    },
  },
  {
    key: E_FightRedKey.Achievement,
    // Achievements are unlocked together with the daily tasks.
    openId: E_OpenId.DailyTask,
    told: E_SystemRedType.Achievement,
    rule: () => hasClaimable(fm.taskCtrl.achievementInfo?.AchievenmentList),
  },
  { key: E_FightRedKey.Endless, openId: E_OpenId.Endless, rule: () => owns(E_ItemId.EndlessTicket) },
  { key: E_FightRedKey.Pvp, openId: E_OpenId.Pvp, rule: () => owns(E_ItemId.PvpTicket) },
  {
    key: E_FightRedKey.FunctionPreview,
    rule: () =>
      fm.SystemCtrl.unlockFuncs.some(
        (id) => unlockGiftState(id) === E_GiftState.Claimable && Cfg.get('FunctionEnabled', id, true)?.DisplayReward.length,
      ),
  },
  { key: E_FightRedKey.FriendAdd, openId: E_OpenId.Friend, told: E_SystemRedType.FriendAdd },
  { key: E_FightRedKey.FriendGift, openId: E_OpenId.Friend, told: E_SystemRedType.FriendGiveEnergy },
]);
