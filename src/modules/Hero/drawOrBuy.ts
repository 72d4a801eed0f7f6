import type { TavernInfo } from '../../auto/messages';
import { fm } from '../../framework';
import { offerGoods } from '../Shop/offerGoods';

/** Draws when the player has the tickets, or else offers to buy what sells them. `group` is the page that tells of the draw. */
export function drawOrBuy(info: TavernInfo | undefined, group: number, num: number, draw: () => void): void {
  const { heroCtrl, itemCtrl } = fm;
  const ticket = info?.ReplaceItem[0];
  if (ticket && itemCtrl.getItemNum(ticket.ItemId) >= ticket.ItemCount * num) {
    draw();
    return;
  }
  const shop = heroCtrl.drawItemsInfo.get(info?.ShopId ?? 0);
  if (!shop) {
    // The page of the other draws came last, or none has come yet.
    heroCtrl.CS_TavernInfo2(group);
    return;
  }
  offerGoods(shop);
}
