import { UI_CoreGetDlg } from '../../../auto/Hero/UI_CoreGetDlg';
import { bindUI, fm, LayerType, type Row } from '../../../framework';
import { showFigure } from '../../Common/showFigure';
import { E_UICtrl } from '../../shared/UICtrl';
import { celebrate } from '../celebrate';

declare module '../../../framework' {
  interface Screens {
    UI_CoreGetDlg: UICoreGetDlg;
  }
}

/** Presents a new core (`type` 0, `cfg1`) or a new hero (`type` 1, `cfg2`). A paused reveal of rewards continues afterwards. */
@bindUI()
export class UICoreGetDlg extends UI_CoreGetDlg {
  declare uiData: { type: number; cfg1?: Row<'CoreBase'>; cfg2?: Row<'HeroBase'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { type, cfg1, cfg2 } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    if (type === 0 && cfg1) showFigure(this.spine, cfg1.Spine, 'idle2');
    else if (cfg2) this.spineHero.setUIData({ key: cfg2.Spine });
    const shown = type === 0 ? cfg1 : cfg2;
    if (shown) celebrate(this, shown);
  }

  override onDispose(): void {
    fm.uiCtrl.emit(E_UICtrl.UIGetItemCompRestart);
  }
}
