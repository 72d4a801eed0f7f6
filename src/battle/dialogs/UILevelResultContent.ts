import { UI_LevelResultContent } from '../../auto/GameDlgs/UI_LevelResultContent';
import { bindUI, fm } from '../../framework';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { heroAfter, leaveForStrength } from './resultBase';

/** Victory or defeat in a stage, and rewards. */
@bindUI()
export class UILevelResultContent extends UI_LevelResultContent {
  declare uiData: { isWin: boolean };

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.LevelResult, this.refresh);
    this.refresh();
  }

  override dataChanged(): void {
    const { isWin } = this.uiData;
    this.light.setUIData({ isWin });
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    (isWin ? this.ani_win : this.ani_lose).play();
    this.spine.setUIData(heroAfter(isWin));
    this.refresh();
  }

  /** Also called when the rewards arrive after the dialog has opened. */
  refresh(): void {
    const { levelResutlItems } = fm.itemCtrl;
    if (levelResutlItems.length) this.list_item.setUIData({ items: levelResutlItems });
  }

  tap_btn_jump(): void {
    leaveForStrength();
  }
}
