import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_MainTaskComp } from '../../../auto/Menu/UI_MainTaskComp';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import { E_TaskCtrl } from '../../Mission/E_Task';

/** The main task on the home page. A tap claims its reward or starts the guide that leads to it. */
@bindUI()
export class UIMainTaskComp extends UI_MainTaskComp {
  override onCreate(): void {
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.TaskInfo, this.refreshUI);
    this.refreshUI();
    this.onClick(this.getReward, this);
  }

  /** Id of the guide that leads to the task, 0 for none. */
  get guide(): number {
    const task = Cfg.get('GuideTask', fm.taskCtrl.taskInfo?.Id ?? 0, true);
    return (task && Cfg.get('TaskTypeDesc', task.TaskType, true)?.Guide) || 0;
  }

  /** Without a task the old content stays. */
  refreshUI(): void {
    const { taskInfo } = fm.taskCtrl;
    if (!taskInfo || taskInfo.Id <= 0) return;
    const { Id, Value, Max, Status, Reward } = taskInfo;
    this.ani_show.play();
    UI.setVars(this.lbl_desc, { v1: Cfg.get('GuideTask', Id)?.Name ?? '', v2: Value, v3: Max });
    this.bar_task.max = Max;
    this.bar_task.value = Math.min(Value, Max);
    this.ctrl_state.selectedIndex = Status;
    this.btn_go.visible = this.guide > 0;
    const [first] = Reward;
    this.comp_item.visible = first !== undefined;
    showItem(this.comp_item, first, { noInfo: true });
  }

  getReward(): void {
    if (!fm.taskCtrl.taskInfo) return;
    const state = this.ctrl_state.selectedIndex;
    if (state === E_RewardStatus.Claimable) fm.taskCtrl.CS_Task_MainTaskReward();
    else if (state === E_RewardStatus.NotReached && this.guide) fm.guideCtrl.startGuide(this.guide);
  }
}
