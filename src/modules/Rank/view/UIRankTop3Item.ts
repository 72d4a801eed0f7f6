import type { RankDatas } from '../../../auto/messages';
import { UI_RankTop3Item } from '../../../auto/Rank/UI_RankTop3Item';
import { bindUI, fm, UI } from '../../../framework';
import type { E_RankType } from '../E_Rank';
import { scoreText } from '../rankTypes';
import { showFighter } from '../showFighter';

/** A place on the podium, which can be empty. */
@bindUI()
export class UIRankTop3Item extends UI_RankTop3Item {
  declare uiData: { data?: RankDatas | undefined; type: E_RankType };

  override dataChanged(): void {
    const { data, type } = this.uiData;
    this.ctrl_empty.selectedIndex = data ? 0 : 1;
    if (!data) return;
    const { Rank, Name, Score } = data;
    showFighter(this, data);
    this.ctrl_rank.selectedIndex = Rank;
    UI.setVar1(this.lbl_name, Name);
    UI.setVar1(this.lbl_score, scoreText(type, Score));
  }

  tap_btn_info(): void {
    // Undefined while the page is loading.
    const data = this.uiData?.data;
    if (data) fm.userCtrl.lookOtherByPlayerId(data.PlayerId);
  }
}
