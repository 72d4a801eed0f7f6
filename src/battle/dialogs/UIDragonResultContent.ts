import { UI_DragonResultContent } from '../../auto/GameDlgs/UI_DragonResultContent';
import type { ItemBase } from '../../auto/messages';
import { bindUI, UI } from '../../framework';

/** Defeated share of the dragon, and rewards. */
@bindUI()
export class UIDragonResultContent extends UI_DragonResultContent {
  declare uiData: { isWin: boolean; rewards: readonly ItemBase[]; percent: number };

  override dataChanged(): void {
    const { isWin, rewards, percent } = this.uiData;
    this.ctrl_success.selectedIndex = isWin ? 1 : 0;
    UI.setVar1(this.lbl_score, (Math.max(0, percent) / 100).toFixed(2));
    this.list_item.setUIData({ itemBases: rewards });
    this.lbl_empty.visible = !rewards.length;
  }
}
