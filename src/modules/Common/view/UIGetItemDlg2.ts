import { UI_GetItemDlg2 } from '../../../auto/Common/UI_GetItemDlg2';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import type { Gain, UIGetItemComp } from './UIGetItemComp';

declare module '../../../framework' {
  interface Screens {
    UI_GetItemDlg2: UIGetItemDlg2;
  }
}

/** Reveals rewards one by one. New heroes and cores are introduced in a dialog of their own. */
@bindUI()
export class UIGetItemDlg2 extends UI_GetItemDlg2 {
  declare uiData: { itemBases: Gain[]; tip?: string };
  declare get_item_comp: UIGetItemComp;
  override trayName = LayerType.dlg;
  override isBrief = true;

  override onCreate(): void {
    this.darken();
    this.ani_show.play();
  }

  override dataChanged(): void {
    const { itemBases, tip = '' } = this.uiData;
    this.lbl_tip.visible = tip !== '';
    UI.setVar1(this.lbl_tip, tip);
    this.get_item_comp.setUIData({ items: itemBases, tapListCb: () => this.close() });
  }

  tap_btn_mask(): void {
    this.get_item_comp.tap_btn_mask();
  }

  override onDispose(): void {
    for (const { ItemId, ItemCount } of this.uiData?.itemBases ?? []) fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, ItemId, ItemCount);
  }
}
