import { UI_Draw2AutoSettingDlg } from '../../../auto/Draw2/UI_Draw2AutoSettingDlg';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { E_ShopCtrl } from '../../Shop/E_Shop';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2AutoSettingDlg: UIDraw2AutoSettingDlg;
  }
}

/** Settings of automatic draws: when they are tripled, and when they stop. */
@bindUI()
export class UIDraw2AutoSettingDlg extends UI_Draw2AutoSettingDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.StopAutoDraw2, this.close);
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.Draw2GetAuto, this.refresh);
    this.refresh();
  }

  refresh(): void {
    const { auto3TimeDrawSetting, autoStopDrawSetting, maxAutoDrawCnt, todayAutoDrawCnt } = fm.shopCtrl.wheel;
    this.ctrl_3time.selectedIndex = auto3TimeDrawSetting;
    this.ctrl_stop.selectedIndex = autoStopDrawSetting;
    UI.setVar1(this.lbl_auto, maxAutoDrawCnt - todayAutoDrawCnt);
  }

  change_ctrl_3time(): void {
    fm.shopCtrl.wheel.auto3TimeDrawSetting = this.ctrl_3time.selectedIndex;
  }

  change_ctrl_stop(): void {
    fm.shopCtrl.wheel.autoStopDrawSetting = this.ctrl_stop.selectedIndex;
  }

  tap_btn_start(): void {
    const { maxAutoDrawCnt, todayAutoDrawCnt, threeDrawLotteryPool } = fm.shopCtrl.wheel;
    // The page has not arrived yet.
    if (!threeDrawLotteryPool.length) return;
    if (todayAutoDrawCnt >= maxAutoDrawCnt) fm.uiCtrl.showMsgTxt('今日自动次数已用完');
    else show('UI_Draw2AutoDlg');
  }
}
