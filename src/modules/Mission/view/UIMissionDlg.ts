import { UI_MissionDlg } from '../../../auto/Mission/UI_MissionDlg';
import type { AchievenmentInfo, TaskInfo } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_PageType, E_TaskCtrl } from '../E_Task';
import { byStateAndId } from '../taskRows';
import type { UIAchievementItem } from './UIAchievementItem';
import type { UIMissionItem } from './UIMissionItem';
import type { UIMissionProgressComp } from './UIMissionProgressComp';

declare module '../../../framework' {
  interface Screens {
    UI_MissionDlg: UIMissionDlg;
  }
}

const TASKS = 0;

/** Daily tasks with the chests of day and week, and achievements. The daily page must be loaded before the dialog opens. */
@bindUI()
export class UIMissionDlg extends UI_MissionDlg {
  declare daily_progress: UIMissionProgressComp;
  declare weekly_progress: UIMissionProgressComp;
  override trayName = LayerType.dlg;
  list: TaskInfo[] = [];
  listAchieve: AchievenmentInfo[] = [];
  /** Tabs that were opened before. */
  readonly #filled = new Set<number>();
  /** Whether rows slide in: only when their tab opens for the first time. */
  #entering = false;

  override onCreate(): void {
    this.PopUp();
    this.list_mission.setVirtual();
    this.list_achievement.setVirtual();
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.TaskInfo, this.refreshTask);
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.AchievementPage, this.refreshAchievement);
    this.onRedVisible(E_FightRedKey.DailyTask, this.task_red);
    this.onRedVisible(E_FightRedKey.Achievement, this.achievement_red);
    this.change_ctrl_type();
  }

  change_ctrl_type(): void {
    const tab = this.ctrl_type.selectedIndex;
    if (this.#filled.has(tab)) return;
    this.#filled.add(tab);
    this.#entering = true;
    if (tab === TASKS) this.refreshTask();
    else fm.taskCtrl.CS_Task_AchievementPage();
  }

  refreshTask(): void {
    const page = fm.taskCtrl.dailyTaskInfo;
    if (!page) return;
    this.list = page.TaskInfo.filter(({ Id }) => {
      const openId = Cfg.get('DailyTask', Id)?.OpenId;
      return !openId || fm.SystemCtrl.isFunctionUnlock(openId);
    }).sort(byStateAndId);
    this.list_mission.numItems = this.list.length;
    this.daily_progress.setUIData({ type: 1, progress: page.Progress, list: page.ProgressAwards });
    this.weekly_progress.setUIData({ type: 2, progress: page.WeekProgress, list: page.WeekProgressAwards });
    this.#entering = false;
  }

  render_list_mission(index: number, row: UIMissionItem): void {
    row.setUIData({ index, taskInfo: this.list[index], Type: E_PageType.Daily });
    if (this.#entering) row.slideIn(index);
  }

  refreshAchievement(): void {
    this.listAchieve = fm.taskCtrl.achievementInfo?.AchievenmentList.sort(byStateAndId) ?? [];
    this.list_achievement.numItems = this.listAchieve.length;
    this.#entering = false;
  }

  render_list_achievement(index: number, row: UIAchievementItem): void {
    row.setUIData({ index, info: this.listAchieve[index] });
    if (this.#entering) row.slideIn(index);
  }
}
