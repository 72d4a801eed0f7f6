import { UI_CoreDetailDlg } from '../../../auto/Pet/UI_CoreDetailDlg';
import type { Point } from '../../../engine';
import { bindUI, LayerType, type Row, UI } from '../../../framework';
import { formatEntry } from '../../shared/entryText';

declare module '../../../framework' {
  interface Screens {
    UI_CoreDetailDlg: UICoreDetailDlg;
  }
}

/** A card that a core's level speaks of, beside the row that was tapped. */
@bindUI()
export class UICoreDetailDlg extends UI_CoreDetailDlg {
  declare uiData: { cfg: Row<'CoreSkill'>; global: Point };
  override trayName = LayerType.tips;

  override dataChanged(): void {
    const { cfg, global } = this.uiData;
    UI.setVar1(this.lbl_skill_name, formatEntry(cfg.Name));
    this.lbl_skill_desc.text = formatEntry(cfg.Desc);
    const { y } = this.globalToLocal(global.x, global.y);
    // Near the lower edge it would not be seen whole.
    this.detailG.y = Math.min(y, this.height - this.detailG.height);
  }
}
