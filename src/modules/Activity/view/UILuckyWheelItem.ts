import { UI_LuckyWheelItem } from '../../../auto/Activity/UI_LuckyWheelItem';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, UI } from '../../../framework';
import { shortAmount } from '../../Common/shortAmount';

/** A sector of the wheel; it turns about the wheel's centre. */
@bindUI()
export class UILuckyWheelItem extends UI_LuckyWheelItem {
  /** `max` is the number of sectors. */
  declare uiData: { index: number; max: number; reward?: ItemBase };

  override dataChanged(): void {
    const { index, max, reward } = this.uiData;
    this.rotation = (-360 * index) / max;
    this.line.rotation = 180 / max - 90;
    if (!reward) return;
    this.item_icon.setUIData({ itemId: reward.ItemId });
    UI.setVar1(this.lbl_cnt, shortAmount(reward.ItemCount));
  }
}
