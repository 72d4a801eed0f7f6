import { UI_CampMissionItem } from '../../../auto/Mission/UI_CampMissionItem';
import type { TaskInfo } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIComItem } from '../../Common/view/UIComItem';
import { taskText } from '../taskRows';
import type { UICampMissionDlg } from './UICampMissionDlg';

/** A task of the guild. */
@bindUI()
export class UICampMissionItem extends UI_CampMissionItem {
  declare uiData: { task: TaskInfo; ctx: UICampMissionDlg };

  override dataChanged(): void {
    const { TaskType, Value, Max, Status, Reward } = this.uiData.task;
    this.lbl_desc.text = taskText(TaskType, Value, Max);
    this.ctrl_state.selectedIndex = Status;
    this.list_reward.numItems = Reward.length;
  }

  render_list_reward(index: number, cell: UIComItem): void {
    showItem(cell, this.uiData.task.Reward[index]);
  }

  tap_btn_get(): void {
    fm.taskCtrl.CS_Guild_GetReward(this.uiData.task.Id);
  }
}
