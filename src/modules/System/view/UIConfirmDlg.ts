import { UI_ConfirmDlg } from '../../../auto/System/UI_ConfirmDlg';
import { bindUI, DATE, fm, LayerType, UI } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_ConfirmDlg: UIConfirmDlg;
  }
}

export interface Question {
  txt: string;
  /** Runs when the player confirms. Without it the dialog has one button only. */
  okCb?: () => void;
  /** Runs when the player refuses, or taps the only button. */
  cancleCb?: () => void;
  hideClose?: boolean;
  /** Shows a box to switch the question off for good. Stores the time under this key, or '0' if switched on again. */
  dontShowKey?: string;
  /** Shows a box to switch the question off until the next login, see `SystemCtrl.isJumpTipAgree`. */
  tipId?: number;
}

/** General dialog for questions and, with one button, for notices. */
@bindUI()
export class UIConfirmDlg extends UI_ConfirmDlg {
  declare uiData: Question;
  override trayName = LayerType.dlg;
  isCheck = false;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { txt, okCb, hideClose, dontShowKey, tipId } = this.uiData;
    UI.setVar1(this.lbl_desc, txt);
    this.ctrl_type.selectedIndex = okCb ? 1 : 0;
    this.ctrl_dont_show.selectedIndex = dontShowKey ? 1 : 0;
    this.ctrl_agree.selectedIndex = tipId ? 1 : 0;
    this.com_frame.$btn_close.visible = !hideClose;
    this.tick.selected = this.isCheck;
    this.agree.visible = false;
  }

  tap_btn_confirm(): void {
    if (!this.uiData.okCb) {
      this.tap_btn_cancle();
      return;
    }
    this.uiData.okCb();
    this.close();
  }

  tap_btn_cancle(): void {
    this.uiData.cancleCb?.();
    this.close();
  }

  /** Closing the dialog counts as refusing, so that the caller always gets an answer. */
  tap_default_bottom_close(): void {
    this.tap_btn_cancle();
  }

  /** A tap beside the dialog does not close it. */
  tap_btn_mask(): void {}

  tap_btn_check(): void {
    this.isCheck = !this.isCheck;
    this.tick.selected = this.isCheck;
    fm.sdkCtrl.setStorage(this.uiData.dontShowKey ?? '', this.isCheck ? String(DATE.now) : '0');
  }

  tap_btn_agree(): void {
    const { tipId = 0 } = this.uiData;
    this.agree.visible = !this.agree.visible;
    if (this.agree.visible) fm.SystemCtrl.addTipAgreeIds(tipId);
    else fm.SystemCtrl.delTipAgreeIds(tipId);
  }
}
