import type { TavernInfo } from '../../auto/messages';
import { fm, show } from '../../framework';
import { ItemUtil } from '../Item/ItemUtil';

/** Draws when the player has the tickets, or else offers to buy what sells them. `group` is the page that tells of the draw. */
export function drawOrBuy(info: TavernInfo | undefined, group: number, num: number, draw: () => void): void {
  const { heroCtrl, itemCtrl, shopCtrl } = fm;
  const ticket = info?.ReplaceItem[0];
  if (ticket && itemCtrl.getItemNum(ticket.ItemId) >= ticket.ItemCount * num) {
    draw();
    return;
  }
  const shop = heroCtrl.drawItemsInfo.get(info?.ShopId ?? 0);
  const price = shop?.Consume[0];
  const reward = shop?.Reward[0];
  if (!shop || !price || !reward) {
    // The page of the other draws came last, or none has come yet.
    heroCtrl.CS_TavernInfo2(group);
    return;
  }
  show('UI_ShopBuyConfirmDlg2', {
    cost: price,
    reward,
    max: Math.floor(itemCtrl.getItemNum(price.ItemId) / price.ItemCount),
    okCb: (n: number) => ItemUtil.checkItemListEnough(shop.Consume, () => shopCtrl.CS_Shop_Buy(shop.ShopId, n), n),
  });
}
