import { UI_CrusadeResultContent } from '../../auto/GameDlgs/UI_CrusadeResultContent';
import { bindUI, fm, UI } from '../../framework';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { numToMB } from '../ui/numToMB';
import { heroAfter } from './resultBase';

/** Phase, damage and rewards of a fight with the guild boss. */
@bindUI()
export class UICrusadeResultContent extends UI_CrusadeResultContent {
  declare uiData: { isWin: boolean; round: number; harm: number };

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.LevelResult, () => this.#showItems());
  }

  override dataChanged(): void {
    const { isWin, round, harm } = this.uiData;
    this.light.setUIData({ isWin });
    if (isWin) {
      this.ani_win.play();
      this.spine.setUIData(heroAfter(true));
    }
    UI.setVars(this.lbl_round, { v1: round });
    // The server gets 1 if there was no damage.
    UI.setVars(this.lbl_harm, { v1: numToMB(harm === 1 ? 0 : harm, 0) });
    this.#showItems();
  }

  #showItems(): void {
    const items = fm.itemCtrl.campBossResutlItems;
    if (items.length) this.list_item.setUIData({ items });
  }
}
