import { E_JumpType } from '../../../../content/enums';
import { UI_MonthCardDlg } from '../../../auto/Recharge/UI_MonthCardDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_TrafficType } from '../E_Recharge';

declare module '../../../framework' {
  interface Screens {
    UI_MonthCardDlg: UIMonthCardDlg;
  }
}

/** The month cards and their additional gifts. */
@bindUI(E_JumpType.MonthCard)
export class UIMonthCardDlg extends UI_MonthCardDlg {
  declare uiData: { type?: number } | undefined;
  override trayName = LayerType.dlg;

  override onCreate(): void {
    if (!fm.rechargeCtrl.payOpen) {
      this.close();
      return;
    }
    this.PopUp();
    fm.rechargeCtrl.CS_Activity_PrivilegeCard();
    this.com_traffic.setUIData({ type: E_TrafficType.MonthCard });
    if (this.uiData) this.ctrl_type.selectedIndex = this.uiData.type ? 1 : 0;
  }
}
