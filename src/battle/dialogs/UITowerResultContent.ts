import { UI_TowerResultContent } from '../../auto/GameDlgs/UI_TowerResultContent';
import { bindUI, fm } from '../../framework';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import { showFloorResult, showFloorReward } from './floorResult';
import { leaveForStrength } from './resultBase';

/** Victory or defeat on a floor, and rewards. */
@bindUI()
export class UITowerResultContent extends UI_TowerResultContent {
  declare uiData: { isWin: boolean };

  override dataChanged(): void {
    showFloorResult(this, this.uiData.isWin, fm.GameCtrl.petResult);
  }

  render_list_item(index: number, cell: UIRewardFirstItem): void {
    if (fm.GameCtrl.petResult) showFloorReward(cell, index, fm.GameCtrl.petResult);
  }

  tap_btn_jump(): void {
    leaveForStrength();
  }
}
