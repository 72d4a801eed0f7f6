import { UI_PetGetDlg } from '../../../auto/Hero/UI_PetGetDlg';
import { bindUI, LayerType, type Row } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { celebrate } from '../../Hero/celebrate';

declare module '../../../framework' {
  interface Screens {
    UI_PetGetDlg: UIPetGetDlg;
  }
}

/** Presents a new pet. */
@bindUI()
export class UIPetGetDlg extends UI_PetGetDlg {
  declare uiData: { cfg: Row<'Pet'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { cfg } = this.uiData;
    showFigure(this.spine, cfg.Spine);
    celebrate(this, cfg);
  }
}
