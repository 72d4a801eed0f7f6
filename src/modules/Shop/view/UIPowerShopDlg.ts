import { UI_PowerShopDlg } from '../../../auto/Shop/UI_PowerShopDlg';
import { bindUI, fm, LayerType } from '../../../framework';

declare module '../../../framework' {
  interface Screens {
    UI_PowerShopDlg: UIPowerShopDlg;
  }
}

/** Loads the stamina shop. Only the testers' desk opens it; players buy stamina in `UIPowerBuyDlg`. */
@bindUI()
export class UIPowerShopDlg extends UI_PowerShopDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    fm.shopCtrl.CS_Shop_power();
  }
}
