import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_RewardStatus } from '../../../content/vocabulary';
import { fm, redDots } from '../../framework';
import { E_ActCtrl } from '../Activity/E_Act';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_TaskCtrl } from '../Mission/E_Task';
import { hasClaimable } from '../Mission/rewards';
import { E_RechargeCtrl, E_TrafficType } from '../Recharge/E_Recharge';
import { E_SystemCtrl } from '../System/E_System';
import { E_GameCtrl } from '../shared/E_Game';
import { owns, told } from '../shared/redRules';
import { E_FightRedKey } from './E_FightRedKey';
import { E_StageCtrl } from './E_Stage';
import {
  R_ActDailyRechargeRed,
  R_ActGoupRed,
  R_ActLuckyWheelRed,
  R_ActPassRed,
  R_ActSevenDayRed,
  R_ActTehuiGiftRed,
  R_ActThousandDrawRed,
  R_FirstRechargeRed,
} from './offers';

/** Passes by their type. The pass screen shows some of them only when their gate is open. */
const passes: { readonly [type: number]: { readonly red: E_SystemRedType; readonly gate?: () => boolean } } = {
  1: { red: E_SystemRedType.ActPass1, gate: R_ActPassRed.gemRedLogic },
  2: { red: E_SystemRedType.ActPass2 },
  3: { red: E_SystemRedType.ActPass3 },
  4: { red: E_SystemRedType.ActPass4, gate: R_ActPassRed.heroRedLogic },
};

redDots({
  R_ActTehuiRed: {
    key: E_FightRedKey.ActTehui,
    screen: 'UI_ActPassView',
    children: Object.keys(passes).map((type) => [E_FightRedKey.ActPass, type] as const),
  },
  R_ActGoupRed: {
    key: E_FightRedKey.ActGroup,
    screen: 'UI_ActContainer4View2',
    children: [E_FightRedKey.ActDailyRecharge, E_FightRedKey.ActTotalRecharge, E_FightRedKey.ActSign, E_FightRedKey.ActTehuiGift],
  },

  R_FirstRechargeRed: {
    key: E_FightRedKey.FirstRecharge,
    screen: 'UI_FirstRechargeDlg',
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.FirstRecharge],
    ],
    rule: () =>
      R_FirstRechargeRed.condition() &&
      (told(E_SystemRedType.FirstRecharge) || fm.rechargeCtrl.firstRechargeInfo.some(R_FirstRechargeRed.hasDayRed)),
  },
  R_ActMonthCardRed: {
    key: E_FightRedKey.ActMonthCard,
    screen: 'UI_MonthCardDlg',
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.RewardRed],
      [fm.rechargeCtrl, E_RechargeCtrl.TrafficReward, E_RechargeCtrl.LinkReward, E_RechargeCtrl.LinkInfo],
      [fm.StageCtrl, E_StageCtrl.MaxStage],
    ],
    rule: () => {
      const { rechargeCtrl, SystemCtrl } = fm;
      const rewards = [rechargeCtrl.trafficReward.get(E_TrafficType.MonthCard), rechargeCtrl.doubleUnlockReward];
      return (
        fm.actCtrl.monthCardOpenCondition() &&
        (SystemCtrl.hasReward(E_TrafficType.MonthCard) ||
          SystemCtrl.privilegeDoubleUnlockReward === 1 ||
          hasClaimable(rewards.filter((reward) => reward !== undefined)))
      );
    },
  },
  R_ActPassRed: {
    key: E_FightRedKey.ActPass,
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.PermitInfo],
      [fm.GameCtrl, E_GameCtrl.NewMissionComplete],
    ],
    rule: (param) => {
      const type = Number(param);
      const pass = passes[type];
      if (!pass || !R_ActPassRed.condition() || pass.gate?.() === false) return false;
      return told(pass.red) || R_ActPassRed.hasRed(fm.rechargeCtrl.permitInfo.get(type));
    },
  },
  R_ActDailyRechargeRed: {
    key: E_FightRedKey.ActDailyRecharge,
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.DailyRecharge],
      [fm.GameCtrl, E_GameCtrl.NewMissionComplete],
    ],
    rule: () =>
      R_ActGoupRed.condition() &&
      (told(E_SystemRedType.DailyRecharge) || (fm.rechargeCtrl.dailyRechargeInfo?.List.some(R_ActDailyRechargeRed.hasRed) ?? false)),
  },
  R_ActTotalRechargeRed: {
    key: E_FightRedKey.ActTotalRecharge,
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.TotalRecharge],
      [fm.GameCtrl, E_GameCtrl.NewMissionComplete],
    ],
    rule: () => R_ActGoupRed.condition() && (told(E_SystemRedType.TotalRecharge) || hasClaimable(fm.rechargeCtrl.totalRechargeInfo?.List)),
  },
  R_ActSignRed: {
    key: E_FightRedKey.ActSign,
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.SignRecharge],
      [fm.GameCtrl, E_GameCtrl.NewMissionComplete],
    ],
    rule: () => R_ActGoupRed.condition() && (told(E_SystemRedType.SignGift) || hasClaimable(fm.rechargeCtrl.signInInfo?.List)),
  },
  R_ActTehuiGiftRed: {
    key: E_FightRedKey.ActTehuiGift,
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.rechargeCtrl, E_RechargeCtrl.GiftPage],
      [fm.GameCtrl, E_GameCtrl.NewMissionComplete],
    ],
    rule: () => R_ActGoupRed.condition() && (told(E_SystemRedType.TehuiGift) || R_ActTehuiGiftRed.hasRed()),
  },
  R_ActSevenDayRed: {
    key: E_FightRedKey.ActSevenDay,
    screen: 'UI_SevenDayMissionDlg',
    after: () => [
      [fm.actCtrl, E_ActCtrl.ActInfo],
      [fm.taskCtrl, E_TaskCtrl.SevenDayTaskInfo],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.StageCtrl, E_StageCtrl.MaxStage],
    ],
    rule: () => {
      if (!R_ActSevenDayRed.condition()) return false;
      if (told(E_SystemRedType.SevenDay)) return true;
      const page = fm.taskCtrl.sevenDayTaskInfo;
      // Tasks of days to come can be done, but not claimed yet.
      return hasClaimable(page?.RookieDiaryList.filter(({ Day }) => Day <= page.Days)) || hasClaimable(page?.ProgressAwards);
    },
  },
  R_ActLuckyWheelRed: {
    key: E_FightRedKey.ActLuckyWheel,
    screen: 'UI_LuckyWheelView',
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
      [fm.StageCtrl, E_StageCtrl.MaxStage],
      [fm.actCtrl, E_ActCtrl.LuckyWheelTask],
    ],
    rule: () =>
      R_ActLuckyWheelRed.condition() &&
      (told(E_SystemRedType.LuckyWheel) || hasClaimable(fm.actCtrl.wheelTasks) || owns(E_ItemId.LuckyWheelTicket)),
  },
  R_ActThousandDrawRed: {
    key: E_FightRedKey.ActThousandDraw,
    screen: 'UI_FreeDrawView',
    after: () => [
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
      [fm.actCtrl, E_ActCtrl.FreeDrawPage, E_ActCtrl.FreeDrawGet],
    ],
    rule: () =>
      R_ActThousandDrawRed.condition() &&
      (told(E_SystemRedType.ThousandDraw) ||
        (fm.actCtrl.thousandDrawInfo?.FreeDrawList.some(({ status }) => status === E_RewardStatus.Claimable) ?? false)),
  },
});
