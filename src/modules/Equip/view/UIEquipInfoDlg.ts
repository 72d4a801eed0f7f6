import { UI_EquipInfoDlg } from '../../../auto/Equip/UI_EquipInfoDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_EquipInfoDlg: UIEquipInfoDlg;
  }
}

/** Details of a piece that is shown anywhere in the game. */
@bindUI()
export class UIEquipInfoDlg extends UI_EquipInfoDlg {
  declare uiData: { itemId: number; Ulid: string };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const equipInfo = fm.equipCtrl.getEquipInfo(this.uiData.Ulid);
    if (!equipInfo) {
      console.error('没有装备数据');
      return;
    }
    const row = Cfg.get('Equipment', equipInfo.ConfId);
    const quality = row?.Quality ?? 0;
    LabelUtil.setQualityLabel(this.lbl_name, row?.Name ?? '', quality);
    LabelUtil.setQuality(this.lbl_quality, quality);
    UI.setVar1(this.lbl_stage, row?.Stage ?? '');
    this.comp_equip1.setUIData({ equipInfo });
    this.comp_equip_attr1.setUIData({ equipInfo });
  }
}
