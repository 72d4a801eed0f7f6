import { UI_ItemGetWayDlg } from '../../../auto/Common/UI_ItemGetWayDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import type { UIGetWayItem } from './UIGetWayItem';

declare module '../../../framework' {
  interface Screens {
    UI_ItemGetWayDlg: UIItemGetWayDlg;
  }
}

/** Where to get an item that the player lacks. */
@bindUI()
export class UIItemGetWayDlg extends UI_ItemGetWayDlg {
  declare uiData: { itemId: number };
  override trayName = LayerType.dlg;
  #ways: readonly number[] = [];

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { itemId } = this.uiData;
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    UI.setVar1(this.lbl_name1, row.Name);
    this.comp_equip1.setUIData({ itemId, noInfo: true });
    UI.setVar1(this.lbl_cnt, fm.itemCtrl.getItemNum(itemId));
    this.#ways = row.AccessPathJump;
    this.list_way.numItems = this.#ways.length;
  }

  render_list_way(index: number, cell: UIGetWayItem): void {
    cell.setUIData({ jumpId: this.#ways[index], ctx: this });
  }
}
