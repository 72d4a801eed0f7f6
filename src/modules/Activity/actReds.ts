import { E_SystemRedType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { fm, redDots } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { E_SystemCtrl } from '../System/E_System';
import { told, unlocked } from '../shared/redRules';
import { E_ActCtrl } from './E_Act';
import { E_ActFreeRewardRedKey, E_ActSevenDaySignRedKey } from './E_ActRedKey';

/** The seven-day sign needs no activity: it is there once it is unlocked. */
export const ActSevenDaySignRed = {
  condition: (): boolean => unlocked(E_OpenId.SevenDaySign),
};

redDots({
  R_ActFreeRewaedRed: {
    key: E_ActFreeRewardRedKey.All,
    screen: 'UI_FreeRewardDlg',
    after: () => [
      [fm.actCtrl, E_ActCtrl.FreeRewardPage],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () =>
      unlocked(E_OpenId.FreeReward) &&
      (told(E_SystemRedType.ActivityFreeShop) ||
        hasClaimable(fm.actCtrl.freeReward?.FreeRewardList.filter(({ Type }) => Type === 1 || Type === 2))),
  },
  ActSevenDaySignRed: {
    key: E_ActSevenDaySignRedKey.All,
    screen: 'UI_SevenDaySignDlg',
    after: () => [
      [fm.actCtrl, E_ActCtrl.WeekSignPage],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () => ActSevenDaySignRed.condition() && (told(E_SystemRedType.WeekSign) || hasClaimable(fm.actCtrl.sevenDayInfo?.WeekDayList)),
  },
});
