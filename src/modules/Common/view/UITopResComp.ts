import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ResHpItem } from '../../../auto/Common/UI_ResHpItem';
import { UI_ResItem } from '../../../auto/Common/UI_ResItem';
import { UI_TopResComp } from '../../../auto/Common/UI_TopResComp';
import { bindUI, fm, type ScreenFor, show } from '../../../framework';
import type { KitObject } from '../../../uikit';
import { E_UICtrl } from '../../shared/UICtrl';

/** The shop that sells a resource. */
const SHOPS: { readonly [itemId: number]: ScreenFor } = {
  [E_ItemId.Diamond]: 'UI_GemShopDlg',
  [E_ItemId.Energy]: 'UI_PowerBuyDlg',
  [E_ItemId.EndlessTicket]: 'UI_EndlessTicketBuyDlg',
  [E_ItemId.DragonTicket]: 'UI_DragonTicketBuyDlg',
};

/** Amounts of some items that the player owns. Rewards fly to this bar. */
@bindUI()
export class UITopResComp extends UI_TopResComp {
  declare uiData: { itemIds: number[] };
  itemIds: number[] = [];

  override onCreate(): void {
    this.onEmitter(fm.uiCtrl, E_UICtrl.FlyItemAnim, this.fly);
  }

  override dataChanged(): void {
    this.itemIds = this.uiData.itemIds;
    this.list_res.numItems = this.itemIds.length;
    this.mask_bg.visible = this.itemIds.length > 0;
  }

  provider_list_res(index: number): string {
    return (this.itemIds[index] === E_ItemId.Energy ? UI_ResHpItem : UI_ResItem).getURL();
  }

  render_list_res(index: number, cell: UI_ResItem | UI_ResHpItem): void {
    cell.setUIData({ itemId: this.itemIds[index] });
  }

  click_list_res(cell: KitObject): void {
    const itemId = this.itemIds[this.list_res.getChildIndex(cell)];
    const shop = itemId && SHOPS[itemId];
    if (shop && (itemId !== E_ItemId.Diamond || fm.rechargeCtrl.payOpen)) show(shop);
  }

  /** Lets a reward fly to its cell in the bar, unless another screen covers the bar. */
  fly(itemId: number, count: number): void {
    const cell = this.list_res.children[this.itemIds.indexOf(itemId)] as UI_ResItem | undefined;
    if (!cell?.isShown) return;
    const { img_icon } = cell;
    const { x, y } = img_icon.localToGlobal(img_icon.width / 2, img_icon.height / 2);
    show('UI_FlyItemDlg', { items: [[itemId, count]], endX: x, endY: y });
  }
}
