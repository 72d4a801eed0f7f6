import { E_JumpType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import { show } from '../../framework';
import { DrawTab } from '../Draw/DrawTab';
import { jumps } from '../shared/jumps';
import { E_ShopPos } from './sections';

/** Opens the shop at one of its sections. */
const shop = (pos: E_ShopPos) => (done: () => void) => show('UI_ShopPage', { pos }, done);

jumps({
  [E_JumpType.MainShop]: { paid: true },
  [E_JumpType.ShopGem]: { paid: true },
  [E_JumpType.ShopStageGift]: { paid: true, open: shop(E_ShopPos.StageGift) },
  [E_JumpType.ShopBuyMaterial]: { paid: true, openId: E_OpenId.Shop, open: shop(E_ShopPos.Material) },
  [E_JumpType.ShopBuyGold]: { paid: true, open: shop(E_ShopPos.Gold) },
  [E_JumpType.NormalBox]: { open: shop(E_ShopPos.NormalBox) },
  [E_JumpType.AdvancedBox]: { open: shop(E_ShopPos.AdvancedBox) },
  [E_JumpType.Gacha2]: { open: (done) => show('UI_DrawView', { tab: DrawTab.Pets }, done) },
  [E_JumpType.AdvancedGacha]: { open: (done) => show('UI_DrawView', { tab: DrawTab.Heroes }, done) },
});
