import { E_ItemId } from '../../../../content/vocabulary';
import { UI_MissionProgressComp } from '../../../auto/Mission/UI_MissionProgressComp';
import type { RewardBase } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { MathUtil } from '../../shared/MathUtil';
import { E_PageType } from '../E_Task';
import { fillBar, fillChests, flyToBar } from '../pointsBar';

const POINTS = [0, E_ItemId.DailyTaskActive, E_ItemId.WeelkyTaskActive];

/** Points of the day (`type` 1) or the week (`type` 2), with up to four chests. */
@bindUI()
export class UIMissionProgressComp extends UI_MissionProgressComp {
  declare uiData: { type: number; progress: number; list: readonly RewardBase[] };

  override onCreate(): void {
    flyToBar(this, this.pos, () => POINTS[this.uiData?.type ?? 0]);
  }

  override dataChanged(): void {
    const { progress, list } = this.uiData;
    fillChests([this.btn_chest_0, this.btn_chest_1, this.btn_chest_2, this.btn_chest_3], list, (info) => ({
      info,
      clickCb: () => fm.taskCtrl.CS_Task_GetPotReward(E_PageType.Daily, info.Id),
    }));
    // The chests have equal distances, whatever number of points they need.
    const positions = list.map((_, i) => (100 * (i + 1)) / list.length);
    const thresholds = list.map(({ Pos }) => Pos);
    fillBar(this.bar, list.length ? MathUtil.multiSegProgress(progress, positions, thresholds) / 100 : 0);
    UI.setVar1(this.lbl_progress, progress);
  }
}
