import type { NormalShop } from '../../auto/messages';
import { fm, show } from '../../framework';
import { ItemUtil } from '../Item/ItemUtil';

/** Whether the purchase limit of an entry is reached. */
export const isSoldOut = ({ BuyCount, LimitCount }: { BuyCount: number; LimitCount: number }): boolean =>
  LimitCount > 0 && BuyCount >= LimitCount;

/** Most pieces that the server sells in one purchase. */
const MOST_AT_ONCE = 999;

/** Number of pieces that the player can pay and may still buy. */
export function mostOf({ Consume: [price], BuyCount, LimitCount }: NormalShop): number {
  const affordable = price ? Math.min(MOST_AT_ONCE, Math.floor(fm.itemCtrl.getItemNum(price.ItemId) / price.ItemCount)) : 1;
  return LimitCount > 0 ? Math.min(affordable, LimitCount - BuyCount) : affordable;
}

/** Asks for the number of pieces and buys them. Shows only the first price and the first item. */
export function offerGoods(goods: NormalShop): void {
  const { ShopId, Consume, Reward } = goods;
  const [cost] = Consume;
  const [reward] = Reward;
  if (!cost || !reward) return;
  const buy = (count: number) => ItemUtil.checkItemListEnough(Consume, () => fm.shopCtrl.CS_Shop_Buy(ShopId, count), count);
  show('UI_ShopBuyConfirmDlg2', { cost, reward, max: mostOf(goods), okCb: buy });
}
