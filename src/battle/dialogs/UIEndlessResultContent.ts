import { UI_EndlessResultContent } from '../../auto/GameDlgs/UI_EndlessResultContent';
import { bindUI, fm, UI } from '../../framework';
import { heroAfter } from './resultBase';

/** Distance, records and rewards of an endless run. */
@bindUI()
export class UIEndlessResultContent extends UI_EndlessResultContent {
  declare uiData: { score: number };

  override dataChanged(): void {
    const { bestScore, record, endlessReward } = fm.GameCtrl;
    this.light.setUIData({ isWin: true });
    UI.setVars(this.lbl_score, { v1: this.uiData.score });
    UI.setVars(this.lbl_best, { v1: bestScore });
    UI.setVars(this.lbl_record, { v1: record / 100 });
    this.spine.setUIData(heroAfter(true));
    this.lbl_empty.visible = !endlessReward?.length;
    if (endlessReward?.length) this.list_item.setUIData({ itemBases: endlessReward });
  }
}
