import { UI_ActFlipTaskItem } from '../../../auto/ActFlip/UI_ActFlipTaskItem';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { FilpCardTask, ItemBase } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { taskText } from '../../Mission/taskRows';

/** A task of the flip-card event. */
@bindUI()
export class UIActFlipTaskItem extends UI_ActFlipTaskItem {
  declare uiData: { info: FilpCardTask; actId: string };
  list: readonly ItemBase[] = [];

  override dataChanged(): void {
    const { TaskType, Value, Max, Status, Reward } = this.uiData.info;
    this.list = Reward;
    this.txt_title.text = taskText(TaskType, Value, Max);
    this.ctrl_state.selectedIndex = Status;
    this.list_reward.numItems = Reward.length;
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    showItem(cell, this.list[index], { state: 0 });
  }

  tap_btn_get(): void {
    const { info, actId } = this.uiData;
    fm.actFlipCtrl.CS_FlipCard_TaskGet(actId, info.TaskId);
  }
}
