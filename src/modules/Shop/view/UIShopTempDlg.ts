import { UI_ShopTempDlg } from '../../../auto/Shop/UI_ShopTempDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_CampCtrl } from '../../Camp/E_Camp';
import { E_ShopType, stalls } from '../stalls';
import type { UIShopTempItem } from './UIShopTempItem';

declare module '../../../framework' {
  interface Screens {
    UI_ShopTempDlg: UIShopTempDlg;
  }
}

/** A shop with its own currency: that of the dragon or of the guild. */
@bindUI()
export class UIShopTempDlg extends UI_ShopTempDlg {
  declare uiData: { type: E_ShopType };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    const stall = stalls[this.uiData.type];
    if (!stall) return;
    this.com_frame.title.text = stall.title;
    this.topResCom.setUIData({ itemIds: [stall.coin] });
    this.onEmitter(stall.seller(), stall.event, this.refresh);
    if (this.uiData.type === E_ShopType.Camp) this.onEmitter(fm.campCtrl, E_CampCtrl.QuitCamp, this.close);
    stall.ask();
  }

  refresh(): void {
    this.list_material.numItems = stalls[this.uiData.type]?.goods().length ?? 0;
  }

  render_list_material(index: number, cell: UIShopTempItem): void {
    const { type } = this.uiData;
    cell.setUIData({ info: stalls[type]?.goods()[index], type });
  }
}
