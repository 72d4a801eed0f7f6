import { E_SystemRedType } from '../../../content/enums';
import { E_ActGroup, E_ItemId, E_OpenId, E_RewardStatus } from '../../../content/vocabulary';
import { fm, type RedDot, redDots } from '../../framework';
import { E_ItemCtrl } from '../Item/E_Item';
import { hasClaimable } from '../Mission/rewards';
import { E_SystemCtrl } from '../System/E_System';
import { owns, told, unlocked } from '../shared/redRules';
import { E_ActFlipCtrl } from './E_ActFlip';
import { E_ActFlipRedKey } from './E_ActFlipRedKey';

export const R_ActFlipRed = {
  /** Whether the event is open. */
  condition: (): boolean => unlocked(E_OpenId.ActFlip) && fm.actCtrl.hasActGroup(E_ActGroup.Flip),
};

/** A section of the event: red by word of the server until its page has come, then by what the page holds. */
const section = (key: E_ActFlipRedKey, red: E_SystemRedType, event: E_ActFlipCtrl, waits: () => boolean): RedDot => ({
  key,
  after: () => [
    [fm.actFlipCtrl, event],
    [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    [fm.itemCtrl, E_ItemCtrl.BagRefresh],
  ],
  rule: () => R_ActFlipRed.condition() && (told(red) || waits()),
});

/** Goods that cost a video or nothing. */
const FREE = [1, 3];

redDots({
  R_ActFlipRed: {
    key: E_ActFlipRedKey.All,
    screen: 'UI_ActFlipMainView',
    children: [E_ActFlipRedKey.FlipMain, E_ActFlipRedKey.FlipShop, E_ActFlipRedKey.FlipTask, E_ActFlipRedKey.FlipPass],
  },
  R_ActFlipMainRed: section(
    E_ActFlipRedKey.FlipMain,
    E_SystemRedType.FlipMain,
    E_ActFlipCtrl.FlipPage,
    () => owns(E_ItemId.FlipTicket) || [...fm.actFlipCtrl.flipInfo.values()].some(({ StageList }) => hasClaimable(StageList)),
  ),
  R_ActFlipShop: section(E_ActFlipRedKey.FlipShop, E_SystemRedType.FlipShop, E_ActFlipCtrl.FlipShopPage, () =>
    [...fm.actFlipCtrl.actFlipShop.values()].some((goods) =>
      goods.some(({ ShopType, BuyCount, LimitCount }) => FREE.includes(ShopType) && BuyCount < LimitCount),
    ),
  ),
  R_ActFlipTask: section(E_ActFlipRedKey.FlipTask, E_SystemRedType.FlipTask, E_ActFlipCtrl.FlipTaskPage, () =>
    [...fm.actFlipCtrl.actFlipTask.values()].some(hasClaimable),
  ),
  R_ActFlipPass: section(E_ActFlipRedKey.FlipPass, E_SystemRedType.FlipPass, E_ActFlipCtrl.PassPage, () =>
    [...fm.actFlipCtrl.passInfo.values()].some(({ FilpCardPassList }) =>
      FilpCardPassList.some(
        ({ FreeStatus, PayStatus }) => FreeStatus === E_RewardStatus.Claimable || PayStatus === E_RewardStatus.Claimable,
      ),
    ),
  ),
});
