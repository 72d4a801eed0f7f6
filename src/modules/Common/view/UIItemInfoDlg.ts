import { UI_ItemInfoDlg } from '../../../auto/Common/UI_ItemInfoDlg';
import { bindUI, Cfg, LayerType, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';
import { showWays } from '../ways';

declare module '../../../framework' {
  interface Screens {
    UI_ItemInfoDlg: UIItemInfoDlg;
  }
}

/** Describes an item and shows where to get it. */
@bindUI()
export class UIItemInfoDlg extends UI_ItemInfoDlg {
  declare uiData: { itemId: number; hasNum?: number | null; use?: boolean | number };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    const { itemId, hasNum } = this.uiData;
    const row = Cfg.get('Item', itemId);
    if (!row) return;
    UI.setVar1(this.lbl_name1, row.Name);
    LabelUtil.setQuality2(this.lbl_quality, row.Quality);
    this.ctrl_qual.selectedIndex = row.Quality;
    this.comp_equip1.setUIData({ itemId, noInfo: true });
    if (hasNum) UI.setVar1(this.lbl_cnt, hasNum);
    this.ctrl_num.selectedIndex = hasNum ? 1 : 0;
    UI.setVar1(this.lbl_desc, row.Desc);
    this.ctrl_access.selectedIndex = 0;
    showWays(this, row.AccessPathJump);
    this.access.visible = this.list_way.numItems > 0;
  }
}
