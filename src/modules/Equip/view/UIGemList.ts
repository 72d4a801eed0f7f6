import { UI_GemList } from '../../../auto/Equip/UI_GemList';
import { bindUI } from '../../../framework';
import { enterRows, fadeCells } from '../../Common/enterRows';
import { prepareCells } from '../../Common/ItemRows';
import type { E_CompClickType } from '../../shared/E_Common';
import type { GemStack } from '../gemStacks';
import type { UIGemListItem } from './UIGemListItem';

export interface GemListData {
  items: GemStack[];
  selectedIndex: number;
  clickType?: E_CompClickType;
  customCallBack?: (index: number) => void;
}

/** The gems in the bag. */
@bindUI()
export class UIGemList extends UI_GemList {
  declare uiData: GemListData;

  override onCreate(): void {
    prepareCells(this, this.list_gem);
  }

  override dataChanged(): void {
    const { items } = this.uiData;
    enterRows(this.list_gem, items.length, undefined, fadeCells);
    this.lbl_empty.visible = !items.length;
  }

  render_list_gem(index: number, cell: UIGemListItem): void {
    const { items, selectedIndex, clickType, customCallBack } = this.uiData;
    cell.setUIData({ gemInfo: items[index], isSelected: index === selectedIndex, index, clickType, customCallBack });
  }
}
