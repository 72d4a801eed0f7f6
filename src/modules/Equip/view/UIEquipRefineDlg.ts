import { UI_EquipRefineDlg } from '../../../auto/Equip/UI_EquipRefineDlg';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_StorageKey } from '../../shared/E_Common';
import { showAttributes } from '../attributeRows';

declare module '../../../framework' {
  interface Screens {
    UI_EquipRefineDlg: UIEquipRefineDlg;
  }
}

/** Shows a piece's attributes beside the newly rolled ones. If the player does not save, the old ones stay. */
@bindUI()
export class UIEquipRefineDlg extends UI_EquipRefineDlg {
  declare uiData: { euipInfo: UserEquip };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    fm.sdkCtrl.setStorage(E_StorageKey.OpenRefine, this.uiData.euipInfo.Ulid);
  }

  override close(): void {
    fm.sdkCtrl.setStorage(E_StorageKey.OpenRefine, '');
    super.close();
  }

  override dataChanged(): void {
    const { ExtraAttr, NewAttr } = this.uiData.euipInfo;
    this.ctrl_attr_cnt.selectedIndex = NewAttr.length;
    showAttributes(this, ExtraAttr, NewAttr);
  }

  /** A tap beside the dialog does not close it, since the player paid for the roll. */
  tap_btn_mask(): void {}

  tap_btn_confirm(): void {
    fm.equipCtrl.CS_Equipment_SaveAttr(this.uiData.euipInfo.Ulid);
    this.close();
  }
}
