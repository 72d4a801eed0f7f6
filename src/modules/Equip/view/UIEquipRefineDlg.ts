import { UI_EquipRefineDlg } from '../../../auto/Equip/UI_EquipRefineDlg';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { showAttributes } from '../attributeRows';

declare module '../../../framework' {
  interface Screens {
    UI_EquipRefineDlg: UIEquipRefineDlg;
  }
}

/** The attributes of a piece beside those that were rolled. Closed without saving, it keeps its own. */
@bindUI()
export class UIEquipRefineDlg extends UI_EquipRefineDlg {
  declare uiData: { euipInfo: UserEquip };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { ExtraAttr, NewAttr } = this.uiData.euipInfo;
    this.ctrl_attr_cnt.selectedIndex = NewAttr.length;
    showAttributes(this, ExtraAttr, NewAttr);
  }

  /** A tap beside the dialog does not throw away what was paid for. */
  tap_btn_mask(): void {}

  tap_btn_confirm(): void {
    fm.equipCtrl.CS_Equipment_SaveAttr(this.uiData.euipInfo.Ulid);
    this.close();
  }
}
