import type { TavernInfo } from '../../auto/messages';
import { fm } from '../../framework';
import { offerGoods } from '../Shop/offerGoods';

/** Draws if the player has enough tickets, else offers to buy them. `group`: the group of draws that `info` belongs to. */
export function drawOrBuy(info: TavernInfo | undefined, group: number, num: number, draw: () => void): void {
  const { heroCtrl, itemCtrl } = fm;
  const ticket = info?.ReplaceItem[0];
  if (ticket && itemCtrl.getItemNum(ticket.ItemId) >= ticket.ItemCount * num) {
    draw();
    return;
  }
  const shop = heroCtrl.drawItemsInfo.get(info?.ShopId ?? 0);
  if (!shop) {
    // The group's page was not loaded yet. The player has to tap again.
    heroCtrl.CS_TavernInfo2(group);
    return;
  }
  offerGoods(shop);
}
