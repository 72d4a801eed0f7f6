import { PIGGY_DIAMONDS } from '../../../../content/limits';
import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_RichPigDlg } from '../../../auto/Activity/UI_RichPigDlg';
import type { ActivityInfo } from '../../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_ActCtrl } from '../E_Act';

declare module '../../../framework' {
  interface Screens {
    UI_RichPigDlg: UIRichPigDlg;
  }
}

/** A piggy bank that fills with spent stamina and is sold when it is full. */
@bindUI()
export class UIRichPigDlg extends UI_RichPigDlg {
  declare uiData: { actInfo: ActivityInfo };
  override trayName = LayerType.dlg;
  payId = 0;

  override onCreate(): void {
    this.PopUp();
    UI.setVar1(this.lbl_rate, PIGGY_DIAMONDS);
    this.onEmitter(fm.actCtrl, E_ActCtrl.PiggyBank, this.refreshUI);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqPiggy);
    this.reqPiggy();
  }

  reqPiggy(): void {
    fm.actCtrl.CS_MainScene_PiggyBank();
  }

  refreshUI(): void {
    const { TotalUseVit = 0, PiggyBankList = [] } = fm.actCtrl.piggyBankInfo ?? {};
    const [bank] = PiggyBankList;
    if (!bank) return;
    const { Status, MaxDiamond, PayList } = bank;
    this.ctrl_status.selectedIndex = Status;
    this.progress.max = MaxDiamond;
    this.progress.value = Status === E_RewardStatus.Claimed ? MaxDiamond : Math.min(PIGGY_DIAMONDS * TotalUseVit, MaxDiamond);
    const { ctrl_full } = this.pig;
    // Shows a first row of diamonds at once, but the last row only when the bank is full.
    const rows = ctrl_full.pageCount - 1;
    ctrl_full.selectedIndex = this.progress.share < 1 ? Math.min(rows - 1, Math.ceil(rows * this.progress.share)) : rows;
    UI.setVar1(this.lbl_full, MaxDiamond);
    this.payId = PayList;
    this.btn_pay.title = fm.rechargeCtrl.priceOf(PayList);
  }

  tap_btn_pay(): void {
    if (this.ctrl_status.selectedIndex === E_RewardStatus.Claimable) fm.sdkCtrl.pay(this.payId);
    else fm.uiCtrl.showMsgTxt('进度满了才能购买哦');
  }
}
