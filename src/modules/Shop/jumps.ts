import { E_JumpType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { show } from '../../framework';
import { jumps } from '../shared/jumps';

/** A section of the shop. */
const shop = (pos: number) => (done: () => void) => show('UI_ShopPage', { pos }, done);

jumps({
  [E_JumpType.MainShop]: { paid: true },
  [E_JumpType.ShopStageGift]: { paid: true, open: shop(1) },
  [E_JumpType.ShopBuyMaterial]: { paid: true, openId: E_OpenId.Shop, open: shop(2) },
  [E_JumpType.ShopBuyGold]: { paid: true, open: shop(3) },
  [E_JumpType.NormalBox]: { open: shop(4) },
  [E_JumpType.AdvancedBox]: { open: shop(5) },
  [E_JumpType.Gacha2]: { open: (done) => show('UI_DrawView', { tab: 1 }, done) },
  [E_JumpType.AdvancedGacha]: { open: (done) => show('UI_DrawView', { tab: 2 }, done) },
});
