import { E_SystemRedType } from '../../../content/enums';
import { CHAIN_GROUPS, E_ChainGift, E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { redDots } from '../shared/redDots';
import { unlocked } from '../shared/redRules';
import { E_ActFreeRewardRedKey, E_ActSevenDaySignRedKey } from './E_ActRedKey';

/** The seven-day sign-in has no activity record: it is available once its function is unlocked. */
export const ActSevenDaySignRed = {
  condition: (): boolean => unlocked(E_OpenId.SevenDaySign),
};

redDots([
  { key: E_ActFreeRewardRedKey.All, children: CHAIN_GROUPS.map((group) => [E_ActFreeRewardRedKey.Chain, String(group)] as const) },
  {
    key: E_ActFreeRewardRedKey.Chain,
    openId: E_OpenId.FreeReward,
    // The entrances of the chains are hidden while payments are closed.
    when: () => fm.rechargeCtrl.payOpen,
    rule: (group) => {
      const [chain] = fm.actCtrl.getActsByGroup(Number(group));
      const page = chain && fm.actCtrl.freeRewards.get(chain.ActivityId);
      return hasClaimable(page?.FreeRewardList.filter(({ Type }) => Type === E_ChainGift.Free || Type === E_ChainGift.Video));
    },
  },
  {
    key: E_ActSevenDaySignRedKey.All,
    openId: E_OpenId.SevenDaySign,
    told: E_SystemRedType.WeekSign,
    rule: () => hasClaimable(fm.actCtrl.sevenDayInfo?.WeekDayList),
  },
]);
