import { E_RewardVideoReason, E_SystemRedType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import { Cfg, fm, redDots } from '../../framework';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_SystemCtrl } from '../System/E_System';
import { owns, told } from '../shared/redRules';
import { E_SDKCtrl } from '../shared/SdkCtrl';
import { E_ShopCtrl } from './E_Shop';
import { E_ShopRedKey } from './E_ShopRedKey';

/** The BuyType of goods that cost nothing. */
const FREE = 3;

redDots({
  R_GameMenuShopRed: { key: E_ShopRedKey.All, screen: 'UI_ShopPage', children: [E_ShopRedKey.FreeCoin, E_ShopRedKey.ShopBox] },
  R_ShopFreeCoinRed: {
    key: E_ShopRedKey.FreeCoin,
    after: () => [
      [fm.shopCtrl, E_ShopCtrl.ShopPage, E_ShopCtrl.ShopBuy],
      [fm.SystemCtrl, E_SystemCtrl.SystemRed],
    ],
    rule: () =>
      told(E_SystemRedType.ShopFreeCoin) ||
      [...fm.shopCtrl.coinInfo.values()].some(
        ({ ShopId, BuyCount, LimitCount }) => BuyCount < LimitCount && Cfg.get('Shop', ShopId, true)?.BuyType === FREE,
      ),
  },
  R_ShopBoxRed: {
    key: E_ShopRedKey.ShopBox,
    after: () => [
      [fm.itemCtrl, E_ItemCtrl.ItemChanged],
      [fm.sdkCtrl, E_SDKCtrl.VideoLeftTime],
    ],
    rule: () =>
      [E_ItemId.NormalBoxKey, E_ItemId.AdvancedBoxKey].some(owns) ||
      [E_RewardVideoReason.ShopBoxNormal, E_RewardVideoReason.ShopBoxAdvanced].some((video) => fm.sdkCtrl.letTimes.get(video)),
  },
});
