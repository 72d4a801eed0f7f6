import { E_BuyType } from '../../../content/vocabulary';
import type { NormalShop } from '../../auto/messages';
import type { UI_ShopMaterialItem } from '../../auto/Shop/UI_ShopMaterialItem';
import { UI } from '../../framework';
import { isSoldOut } from './offerGoods';

type Cell = Pick<UI_ShopMaterialItem, 'ctrl_buy_type' | 'cost_item' | 'lbl_price' | 'ctrl_limit' | 'lbl_limit' | 'ctrl_sell'>;

/** Shows in the cell of any shop how its goods are bought, how often, and whether they are sold out. */
export function showTerms(cell: Cell, goods: Pick<NormalShop, 'Consume' | 'BuyCount' | 'LimitCount'>, buyType: number): void {
  const { Consume, BuyCount, LimitCount } = goods;
  const [price] = Consume;
  cell.ctrl_buy_type.selectedIndex = buyType;
  if (buyType === E_BuyType.Items && price) {
    cell.cost_item.setUIData({ itemId: price.ItemId, noInfo: true });
    UI.setVar1(cell.lbl_price, price.ItemCount);
  }
  cell.ctrl_limit.selectedIndex = LimitCount > 0 ? 1 : 0;
  UI.setVars(cell.lbl_limit, { v: BuyCount, v1: LimitCount });
  cell.ctrl_sell.selectedIndex = isSoldOut(goods) ? 1 : 0;
}
