import { UI_RewardFirstItem } from '../../../auto/Common/UI_RewardFirstItem';
import { bindUI } from '../../../framework';

/** A reward, marked if it is only given for the first victory. */
@bindUI()
export class UIRewardFirstItem extends UI_RewardFirstItem {
  declare uiData: { itemId: number; itemNum?: number; noInfo?: boolean; state?: number; isFirst?: boolean | number };

  override dataChanged(): void {
    const { itemId, itemNum, noInfo, state = 0, isFirst } = this.uiData;
    this.comp_item.setUIData({ itemId, itemNum, noInfo });
    this.ctrl_first.selectedIndex = isFirst ? 1 : 0;
    this.ctrl_state.selectedIndex = isFirst ? 0 : state;
  }
}
