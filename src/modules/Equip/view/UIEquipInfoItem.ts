import { E_OpenId } from '../../../../content/vocabulary';
import { UI_EquipInfoItem } from '../../../auto/Equip/UI_EquipInfoItem';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';
import type { Better } from './UIEquipAttr1';

/** Least height for the picture, then the height below the attributes with and without buttons. */
const [LOWEST, BUTTONS, EDGE] = [272, 166, 28];

/** Details of a piece, worn or in the bag, with its actions. */
@bindUI()
export class UIEquipInfoItem extends UI_EquipInfoItem {
  /** `type` is the slot. `endCb` runs after decomposing; only a piece in the bag has it. */
  declare uiData: { info: UserEquip; type: number; better: Better; endCb?: () => void };

  override dataChanged(): void {
    const { info, better, endCb } = this.uiData;
    const row = Cfg.get('Equipment', info.ConfId);
    UI.setVar1(this.lbl_name, row?.Name ?? '');
    UI.setVar1(this.lbl_stage, row?.Stage ?? '');
    LabelUtil.setQuality2(this.lbl_quality, row?.Quality ?? 0);
    this.ctrl_qual.selectedIndex = row?.Quality ?? 0;
    this.ctrl_type.selectedIndex = endCb ? 1 : 0;
    this.comp_equip.setUIData({ equipInfo: info });
    this.comp_equip_attr.setUIData({ equipInfo: info, hideEnhance: true, better });
    const end = Math.max(LOWEST, this.comp_equip_attr.y + this.comp_equip_attr.height);
    this.height = end + (endCb ? BUTTONS : EDGE);
  }

  tap_btn_smith(): void {
    fm.SystemCtrl.assertOpen(E_OpenId.Smith, () => show('UI_EquipSmithView', { selectedType: this.uiData.type }));
  }

  tap_btn_decompose(): void {
    const { info, endCb } = this.uiData;
    show('UI_EquipDecomposeConfirmDlg', { equipList: [info], endCb });
  }

  tap_btn_change(): void {
    fm.equipCtrl.CS_EquipChange(this.uiData.type, this.uiData.info.Ulid);
  }
}
