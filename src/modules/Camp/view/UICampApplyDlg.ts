import { E_SystemRedType } from '../../../../content/enums';
import { UI_CampApplyDlg } from '../../../auto/Camp/UI_CampApplyDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_SystemCtrl } from '../../System/E_System';
import { E_Application, EVERYBODY } from '../CampCtrl';
import { E_CampCtrl } from '../E_Camp';
import { decide, ownRights } from '../rights';
import type { UICampApplyItem } from './UICampApplyItem';

declare module '../../../framework' {
  interface Screens {
    UI_CampApplyDlg: UICampApplyDlg;
  }
}

/** Values of `AutoJoin`: whether the guild accepts every applicant at once. */
const [ON, OFF] = [1, 2];

/** Applications to join the guild. */
@bindUI()
export class UICampApplyDlg extends UI_CampApplyDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    const { campCtrl, SystemCtrl } = fm;
    const ask = (): void => campCtrl.CS_Guild_GetGuildApplications();
    this.list_apply.setVirtual();
    this.onEmitter(campCtrl, E_CampCtrl.ApplyList, this.refresh);
    this.onEmitter(campCtrl, E_CampCtrl.ChangeAutoJoin, this.refreshTick);
    this.onEmitter(campCtrl, E_CampCtrl.QuitCamp, this.close);
    this.onEmitter(campCtrl, E_CampCtrl.CampInfo, () => ownRights()?.Apply !== 1 && this.close());
    this.onEmitter(SystemCtrl, E_SystemCtrl.RedPush, (types) => types.includes(E_SystemRedType.GuildApplication) && ask());
    this.refreshTick();
    this.PopUp();
    ask();
  }

  refresh(): void {
    const { applyList } = fm.campCtrl;
    this.list_apply.numItems = applyList.length;
    // After an answer the next row takes the place of its own.
    this.ignoreTaps([this.list_apply]);
    this.ctrl_empty.selectedIndex = applyList.length ? 0 : 1;
    this.btn_acceptAll.grayed = this.btn_rejectAll.grayed = !applyList.length;
    this.refreshTick();
  }

  refreshTick(): void {
    this.tick.visible = this.#isOpen;
  }

  get #isOpen(): boolean {
    return fm.campCtrl.guildInfo?.AutoJoin === ON;
  }

  render_list_apply(index: number, row: UICampApplyItem): void {
    row.setUIData({ info: fm.campCtrl.applyList[index] });
  }

  tap_btn_tick(): void {
    fm.campCtrl.CS_Guild_ChangeAuto(this.#isOpen ? OFF : ON);
  }

  tap_btn_acceptAll(): void {
    if (!this.btn_acceptAll.grayed) decide(EVERYBODY, E_Application.Accept);
  }

  tap_btn_rejectAll(): void {
    if (!this.btn_rejectAll.grayed) decide(EVERYBODY, E_Application.Reject);
  }
}
