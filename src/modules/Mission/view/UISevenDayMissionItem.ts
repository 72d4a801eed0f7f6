import { E_ItemId } from '../../../../content/vocabulary';
import { UI_SevenDayMissionItem } from '../../../auto/Mission/UI_SevenDayMissionItem';
import type { RookieDiaryPage } from '../../../auto/messages';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIComItem } from '../../Common/view/UIComItem';
import type { UISevenDayMissionDlg } from './UISevenDayMissionDlg';

/** A task of one of the seven days. */
@bindUI()
export class UISevenDayMissionItem extends UI_SevenDayMissionItem {
  declare uiData: { task: RookieDiaryPage; ctx: UISevenDayMissionDlg };

  get jump(): number {
    return Cfg.get('RookieDiary', this.uiData.task.Id)?.Jump ?? 0;
  }

  override dataChanged(): void {
    const { Id, Value, Max, Status, Reward } = this.uiData.task;
    UI.setVar1(this.lbl_desc, Cfg.get('RookieDiary', Id)?.Name ?? '');
    UI.setVars(this.lbl_progress, { v: Value, v1: Max });
    this.ctrl_jump.selectedIndex = this.jump ? 1 : 0;
    this.ctrl_state.selectedIndex = Status;
    this.list_reward.numItems = Reward.length + 1;
  }

  /** The first cell shows the points of the task. */
  render_list_reward(index: number, cell: UIComItem): void {
    const { Points, Reward } = this.uiData.task;
    showItem(cell, index ? Reward[index - 1] : { ItemId: E_ItemId.SevenDayActive, ItemCount: Points });
  }

  tap_btn_get(): void {
    const { task, ctx } = this.uiData;
    const { act } = ctx.uiData;
    if (act) fm.taskCtrl.CS_Task_GetRookieDiaryReward(act.ActivityId, task.Id);
  }

  tap_btn_jump(): void {
    const { jump } = this;
    if (!jump) return;
    fm.uiCtrl.jumpTo(jump);
    this.uiData.ctx.close();
  }
}
