import { UI_GemInfoDlg } from '../../../auto/Equip/UI_GemInfoDlg';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { LabelUtil } from '../../shared/LabelUtil';

declare module '../../../framework' {
  interface Screens {
    UI_GemInfoDlg: UIGemInfoDlg;
  }
}

/** Details of a gem that is shown anywhere in the game. */
@bindUI()
export class UIGemInfoDlg extends UI_GemInfoDlg {
  declare uiData: { itemId: number; Ulid: string };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const gem = fm.equipCtrl.getGemInfo(this.uiData.Ulid);
    const row = gem && Cfg.get('Rune', gem.ConfId);
    if (!row) {
      // The gem was merged in the meantime.
      this.close();
      return;
    }
    this.ctrl_type.selectedIndex = row.EquipPart;
    this.com_frame.ctrl_type.selectedIndex = row.Quality;
    UI.setVar1(this.lbl_name, row.Name);
    LabelUtil.setQuality(this.lbl_qual, row.Quality);
    this.comp_item.setUIData({ itemId: gem.ConfId });
    UI.setVar1(this.lbl_desc, Cfg.get('RuneEntry', gem.RuneEntryId)?.Desc ?? '');
  }
}
