import { E_SystemRedType } from '../../../content/enums';
import { E_ItemId, E_RewardStatus } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { E_TrafficType } from '../Recharge/E_Recharge';
import { passes } from '../Recharge/passes';
import { redDots } from '../shared/redDots';
import { owns } from '../shared/redRules';
import { E_FightRedKey } from './E_FightRedKey';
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

redDots([
  {
    key: E_FightRedKey.ActTehui,
    children: passes.map((_, page) => [E_FightRedKey.ActPass, String(page + 1)] as const),
  },
  {
    key: E_FightRedKey.ActGroup,
    children: [E_FightRedKey.ActDailyRecharge, E_FightRedKey.ActTotalRecharge, E_FightRedKey.ActSign, E_FightRedKey.ActTehuiGift],
  },

  {
    key: E_FightRedKey.FirstRecharge,
    when: R_FirstRechargeRed.condition,
    told: E_SystemRedType.FirstRecharge,
    rule: () => fm.rechargeCtrl.firstRechargeInfo.some(R_FirstRechargeRed.hasDayRed),
  },
  {
    key: E_FightRedKey.ActMonthCard,
    when: () => fm.actCtrl.monthCardOpenCondition(),
    rule: () => {
      const { rechargeCtrl, SystemCtrl } = fm;
      const rewards = [rechargeCtrl.trafficReward.get(E_TrafficType.MonthCard), rechargeCtrl.doubleUnlockReward];
      return (
        SystemCtrl.hasReward(E_TrafficType.MonthCard) ||
        SystemCtrl.privilegeDoubleUnlockReward === 1 ||
        hasClaimable(rewards.filter((reward) => reward !== undefined))
      );
    },
  },
  {
    key: E_FightRedKey.ActPass,
    when: R_ActPassRed.condition,
    rule: (param) => {
      const type = Number(param);
      const pass = passes[type - 1];
      if (!pass || pass.isOpen?.() === false) return false;
      return fm.SystemCtrl.hasRed(pass.red) || R_ActPassRed.hasRed(fm.rechargeCtrl.permitInfo.get(type));
    },
  },
  {
    key: E_FightRedKey.ActDailyRecharge,
    when: R_ActGoupRed.condition,
    told: E_SystemRedType.DailyRecharge,
    rule: () => fm.rechargeCtrl.dailyRechargeInfo?.List.some(R_ActDailyRechargeRed.hasRed) ?? false,
  },
  {
    key: E_FightRedKey.ActTotalRecharge,
    when: R_ActGoupRed.condition,
    told: E_SystemRedType.TotalRecharge,
    rule: () => hasClaimable(fm.rechargeCtrl.totalRechargeInfo?.List),
  },
  {
    key: E_FightRedKey.ActSign,
    when: R_ActGoupRed.condition,
    told: E_SystemRedType.SignGift,
    rule: () => hasClaimable(fm.rechargeCtrl.signInInfo?.List),
  },
  {
    key: E_FightRedKey.ActTehuiGift,
    when: R_ActGoupRed.condition,
    told: E_SystemRedType.TehuiGift,
    rule: () => R_ActTehuiGiftRed.hasRed(),
  },
  {
    key: E_FightRedKey.ActSevenDay,
    when: R_ActSevenDayRed.condition,
    told: E_SystemRedType.SevenDay,
    rule: () => {
      const page = fm.taskCtrl.sevenDayTaskInfo;
      // Tasks of later days can be completed early but not claimed.
      return hasClaimable(page?.RookieDiaryList.filter(({ Day }) => Day <= page.Days)) || hasClaimable(page?.ProgressAwards);
    },
  },
  {
    key: E_FightRedKey.ActLuckyWheel,
    when: R_ActLuckyWheelRed.condition,
    told: E_SystemRedType.LuckyWheel,
    rule: () => hasClaimable(fm.actCtrl.wheelTasks) || owns(E_ItemId.LuckyWheelTicket),
  },
  {
    key: E_FightRedKey.ActThousandDraw,
    when: R_ActThousandDrawRed.condition,
    told: E_SystemRedType.ThousandDraw,
    rule: () => fm.actCtrl.thousandDrawInfo?.FreeDrawList.some(({ status }) => status === E_RewardStatus.Claimable) ?? false,
  },
]);
