import { E_OpenId } from '../../../../content/vocabulary';
import { UI_EquipInfoDlg2 } from '../../../auto/Equip/UI_EquipInfoDlg2';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { E_EquipCtrl } from '../E_Equip';
import { SOCKETS } from '../sockets';
import type { UIGemAttrInfo } from './UIGemAttrInfo';

declare module '../../../framework' {
  interface Screens {
    UI_EquipInfoDlg2: UIEquipInfoDlg2;
  }
}

/** Details of a worn piece and the gems in its slot. */
@bindUI()
export class UIEquipInfoDlg2 extends UI_EquipInfoDlg2 {
  declare uiData: { equipInfo: UserEquip };
  override trayName = LayerType.dlg;
  #slot = 0;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipEnhance, this.dataChanged);
    // The smith opens from here. The dialog shows the changes when the player returns.
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipPromote, this.dataChanged);
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipUpgradeInfo, this.dataChanged);
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.GemChange, this.dataChanged);
  }

  override dataChanged(): void {
    const opened = this.uiData.equipInfo;
    const equipInfo = fm.equipCtrl.getEquipInfo(opened?.Ulid) ?? opened;
    if (!equipInfo) {
      console.error('没有装备数据');
      return;
    }
    const row = Cfg.get('Equipment', equipInfo.ConfId);
    this.#slot = row?.Type ?? 0;
    UI.setVar1(this.lbl_name, row?.Name ?? '');
    UI.setVar1(this.lbl_stage, row?.Stage ?? '');
    UI.setVar1(this.lbl_lv, fm.equipCtrl.getEquipEnhanceLvById(equipInfo.ConfId).Level - 1);
    this.ctrl_qual.selectedIndex = row?.Quality ?? 0;
    this.comp_equip.setUIData({ equipInfo });
    this.equip_attr.setUIData({ equipInfo });
    this.list_gem_attr.numItems = SOCKETS.length;
  }

  render_list_gem_attr(index: number, cell: UIGemAttrInfo): void {
    const ulid = fm.equipCtrl.getEquipGems(this.#slot)[index] ?? '';
    cell.setUIData({ gemInfo: fm.equipCtrl.getGemInfo(ulid), index });
  }

  tap_btn_smith(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Smith, () => show('UI_EquipSmithView', { selectedType: this.#slot }));
  }
}
