import { UI_EquipUpgradeSuccessDlg } from '../../../auto/Equip/UI_EquipUpgradeSuccessDlg';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, LayerType, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';
import { showAttributes } from '../attributeRows';

declare module '../../../framework' {
  interface Screens {
    UI_EquipUpgradeSuccessDlg: UIEquipUpgradeSuccessDlg;
  }
}

const qualityOf = ({ ConfId }: UserEquip): number => Cfg.get('Equipment', ConfId)?.Quality ?? 0;

/** A piece before and after its promotion. */
@bindUI()
export class UIEquipUpgradeSuccessDlg extends UI_EquipUpgradeSuccessDlg {
  declare uiData: { oldEquip: UserEquip; newEquip: UserEquip; type: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    soundMgr.playEffect(E_AudioKey.POWER_UP);
  }

  override dataChanged(): void {
    const { oldEquip, newEquip, type } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    this.ctrl_attr_cnt.selectedIndex = newEquip.ExtraAttr.length;
    this.comp_equip.setUIData({ equipInfo: newEquip, enhanceLv: 0 });
    LabelUtil.setQuality(this.lbl_cur_qual, qualityOf(oldEquip));
    LabelUtil.setQuality(this.lbl_next_qual, qualityOf(newEquip));
    UI.setVar1(this.lbl_cur_val, oldEquip.Atk);
    UI.setVar1(this.lbl_next_val, newEquip.Atk);
    showAttributes(this, oldEquip.ExtraAttr, newEquip.ExtraAttr);
  }
}
