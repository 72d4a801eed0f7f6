import { UI_LevelResultContent } from '../../auto/GameDlgs/UI_LevelResultContent';
import { bindUI, fm } from '../../framework';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { asVerdict } from './resultBase';

/** Victory or defeat in a stage, and rewards. */
@bindUI()
export class UILevelResultContent extends asVerdict(UI_LevelResultContent) {
  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.LevelResult, this.refresh);
    this.refresh();
  }

  override dataChanged(): void {
    super.dataChanged();
    this.refresh();
  }

  /** Also called when the rewards arrive after the dialog has opened. */
  refresh(): void {
    const { levelResutlItems } = fm.itemCtrl;
    if (levelResutlItems.length) this.list_item.setUIData({ items: levelResutlItems });
  }
}
