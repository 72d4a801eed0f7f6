import { UI_TalentResultContent } from '../../auto/GameDlgs/UI_TalentResultContent';
import { bindUI, fm } from '../../framework';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import { showFloorResult, showFloorReward } from './floorResult';
import { leaveForStrength } from './resultBase';

/** Victory or defeat on a floor, and rewards. */
@bindUI()
export class UITalentResultContent extends UI_TalentResultContent {
  declare uiData: { isWin: boolean };

  override dataChanged(): void {
    showFloorResult(this, this.uiData.isWin, fm.GameCtrl.talentResult);
  }

  render_list_item(index: number, cell: UIRewardFirstItem): void {
    if (fm.GameCtrl.talentResult) showFloorReward(cell, index, fm.GameCtrl.talentResult);
  }

  tap_btn_jump(): void {
    leaveForStrength();
  }
}
