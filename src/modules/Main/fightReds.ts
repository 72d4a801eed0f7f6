import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_OpenId } from '../../../content/vocabulary';
import { Global } from '../../boot/Global';
import { Cfg, fm, redDots } from '../../framework';
import { E_ActFlipRedKey } from '../ActFlip/E_ActFlipRedKey';
import { E_ActFreeRewardRedKey, E_ActSevenDaySignRedKey } from '../Activity/E_ActRedKey';
import { E_IslandRedKey } from '../Island/E_IslandRedKey';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_TaskCtrl } from '../Mission/E_Task';
import { hasClaimable } from '../Mission/rewards';
import { E_MailState, E_SystemCtrl } from '../System/E_System';
import { E_StorageKey } from '../shared/E_Common';
import { owns, told, unlocked } from '../shared/redRules';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { E_UserCtrl } from '../shared/UserCtrl';
import { E_FightRedKey } from './E_FightRedKey';
import { E_PatrolCtrl } from './E_Patrol';
import { E_StageCtrl } from './E_Stage';
import { R_FightLevelBoxRed } from './R_FightLevelBoxRed';

// The home page and its own features. The dots of offers are in offerReds.ts.
redDots({
  R_FightRed: {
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
  R_FightMoreMenuRed: {
    key: E_FightRedKey.MoreMenu,
    children: [E_FightRedKey.Mail, E_FightRedKey.Notice, E_FightRedKey.FunctionPreview, E_FightRedKey.Friend],
  },
  R_TaskRed: { key: E_FightRedKey.Task, screen: 'UI_MissionDlg', children: [E_FightRedKey.DailyTask, E_FightRedKey.Achievement] },
  R_FriendRed: { key: E_FightRedKey.Friend, screen: 'UI_FriendDlg', children: [E_FightRedKey.FriendAdd] },

  R_FightPatrolRed: {
    key: E_FightRedKey.Patrol,
    after: () => [
      [fm.patrolCtrl, E_PatrolCtrl.PatrolInfo],
      [fm.userCtrl, E_UserCtrl.MainSceneInfo],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
    ],
    rule: () =>
      unlocked(E_OpenId.Patrol) &&
      Boolean(fm.userCtrl.UserInfo) &&
      fm.StageCtrl.maxStage > 0 &&
      (told(E_SystemRedType.PatrolReward) || (fm.patrolCtrl.patrolEndTime > 0 && fm.patrolCtrl.rewards.length > 0)),
  },
  R_FightLevelBoxRed: {
    key: E_FightRedKey.LevelBox,
    after: () => [[fm.StageCtrl, E_StageCtrl.StageInfo]],
    rule: () => R_FightLevelBoxRed.refresh().length > 0,
  },
  R_UserSurveyRed: {
    key: E_FightRedKey.Survey,
    after: () => [
      [fm.sdkCtrl, E_SDKCtrl.AnswerSurvey],
      [fm.SystemCtrl, E_SystemCtrl.SetGlobalConfig],
      [fm.userCtrl, E_UserCtrl.MainSceneInfo],
    ],
    rule: () => {
      const { WX_SURVEY_ID } = Global.config;
      return Boolean(WX_SURVEY_ID) && !fm.sdkCtrl.getStorageBoolean(E_StorageKey.HAS_SEEN_WX_SURVEY + WX_SURVEY_ID);
    },
  },
  R_EMailRed: {
    key: E_FightRedKey.Mail,
    after: () => [[fm.SystemCtrl, E_SystemCtrl.MailPage, E_SystemCtrl.SystemRed]],
    // A mail that was read counts until its reward is taken.
    rule: () =>
      told(E_SystemRedType.Mail) ||
      fm.SystemCtrl.MailList.some(
        ({ IsRead, Reward }) => IsRead === E_MailState.Unread || (IsRead === E_MailState.Read && Reward.length > 0),
      ),
  },
  R_NoticeRed: {
    key: E_FightRedKey.Notice,
    after: () => [[fm.SystemCtrl, E_SystemCtrl.SystemRed]],
    rule: () => told(E_SystemRedType.Notice),
  },
  R_DailyTaskRed: {
    key: E_FightRedKey.DailyTask,
    after: () => [
      [fm.taskCtrl, E_TaskCtrl.TaskInfo],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => {
      const page = fm.taskCtrl.dailyTaskInfo;
      return (
        unlocked(E_OpenId.DailyTask) &&
        (told(E_SystemRedType.DailyTask) || hasClaimable(page?.TaskInfo) || hasClaimable(page?.ProgressAwards))
      );
    },
  },
  R_AchievementRed: {
    key: E_FightRedKey.Achievement,
    after: () => [
      [fm.taskCtrl, E_TaskCtrl.AchievementPage],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    // Achievements open together with the daily tasks.
    rule: () =>
      unlocked(E_OpenId.DailyTask) && (told(E_SystemRedType.Achievement) || hasClaimable(fm.taskCtrl.achievementInfo?.AchievenmentList)),
  },
  R_EndlessRed: {
    key: E_FightRedKey.Endless,
    screen: 'UI_EndlessRankView',
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
      [fm.SystemCtrl, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () => unlocked(E_OpenId.Endless) && owns(E_ItemId.EndlessTicket),
  },
  R_PvpRed: {
    key: E_FightRedKey.Pvp,
    screen: 'UI_PVPRankView',
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
      [fm.SystemCtrl, E_SystemCtrl.FunctionEnabled],
    ],
    rule: () => unlocked(E_OpenId.Pvp) && owns(E_ItemId.PvpTicket),
  },
  R_FunctionPreviewRed: {
    key: E_FightRedKey.FunctionPreview,
    after: () => [[fm.SystemCtrl, E_SystemCtrl.FunctionEnabled, E_SystemCtrl.FunctionEnabledReward]],
    rule: () => {
      const { unlockFuncs, getedFunctionReward } = fm.SystemCtrl;
      return Cfg.allArr('FunctionEnabled').some(
        ({ Id, DisplayReward }) => DisplayReward[0]?.length && unlockFuncs.includes(Id) && !getedFunctionReward.includes(Id),
      );
    },
  },
  R_FriendRedAdd: {
    key: E_FightRedKey.FriendAdd,
    after: () => [[fm.SystemCtrl, E_SystemCtrl.SystemRed]],
    rule: () => unlocked(E_OpenId.Friend) && told(E_SystemRedType.FriendAdd),
  },
});
