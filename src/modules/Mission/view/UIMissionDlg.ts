import { UI_MissionDlg } from '../../../auto/Mission/UI_MissionDlg';
import type { AchievenmentInfo, TaskInfo } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType } from '../../../framework';
import { enterRows } from '../../Common/enterRows';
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
  #isAchieveAsked = false;

  override onCreate(): void {
    this.PopUp();
    this.list_mission.setVirtual();
    this.list_achievement.setVirtual();
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.TaskInfo, this.refreshTask);
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.AchievementPage, this.refreshAchievement);
    this.onRedVisible(E_FightRedKey.DailyTask, this.task_red);
    this.onRedVisible(E_FightRedKey.Achievement, this.achievement_red);
    this.refreshTask();
  }

  /** Loads the achievements when their tab is opened first. */
  change_ctrl_type(): void {
    if (this.ctrl_type.selectedIndex === TASKS || this.#isAchieveAsked) return;
    this.#isAchieveAsked = true;
    fm.taskCtrl.CS_Task_AchievementPage();
  }

  refreshTask(): void {
    const page = fm.taskCtrl.dailyTaskInfo;
    if (!page) return;
    this.list = page.TaskInfo.filter(({ Id }) => {
      const openId = Cfg.get('DailyTask', Id)?.OpenId;
      return !openId || fm.SystemCtrl.isFunctionUnlock(openId);
    }).sort(byStateAndId);
    enterRows(this.list_mission, this.list.length);
    this.daily_progress.setUIData({ type: 1, progress: page.Progress, list: page.ProgressAwards });
    this.weekly_progress.setUIData({ type: 2, progress: page.WeekProgress, list: page.WeekProgressAwards });
  }

  render_list_mission(index: number, row: UIMissionItem): void {
    row.setUIData({ index, taskInfo: this.list[index], Type: E_PageType.Daily });
  }

  refreshAchievement(): void {
    this.listAchieve = fm.taskCtrl.achievementInfo?.AchievenmentList.sort(byStateAndId) ?? [];
    enterRows(this.list_achievement, this.listAchieve.length);
  }

  render_list_achievement(index: number, row: UIAchievementItem): void {
    row.setUIData({ index, info: this.listAchieve[index] });
  }
}
