import { MILLIS } from '../../../../content/units';
import { UI_ActFlipTask } from '../../../auto/ActFlip/UI_ActFlipTask';
import type { ActivityInfo, FilpCardTask } from '../../../auto/messages';
import { bindUI, fm } from '../../../framework';
import { byState } from '../../Mission/taskRows';
import { E_ActFlipCtrl } from '../E_ActFlip';
import type { UIActFlipTaskItem } from './UIActFlipTaskItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActFlipTask: UIActFlipTask;
  }
}

/** Daily tasks of the event. Their rewards are tickets. */
@bindUI()
export class UIActFlipTask extends UI_ActFlipTask {
  declare uiData: { actInfo: ActivityInfo };
  list: readonly FilpCardTask[] = [];

  override onCreate(): void {
    this.onEmitter(fm.actFlipCtrl, E_ActFlipCtrl.FlipTaskPage, this.onFlipTaskPage);
    fm.actFlipCtrl.CS_FlipCard_TaskPage(this.uiData.actInfo.ActivityId);
  }

  onFlipTaskPage(actId: string): void {
    const { ActivityId, EndTime } = this.uiData.actInfo;
    if (actId !== ActivityId) return;
    this.list = (fm.actFlipCtrl.actFlipTask.get(actId) ?? []).sort((a, b) => byState(a, b) || a.TaskId - b.TaskId);
    this.list_task.numItems = this.list.length;
    this.timeCD.setUIData({ endTime: EndTime * MILLIS });
  }

  render_list_task(index: number, task: UIActFlipTaskItem): void {
    task.setUIData({ info: this.list[index], actId: this.uiData.actInfo.ActivityId });
  }
}
