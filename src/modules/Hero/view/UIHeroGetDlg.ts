import { UI_HeroGetDlg } from '../../../auto/Hero/UI_HeroGetDlg';
import { bindUI, LayerType, type Row } from '../../../framework';
import { celebrate } from '../celebrate';

declare module '../../../framework' {
  interface Screens {
    UI_HeroGetDlg: UIHeroGetDlg;
  }
}

/** Presents a hero that the player has got. */
@bindUI()
export class UIHeroGetDlg extends UI_HeroGetDlg {
  declare uiData: { cfg: Row<'HeroBase'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { cfg } = this.uiData;
    this.spine.setUIData({ key: cfg.Spine });
    celebrate(this, cfg);
  }
}
