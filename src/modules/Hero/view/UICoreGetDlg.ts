import { UI_CoreGetDlg } from '../../../auto/Hero/UI_CoreGetDlg';
import { bindUI, Cfg, fm, LayerType, type Row } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import { celebrate } from '../celebrate';

declare module '../../../framework' {
  interface Screens {
    UI_CoreGetDlg: UICoreGetDlg;
  }
}

/** Presents a new core (`type` 0, `cfg1`) or a new hero (1, `cfg2`). Rewards that wait for it go on when it closes. */
@bindUI()
export class UICoreGetDlg extends UI_CoreGetDlg {
  declare uiData: { type: number; cfg1?: Row<'CoreBase'>; cfg2?: Row<'HeroBase'> };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    const { type, cfg1, cfg2 } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    if (type === 0 && cfg1) {
      const figure = Cfg.get('Effect', cfg1.Spine);
      if (figure) this.spine.setUIData({ key: figure.Path, skin: figure.SkinName, anim: 'idle2' });
    } else if (cfg2) this.spineHero.setUIData({ key: cfg2.Spine });
    const shown = type === 0 ? cfg1 : cfg2;
    if (shown) celebrate(this, shown);
  }

  override onDispose(): void {
    fm.uiCtrl.emit(E_UICtrl.UIGetItemCompRestart);
  }
}
