import { UI_EquipInfoDlg1 } from '../../../auto/Equip/UI_EquipInfoDlg1';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_EquipCtrl } from '../E_Equip';
import { slotOf } from '../sockets';
import { Better } from './UIEquipAttr1';

declare module '../../../framework' {
  interface Screens {
    UI_EquipInfoDlg1: UIEquipInfoDlg1;
  }
}

const GAP = 44;

/** Details of a piece in the bag, below those of the worn piece in the same slot. */
@bindUI()
export class UIEquipInfoDlg1 extends UI_EquipInfoDlg1 {
  declare uiData: { equipInfo: UserEquip };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.arrive();
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipChange, () => this.close());
    // The player may have promoted the worn piece at the smith.
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipPromote, this.dataChanged);
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipUpgradeInfo, this.dataChanged);
    this.onEmitter(fm.equipCtrl, E_EquipCtrl.EquipInfo, this.dataChanged);
  }

  override dataChanged(): void {
    const { equipInfo } = this.uiData;
    const { equipInfoItem1: upper, equipInfoItem2: lower } = this;
    const type = slotOf(equipInfo.ConfId);
    const worn = fm.equipCtrl.getWearingEquipInfo(type);
    // Put on, but the answer was lost.
    if (worn?.Ulid === equipInfo.Ulid) {
      this.close();
      return;
    }
    if (worn) upper.setUIData({ info: worn, type, better: Better.Same });
    else console.error('没有穿戴中的装备数据');
    upper.visible = Boolean(worn);
    const more = equipInfo.Atk - (worn?.Atk ?? 0);
    const better = more > 0 ? Better.Higher : more < 0 ? Better.Lower : Better.Same;
    lower.setUIData({ info: equipInfo, type, better, endCb: () => this.close() });
    this.fit();
  }

  override fit(): void {
    const { equipInfoItem1: upper, equipInfoItem2: lower } = this;
    const above = upper.visible ? upper.height + GAP : 0;
    upper.y = (this.height - above - lower.height) / 2;
    lower.y = upper.y + above;
  }
}
