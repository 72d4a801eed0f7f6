import { UI_GemList } from '../../../auto/Equip/UI_GemList';
import { bindUI } from '../../../framework';
import { prepareCells } from '../../Common/ItemRows';
import type { E_CompClickType } from '../../shared/E_Common';
import type { GemStack } from '../gemStacks';
import type { UIGemListItem } from './UIGemListItem';

export interface GemListData {
  items: GemStack[];
  selectedIndex: number;
  /** Whether the cells enter one after another. */
  needAnim?: boolean;
  clickType?: E_CompClickType;
  customCallBack?: (index: number) => void;
}

/** The gems in the bag. */
@bindUI()
export class UIGemList extends UI_GemList {
  declare uiData: GemListData;
  needAnim = false;

  override onCreate(): void {
    prepareCells(this, this.list_gem);
  }

  override dataChanged(): void {
    const { items, needAnim = false } = this.uiData;
    this.needAnim = needAnim;
    this.list_gem.numItems = items.length;
    this.lbl_empty.visible = !items.length;
    this.needAnim = false;
  }

  render_list_gem(index: number, cell: UIGemListItem): void {
    const { items, selectedIndex, clickType, customCallBack } = this.uiData;
    cell.setUIData({ gemInfo: items[index], isSelected: index === selectedIndex, index, clickType, customCallBack });
    if (this.needAnim) cell.appear(index);
    else cell.stay();
  }
}
