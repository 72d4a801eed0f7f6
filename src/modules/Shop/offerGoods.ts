import type { NormalShop } from '../../auto/messages';
import { fm, show } from '../../framework';
import { ItemUtil } from '../Item/ItemUtil';

/** An entry that was bought as often as it may be. */
export const isSoldOut = ({ BuyCount, LimitCount }: { BuyCount: number; LimitCount: number }): boolean =>
  LimitCount > 0 && BuyCount >= LimitCount;

/** The server sells no more in one purchase. */
const MOST_AT_ONCE = 999;

/** How many the player can pay for and may still buy. */
export function mostOf({ Consume: [price], BuyCount, LimitCount }: NormalShop): number {
  const affordable = price ? Math.min(MOST_AT_ONCE, Math.floor(fm.itemCtrl.getItemNum(price.ItemId) / price.ItemCount)) : 1;
  return LimitCount > 0 ? Math.min(affordable, LimitCount - BuyCount) : affordable;
}

/** Asks how many the player wants, and buys them. Only the first price and the first goods are shown. */
export function offerGoods(goods: NormalShop): void {
  const { ShopId, Consume, Reward } = goods;
  const [cost] = Consume;
  const [reward] = Reward;
  if (!cost || !reward) return;
  const buy = (count: number) => ItemUtil.checkItemListEnough(Consume, () => fm.shopCtrl.CS_Shop_Buy(ShopId, count), count);
  show('UI_ShopBuyConfirmDlg2', { cost, reward, max: mostOf(goods), okCb: buy });
}
