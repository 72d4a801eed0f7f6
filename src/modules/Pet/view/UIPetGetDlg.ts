import { UI_PetGetDlg } from '../../../auto/Hero/UI_PetGetDlg';
import { bindUI, Cfg, LayerType, type Row } from '../../../framework';
import { celebrate } from '../../Hero/celebrate';

declare module '../../../framework' {
  interface Screens {
    UI_PetGetDlg: UIPetGetDlg;
  }
}

/** A pet that has just come to the player. */
@bindUI()
export class UIPetGetDlg extends UI_PetGetDlg {
  declare uiData: { cfg: Row<'Pet'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { cfg } = this.uiData;
    const figure = Cfg.get('Effect', cfg.Spine);
    if (figure) this.spine.setUIData({ key: figure.Path });
    celebrate(this, cfg);
  }
}
