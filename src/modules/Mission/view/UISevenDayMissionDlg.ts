import { E_HelpGuideType } from '../../../../content/enums';
import { MILLIS } from '../../../../content/units';
import { E_ActGroup, E_ItemId } from '../../../../content/vocabulary';
import { UI_SevenDayMissionDlg } from '../../../auto/Mission/UI_SevenDayMissionDlg';
import type { UI_SevenDayMissionTab } from '../../../auto/Mission/UI_SevenDayMissionTab';
import type { ActivityInfo, RookieDiaryPage } from '../../../auto/messages';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { E_ActCtrl } from '../../Activity/E_Act';
import { enterRows } from '../../Common/enterRows';
import { MathUtil } from '../../shared/MathUtil';
import { countDown } from '../../shared/timeText';
import { E_TaskCtrl } from '../E_Task';
import { fillBar, fillChests, flyToBar } from '../pointsBar';
import { hasClaimable } from '../rewards';
import { byState } from '../taskRows';
import type { UISevenDayMissionItem } from './UISevenDayMissionItem';

declare module '../../../framework' {
  interface Screens {
    UI_SevenDayMissionDlg: UISevenDayMissionDlg;
  }
}

/** Positions of the chests on the bar in percent, and the points with which the bar reaches each of them. */
const POSITIONS = [20, 40, 60, 80, 100];
const THRESHOLDS = [20, 50, 70, 130, 190];
/** Stages to win before the activity is available. */
const FIRST_STAGES = 2;
const FORMAT = 'd天hh:mm:ss';

enum E_Tab {
  Open,
  Selected,
  Locked,
}

/** Tasks for the first seven days. The tasks of a day can be claimed from that day on. */
@bindUI()
export class UISevenDayMissionDlg extends UI_SevenDayMissionDlg {
  declare uiData: { act: ActivityInfo | undefined };
  override trayName = LayerType.dlg;
  /** Days with tasks in ascending order, and the tasks of each day. */
  dayKeys: number[] = [];
  dayObj = new Map<number, RookieDiaryPage[]>();
  selectedDayIndex = 0;
  /** Tasks of the selected day in the order of their rows. */
  list: RookieDiaryPage[] = [];

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.SevenDayTaskInfo, this.refreshTab);
    this.onEmitter(fm.actCtrl, E_ActCtrl.ActInfo, this.refreshAct);
    flyToBar(this, this.pos, () => E_ItemId.SevenDayActive);
    this.list_mission.revealsTapped = false;
    this.refreshTab();
    this.schedule(() => this.refreshTime(), 1);
  }

  refreshTab(): void {
    this.dayObj = new Map();
    for (const task of fm.taskCtrl.sevenDayTaskInfo?.RookieDiaryList ?? []) {
      this.dayObj.set(task.Day, [...(this.dayObj.get(task.Day) ?? []), task]);
    }
    this.dayKeys = [...this.dayObj.keys()].sort((a, b) => a - b);
    this.list_tab.numItems = this.dayKeys.length;
    this.refreshUI();
  }

  render_list_tab(index: number, tab: UI_SevenDayMissionTab): void {
    const day = this.dayKeys[index] ?? 0;
    UI.setVar1(tab.lbl_day, day);
    tab.red.visible = hasClaimable(this.dayObj.get(day));
    const open = index === this.selectedDayIndex ? E_Tab.Selected : E_Tab.Open;
    tab.ctrl_selected.selectedIndex = this.#isLocked(day) ? E_Tab.Locked : open;
  }

  click_list_tab(tab: UI_SevenDayMissionTab): void {
    const index = this.list_tab.getItemIndex(tab);
    if (this.#isLocked(this.dayKeys[index] ?? 0)) {
      fm.uiCtrl.showMsgTxt('任务未解锁');
      return;
    }
    this.selectedDayIndex = index;
    this.list_tab.numItems = this.dayKeys.length;
    this.refreshUI();
  }

  #isLocked = (day: number): boolean => day > (fm.taskCtrl.sevenDayTaskInfo?.Days ?? 0);

  refreshUI(): void {
    const { ProgressAwards = [], TotalPoint = 0 } = fm.taskCtrl.sevenDayTaskInfo ?? {};
    this.list = this.dayObj.get(this.dayKeys[this.selectedDayIndex] ?? 0)?.sort(byState) ?? [];
    enterRows(this.list_mission, this.list.length, this.selectedDayIndex);
    const { act } = this.uiData;
    const chests = [this.btn_chest_0, this.btn_chest_1, this.btn_chest_2, this.btn_chest_3, this.btn_chest_4];
    fillChests(chests, ProgressAwards, (info) => ({ info, act }));
    fillBar(this.bar, MathUtil.multiSegProgress(TotalPoint, POSITIONS, THRESHOLDS) / 100);
    UI.setVar1(this.lbl_progress, TotalPoint);
    this.refreshTime();
  }

  render_list_mission(index: number, row: UISevenDayMissionItem): void {
    row.setUIData({ task: this.list[index], ctx: this });
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown((this.uiData.act?.EndTime ?? 0) * MILLIS, FORMAT));
  }

  /** Closes the dialog if the activity has ended. */
  refreshAct(): void {
    if (fm.actCtrl.hasActGroup(E_ActGroup.SevenDay) && fm.StageCtrl.maxStage >= FIRST_STAGES) return;
    fm.uiCtrl.showMsgTxt('活动已结束');
    this.close();
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.SevenDayCarnival });
  }
}
