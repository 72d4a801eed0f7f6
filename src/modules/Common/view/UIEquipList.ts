import { UI_EquipList } from '../../../auto/Common/UI_EquipList';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import type { E_CompClickType } from '../../shared/E_Common';
import { prepareCells } from '../ItemRows';
import type { UIEquipListItem } from './UIEquipListItem';

/** The equipment in the bag, compared with what is worn. */
@bindUI()
export class UIEquipList extends UI_EquipList {
  declare uiData: { items: UserEquip[]; clickType?: E_CompClickType; customCallBack?: (index: number) => void };

  override onCreate(): void {
    prepareCells(this, this.list_equip);
  }

  override dataChanged(): void {
    const { length } = this.uiData.items;
    this.list_equip.numItems = length;
    this.lbl_empty.visible = length === 0;
  }

  render_list_equip(index: number, cell: UIEquipListItem): void {
    const { items, clickType, customCallBack } = this.uiData;
    const equipInfo = items[index];
    const isBetter = equipInfo && fm.equipCtrl.isBetter(equipInfo);
    cell.setUIData({ equipInfo, enhanceLv: 0, showBetter: true, isBetter, index, clickType, customCallBack });
  }
}
