import { E_ItemId } from '../../../../content/vocabulary';
import { UI_CampMissionDlg } from '../../../auto/Mission/UI_CampMissionDlg';
import type { TaskInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_CampCtrl } from '../../Camp/E_Camp';
import { enterRows } from '../../Common/enterRows';
import { MathUtil } from '../../shared/MathUtil';
import { E_TaskCtrl } from '../E_Task';
import { fillBar, fillChests, flyToBar } from '../pointsBar';
import { byStateAndId } from '../taskRows';
import type { UICampMissionItem } from './UICampMissionItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampMissionDlg: UICampMissionDlg;
  }
}

/** Tasks of the guild, and chests for their points. The page must be loaded before the dialog opens. */
@bindUI()
export class UICampMissionDlg extends UI_CampMissionDlg {
  override trayName = LayerType.dlg;
  list: TaskInfo[] = [];

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.taskCtrl, E_TaskCtrl.TaskInfo, this.refreshUI);
    this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    flyToBar(this, this.pos, () => E_ItemId.CampActive);
    this.refreshUI();
  }

  refreshUI(): void {
    const page = fm.taskCtrl.campTaskInfo;
    if (!page) return;
    const { Progress, ProgressAwards } = page;
    this.list = page.TaskInfo.sort(byStateAndId);
    enterRows(this.list_mission, this.list.length);
    fillChests([this.btn_chest_0, this.btn_chest_1, this.btn_chest_2, this.btn_chest_3], ProgressAwards, (info) => ({
      info,
      clickCb: () => fm.taskCtrl.CS_Guild_GetPotReward(info.Id),
    }));
    const last = ProgressAwards.at(-1)?.Pos;
    fillBar(this.bar, last ? MathUtil.clamp01(Progress / last) : 0);
    UI.setVar1(this.lbl_progress, Progress);
  }

  render_list_mission(index: number, row: UICampMissionItem): void {
    row.setUIData({ task: this.list[index], ctx: this });
  }
}
