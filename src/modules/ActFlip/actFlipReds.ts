import { E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_BuyType, E_ItemId, E_OpenId } from '../../../content/vocabulary';
import { fm } from '../../framework';
import { hasClaimable } from '../Mission/rewards';
import { redDots } from '../shared/redDots';
import { owns, unlocked } from '../shared/redRules';
import { E_ActFlipRedKey } from './E_ActFlipRedKey';
import { waits } from './waits';

export const R_ActFlipRed = {
  /** Whether the event is open. Its entrance is hidden while payments are closed. */
  condition: (): boolean => fm.rechargeCtrl.payOpen && unlocked(E_OpenId.ActFlip) && fm.actCtrl.hasActGroup(E_ActGroup.Flip),
};
const when = R_ActFlipRed.condition;

/** Ways to buy that cost nothing or a video. */
const FREE = [E_BuyType.Video, E_BuyType.Free];

redDots([
  {
    key: E_ActFlipRedKey.All,
    children: [E_ActFlipRedKey.FlipMain, E_ActFlipRedKey.FlipShop, E_ActFlipRedKey.FlipTask, E_ActFlipRedKey.FlipPass],
  },
  {
    key: E_ActFlipRedKey.FlipMain,
    when,
    told: E_SystemRedType.FlipMain,
    rule: () => owns(E_ItemId.FlipTicket) || [...fm.actFlipCtrl.flipInfo.values()].some(({ StageList }) => hasClaimable(StageList)),
  },
  {
    key: E_ActFlipRedKey.FlipShop,
    when,
    told: E_SystemRedType.FlipShop,
    rule: () =>
      [...fm.actFlipCtrl.actFlipShop.values()].some((goods) =>
        goods.some(({ ShopType, BuyCount, LimitCount }) => FREE.includes(ShopType) && BuyCount < LimitCount),
      ),
  },
  {
    key: E_ActFlipRedKey.FlipTask,
    when,
    told: E_SystemRedType.FlipTask,
    rule: () => [...fm.actFlipCtrl.actFlipTask.values()].some(hasClaimable),
  },
  {
    key: E_ActFlipRedKey.FlipPass,
    when,
    told: E_SystemRedType.FlipPass,
    rule: () => [...fm.actFlipCtrl.passInfo.values()].some(({ FilpCardPassList }) => FilpCardPassList.some(waits)),
  },
]);
