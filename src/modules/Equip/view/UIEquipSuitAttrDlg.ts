import { UI_EquipSuitAttrDlg } from '../../../auto/Equip/UI_EquipSuitAttrDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { AttrUtil } from '../../Hero/AttrUtil';
import { LabelUtil } from '../../shared/LabelUtil';
import type { UIEquipSuitAttrItem } from './UIEquipSuitAttrItem';

declare module '../../../framework' {
  interface Screens {
    UI_EquipSuitAttrDlg: UIEquipSuitAttrDlg;
  }
}

/** Attributes of the suit that all worn pieces make. */
@bindUI()
export class UIEquipSuitAttrDlg extends UI_EquipSuitAttrDlg {
  override trayName = LayerType.dlg;
  #rows: [name: string, value: string][] = [];

  override onCreate(): void {
    const { minS, minQ } = fm.equipCtrl;
    LabelUtil.setQuality(this.lbl_title, minQ);
    UI.setVar1(this.lbl_title, minS);
    // There is no suit unless every slot has a piece.
    const suit = Cfg.get('EquipStage', 10 * minS + minQ - 1, true);
    this.#rows = (suit?.SetAttr ?? []).map(([type = 0, value = 0]) => [
      AttrUtil.getLemmaTypeName(type) ?? '',
      AttrUtil.getLemmaValue(type, value),
    ]);
    this.list_attr.numItems = this.#rows.length;
    this.ctrl_quality.selectedIndex = minQ;
    this.PopUp();
  }

  render_list_attr(index: number, row: UIEquipSuitAttrItem): void {
    row.setUIData({ strs: this.#rows[index] });
  }
}
