import { MOST_AT_ONCE } from '../../../content/limits';
import type { NormalShop } from '../../auto/messages';
import { fm, show } from '../../framework';
import { ItemUtil } from '../Item/ItemUtil';

/** Whether the purchase limit of an entry is reached. */
export const isSoldOut = ({ BuyCount, LimitCount }: { BuyCount: number; LimitCount: number }): boolean =>
  LimitCount > 0 && BuyCount >= LimitCount;

/** Number of pieces that the player can pay and may still buy. */
export function mostOf({ Consume: [price], BuyCount, LimitCount }: NormalShop): number {
  const affordable = price ? Math.min(MOST_AT_ONCE, Math.floor(fm.itemCtrl.getItemNum(price.ItemId) / price.ItemCount)) : 1;
  return LimitCount > 0 ? Math.min(affordable, LimitCount - BuyCount) : affordable;
}

/** Only the first price and the first item of goods are shown. More of them are a mistake in the tables. */
export function checkGoods({ Consume, Reward }: Pick<NormalShop, 'Consume' | 'Reward'>): void {
  if (Consume.length > 1) console.warn('商店购买, 消耗物品数量大于1,显示会出错, 请检查配置');
  if (Reward.length > 1) console.warn('商店购买, 奖励物品数量大于1,显示会出错, 请检查配置');
}

/** Asks how many pieces the player wants, at most `max`, and buys them. Does nothing without a price. */
function ask({ Consume, Reward }: Pick<NormalShop, 'Consume' | 'Reward'>, max: number, buy: (count: number) => void): void {
  const [cost] = Consume;
  const [reward] = Reward;
  const okCb = (count: number) => ItemUtil.checkItemListEnough(Consume, () => buy(count), count);
  if (cost && reward) show('UI_ShopBuyConfirmDlg2', { cost, reward, max, okCb });
}

/** Sells goods of a shop beside the main one: one piece if they are free, otherwise as many as the player wants and the limit leaves. */
export function sell(goods: Omit<NormalShop, 'ShopId' | 'Index'>, buy: (count: number) => void): void {
  if (isSoldOut(goods)) {
    fm.uiCtrl.showMsgTxt('购买次数不足');
    return;
  }
  checkGoods(goods);
  if (goods.Consume.length && goods.Reward.length) ask(goods, goods.LimitCount - goods.BuyCount, buy);
  else buy(1);
}

/** Sells goods of the main shop: as many as the player wants, can pay, and may still buy. */
export function offerGoods(goods: NormalShop): void {
  ask(goods, mostOf(goods), (count) => fm.shopCtrl.CS_Shop_Buy(goods.ShopId, count));
}
