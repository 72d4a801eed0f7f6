import { E_RewardVideoReason, E_SystemRedType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';
import { redDots } from '../shared/redDots';
import { owns } from '../shared/redRules';
import { E_ShopRedKey } from './E_ShopRedKey';

/** The BuyType of goods that cost nothing. */
const FREE = 3;

redDots([
  { key: E_ShopRedKey.All, children: [E_ShopRedKey.FreeCoin, E_ShopRedKey.ShopBox] },
  {
    key: E_ShopRedKey.FreeCoin,
    told: E_SystemRedType.ShopFreeCoin,
    rule: () =>
      [...fm.shopCtrl.coinInfo.values()].some(
        ({ ShopId, BuyCount, LimitCount }) => BuyCount < LimitCount && Cfg.get('Shop', ShopId, true)?.BuyType === FREE,
      ),
  },
  {
    key: E_ShopRedKey.ShopBox,
    rule: () =>
      [E_ItemId.NormalBoxKey, E_ItemId.AdvancedBoxKey].some(owns) ||
      [E_RewardVideoReason.ShopBoxNormal, E_RewardVideoReason.ShopBoxAdvanced].some((video) => fm.sdkCtrl.letTimes.get(video)),
  },
]);
