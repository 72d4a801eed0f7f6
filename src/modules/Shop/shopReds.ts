import { E_RewardVideoReason, E_SystemRedType } from '../../../content/enums';
import { E_BuyType, E_ItemId } from '../../../content/vocabulary';
import { Cfg, fm } from '../../framework';
import { redDots } from '../shared/redDots';
import { owns } from '../shared/redRules';
import { E_ShopRedKey } from './E_ShopRedKey';

redDots([
  { key: E_ShopRedKey.All, children: [E_ShopRedKey.FreeCoin, E_ShopRedKey.ShopBox] },
  {
    key: E_ShopRedKey.FreeCoin,
    told: E_SystemRedType.ShopFreeCoin,
    rule: () =>
      [...fm.shopCtrl.coinInfo.values()].some(
        ({ ShopId, BuyCount, LimitCount }) => BuyCount < LimitCount && Cfg.get('Shop', ShopId, true)?.BuyType === E_BuyType.Free,
      ),
  },
  {
    key: E_ShopRedKey.ShopBox,
    rule: () =>
      [E_ItemId.NormalBoxKey, E_ItemId.AdvancedBoxKey].some(owns) ||
      [E_RewardVideoReason.ShopBoxNormal, E_RewardVideoReason.ShopBoxAdvanced].some((video) => fm.sdkCtrl.letTimes.get(video)),
  },
]);
