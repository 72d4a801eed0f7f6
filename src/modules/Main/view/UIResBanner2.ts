import { UI_ResBanner2 } from '../../../auto/Main/UI_ResBanner2';
import type { ItemBase } from '../../../auto/messages';
import { bindUI, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';

/** An item and its amount. */
@bindUI()
export class UIResBanner2 extends UI_ResBanner2 {
  declare uiData: { reward: ItemBase };

  override dataChanged(): void {
    const { ItemId, ItemCount } = this.uiData.reward;
    this.img_icon.url = RemoteUtil.getItemIconFromGUI(ItemId);
    UI.setVar1(this.lbl_num, ItemCount);
  }
}
