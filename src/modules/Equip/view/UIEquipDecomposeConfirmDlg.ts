import { UI_EquipDecomposeConfirmDlg } from '../../../auto/Equip/UI_EquipDecomposeConfirmDlg';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import type { Pair } from '../../Common/pairs';
import type { UIComItem } from '../../Common/view/UIComItem';
import { R_HeroBetterEquipRed } from '../equipReds';

declare module '../../../framework' {
  interface Screens {
    UI_EquipDecomposeConfirmDlg: UIEquipDecomposeConfirmDlg;
  }
}

/** Shows what the pieces give back, and asks before they are decomposed. */
@bindUI()
export class UIEquipDecomposeConfirmDlg extends UI_EquipDecomposeConfirmDlg {
  /** `endCb` runs after the pieces were decomposed. */
  declare uiData: { equipList: UserEquip[]; endCb?: () => void };
  override trayName = LayerType.dlg;
  #items: Pair[] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    let [item, base, extra] = [0, 0, 0];
    for (const { ConfId, ReturnItems } of this.uiData.equipList) {
      const [id, count = 0] = Cfg.get('EquipStage', fm.equipCtrl.getStageId(ConfId) ?? 0)?.ReturnItem[0] ?? [];
      item = id ?? item;
      base += count;
      for (const { ItemCount } of ReturnItems) extra += ItemCount;
    }
    this.#items = item ? [[item, base]] : [];
    if (item && extra) this.#items.push([item, extra]);
    this.list_item.numItems = this.#items.length;
    const better = this.uiData.equipList.filter(R_HeroBetterEquipRed.hasRed).length;
    this.ctrl_advance.selectedIndex = better ? 1 : 0;
    UI.setVar1(this.lbl_better, better);
  }

  render_list_item(index: number, cell: UIComItem): void {
    const [itemId, itemNum] = this.#items[index] ?? [];
    cell.setUIData({ itemId, itemNum });
  }

  tap_btn_decompose(): void {
    const { equipList, endCb } = this.uiData;
    fm.equipCtrl.CS_EquipDecompose(equipList.map(({ Ulid }) => Ulid));
    this.close();
    endCb?.();
  }
}
