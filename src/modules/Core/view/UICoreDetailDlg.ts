import { UI_CoreDetailDlg } from '../../../auto/Pet/UI_CoreDetailDlg';
import type { Point } from '../../../engine';
import { bindUI, LayerType, type Row, UI } from '../../../framework';
import { formatEntry } from '../../shared/entryText';

declare module '../../../framework' {
  interface Screens {
    UI_CoreDetailDlg: UICoreDetailDlg;
  }
}

/** Describes the card that a core's level names, beside the tapped row. */
@bindUI()
export class UICoreDetailDlg extends UI_CoreDetailDlg {
  declare uiData: { cfg: Row<'CoreSkill'>; global: Point };
  override trayName = LayerType.tips;
  override isBubble = true;

  override dataChanged(): void {
    const { cfg, global } = this.uiData;
    UI.setVar1(this.lbl_skill_name, formatEntry(cfg.Name));
    this.lbl_skill_desc.text = formatEntry(cfg.Desc);
    const { y } = this.globalToLocal(global.x, global.y);
    // Stays above the lower edge of the screen.
    this.detailG.y = Math.min(y, this.height - this.detailG.height);
  }
}
