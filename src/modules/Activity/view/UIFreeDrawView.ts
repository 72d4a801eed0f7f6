import { E_JumpType } from '../../../../content/enums';
import { E_ItemId, E_RewardStatus } from '../../../../content/vocabulary';
import { UI_FreeDrawView } from '../../../auto/Activity/UI_FreeDrawView';
import type { ActivityInfo, FreeDraw } from '../../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { fade, fillRows, playEntrance } from '../../Common/enterRows';
import { E_ActCtrl } from '../E_Act';
import type { UIFreeDrawItem } from './UIFreeDrawItem';

declare module '../../../framework' {
  interface Screens {
    UI_FreeDrawView: UIFreeDrawView;
  }
}

const amountOf = (draws: readonly FreeDraw[]): number => draws.reduce((sum, { Reward }) => sum + (Reward[0]?.ItemCount ?? 0), 0);

/** Draw tickets for winning every second stage. */
@bindUI(E_JumpType.ThousandDraws)
export class UIFreeDrawView extends UI_FreeDrawView {
  declare uiData: { actInfo: ActivityInfo };
  override trayName = LayerType.full;
  taskList: readonly FreeDraw[] = [];
  canGet = false;

  override onCreate(): void {
    this.topResCom.setUIData({ itemIds: [E_ItemId.Draw2Ticket] });
    this.red_get.visible = false;
    this.btn_get.grayed = true;
    this.list_task.setVirtual();
    this.onEmitter(fm.actCtrl, E_ActCtrl.FreeDrawPage, this.onFreeDrawPage);
    this.onEmitter(fm.actCtrl, E_ActCtrl.FreeDrawGet, this.onFreeDrawGet);
    fm.actCtrl.CS_Activity_FreeDrawPage(this.uiData.actInfo.ActivityId);
  }

  onFreeDrawPage(actId?: string): void {
    if (actId !== this.uiData.actInfo.ActivityId) return;
    this.taskList = fm.actCtrl.thousandDrawInfo?.FreeDrawList ?? [];
    this.refreshUI();
  }

  /** After claiming all, `actId` is missing: nothing to do, because a new page follows. */
  onFreeDrawGet(actId?: string): void {
    this.onFreeDrawPage(actId);
  }

  refreshUI(): void {
    const { taskList } = this;
    UI.setVars(this.title, { v: amountOf(taskList.filter(({ status }) => status === E_RewardStatus.Claimed)), v2: amountOf(taskList) });
    this.canGet = taskList.some(({ status }) => status === E_RewardStatus.Claimable);
    this.red_get.visible = this.canGet;
    this.btn_get.grayed = !this.canGet;
    if (!fillRows(this.list_task, taskList.length)) return;
    this.#lookAtNext();
    playEntrance(this.list_task, fade());
  }

  /** Scrolls to the first stage whose tickets are not claimed. */
  #lookAtNext(): void {
    const next = this.taskList.findIndex(({ status }) => status !== E_RewardStatus.Claimed);
    if (next > 0) this.list_task.scrollToItem(next, false, true);
  }

  render_list_task(index: number, row: UIFreeDrawItem): void {
    row.setUIData({ index, info: this.taskList[index], actId: this.uiData.actInfo.ActivityId });
  }

  tap_btn_get(): void {
    if (!this.canGet) {
      fm.uiCtrl.showMsgTxt('暂无奖励，请先通过对应关卡');
      return;
    }
    fm.actCtrl.CS_Activity_FreeDrawGetAll(this.uiData.actInfo.ActivityId);
    this.canGet = false;
  }
}
