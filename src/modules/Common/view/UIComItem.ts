import { E_ItemType, E_RarityType } from '../../../../content/enums';
import { UI_ComItem } from '../../../auto/Common/UI_ComItem';
import { bindUI, Cfg, UI } from '../../../framework';
import type { ClickEvent } from '../../../uikit';
import { ItemUtil } from '../../Item/ItemUtil';
import { E_MaterialKey } from '../../shared/E_Common';
import { RemoteUtil } from '../../shared/RemoteUtil';

export interface ItemCell {
  itemId: number;
  /** No count is shown if it is missing. */
  itemNum?: number | null;
  /** A tap goes to the list around the cell and opens no item info. */
  noInfo?: boolean;
  /** The item's dialog offers to use the item. */
  use?: boolean | number;
  /** Unique id of a gem or a piece of equipment, whose own details a tap shows. */
  param?: string;
  redFunc?: (itemId: number) => boolean;
}

/** An item: quality, picture, count. A tap opens its details. */
@bindUI()
export class UIComItem extends UI_ComItem {
  declare uiData: ItemCell;

  override onCreate(): void {
    this.onClick(this.showInfo, this);
  }

  override dataChanged(): void {
    const { itemId, itemNum, redFunc } = this.uiData;
    const row = Cfg.get('Item', itemId);
    this.item_icon.setUIData({ itemId, noInfo: true });
    this.item_quality.setUIData({ quality: row?.Quality });
    const counted = typeof itemNum === 'number';
    if (counted) UI.setVar1(this.lbl_cnt, itemNum);
    this.ctrl_show_num.selectedIndex = counted ? 1 : 0;
    const isEquip = row?.Type === E_ItemType.Equipment;
    const isGem = row?.Type === E_ItemType.Rune;
    this.ctrl_equip.selectedIndex = isEquip ? 1 : 0;
    this.ctrl_gem.selectedIndex = isGem ? 1 : 0;
    if (isEquip) UI.setVar1(this.lbl_stage, Cfg.get('Equipment', row.Value1[0] ?? itemId)?.Stage ?? '');
    if (isGem) this.ctrl_type.selectedIndex = Cfg.get('Rune', itemId)?.EquipPart ?? 0;
    this.red.visible = redFunc?.(itemId) === true;
    this.#glow((row?.Quality ?? 0) >= E_RarityType.Legend);
  }

  showInfo(event: ClickEvent): void {
    if (!this.uiData || this.uiData.noInfo) return;
    event.stopPropagation();
    const { itemId, itemNum, use, param } = this.uiData;
    ItemUtil.showItemInfo(itemId, itemNum, use, param);
  }

  #glow(glows: boolean): void {
    const { flur } = this;
    flur.url = glows ? RemoteUtil.getPng('/nopack/item_flur') : '';
    flur.customMaterialId = glows ? E_MaterialKey.AUTO_FLUR2 : E_MaterialKey.DEFAULT;
    flur.additive = glows;
  }
}
