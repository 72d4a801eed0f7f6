import { UI_ItemGetWayDlg } from '../../../auto/Common/UI_ItemGetWayDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { showWays } from '../ways';

declare module '../../../framework' {
  interface Screens {
    UI_ItemGetWayDlg: UIItemGetWayDlg;
  }
}

/** Shows where to get an item that the player lacks. */
@bindUI()
export class UIItemGetWayDlg extends UI_ItemGetWayDlg {
  /** `need`: the amount that the player could not pay. */
  declare uiData: { itemId: number; need?: number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { itemId, need } = this.uiData;
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    UI.setVar1(this.lbl_name1, row.Name);
    this.comp_equip1.setUIData({ itemId, noInfo: true });
    const owned = fm.itemCtrl.getItemNum(itemId);
    UI.setVar1(this.lbl_cnt, need ? `${owned}，需要 ${need}` : owned);
    showWays(this, row.AccessPathJump);
  }
}
