import { UI_ItemIcon } from '../../../auto/Common/UI_ItemIcon';
import { bindUI } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** The picture of an item. A tap opens the item's details. */
@bindUI()
export class UIItemIcon extends UI_ItemIcon {
  declare uiData: { itemId: number; noInfo?: boolean; use?: boolean | number; param?: string };

  override onCreate(): void {
    // The whole component is tapped, because the picture alone is too small in prices.
    this.onClick(this.showInfo, this);
  }

  override dataChanged(): void {
    this.img_icon.url = RemoteUtil.getItemIconFromGUI(this.uiData.itemId);
  }

  showInfo(): void {
    if (!this.uiData || this.uiData.noInfo) return;
    const { itemId, use, param } = this.uiData;
    ItemUtil.showItemInfo(itemId, undefined, use, param);
  }
}
