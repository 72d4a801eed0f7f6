import { UI_MissionItem } from '../../../auto/Mission/UI_MissionItem';
import type { TaskInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { E_PageType } from '../E_Task';
import { showGoal } from '../showGoal';

/** A daily task. */
@bindUI()
export class UIMissionItem extends UI_MissionItem {
  declare uiData: { index: number; taskInfo: TaskInfo; Type: number };

  override dataChanged(): void {
    const { TaskType, Value, Max, Status, Reward } = this.uiData.taskInfo;
    showGoal(this, { TaskType, Value, Max, Status, Reward });
  }

  tap_btn_get(): void {
    const { Type, taskInfo } = this.uiData;
    if (Type === E_PageType.Camp) fm.taskCtrl.CS_Guild_GetReward(taskInfo.Id);
    else fm.taskCtrl.CS_TaskReward(Type, taskInfo.Id);
  }
}
