import { UI_HeroDetailDlg } from '../../../auto/Hero/UI_HeroDetailDlg';
import type { Point } from '../../../engine';
import { bindUI, LayerType } from '../../../framework';
import { formatEntry } from '../../shared/entryText';

declare module '../../../framework' {
  interface Screens {
    UI_HeroDetailDlg: UIHeroDetailDlg;
  }
}

/** Longer descriptions are aligned to the left. */
const SHORT = 24;

/** A short description above the tapped point. */
@bindUI()
export class UIHeroDetailDlg extends UI_HeroDetailDlg {
  declare uiData: { cfg?: { Desc: string }; desc?: string; global: Point };
  override trayName = LayerType.tips;
  override isBubble = true;

  override dataChanged(): void {
    const { cfg, desc = cfg?.Desc ?? '', global } = this.uiData;
    this.lbl_info.align = desc.length < SHORT ? 'center' : 'left';
    this.lbl_info.text = formatEntry(desc);
    this.detailG.y = this.globalToLocal(global.x, global.y).y - 70;
  }
}
