import { UI_CoreGetDlg } from '../../../auto/Hero/UI_CoreGetDlg';
import { bindUI, Cfg, fm, LayerType, type Row, soundMgr, UI } from '../../../framework';
import { E_AudioKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';
import { E_UICtrl } from '../../shared/UICtrl';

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

  override onCreate(): void {
    this.show_ani.play();
    soundMgr.playEffect(E_AudioKey.GET_HERO);
  }

  override dataChanged(): void {
    const { type, cfg1, cfg2 } = this.uiData;
    this.ctrl_type.selectedIndex = type;
    if (type === 0 && cfg1) {
      const figure = Cfg.get('Effect', cfg1.Spine);
      if (figure) this.spine.setUIData({ key: figure.Path, skin: figure.SkinName, anim: 'idle2' });
    } else if (cfg2) this.spineHero.setUIData({ key: cfg2.Spine });
    const shown = type === 0 ? cfg1 : cfg2;
    if (!shown) return;
    LabelUtil.setQuality(this.lbl_quality, shown.Quality);
    UI.setVar1(this.lbl_name, shown.Name);
    this.ctrl_quality.selectedIndex = shown.Quality;
  }

  override onDispose(): void {
    fm.uiCtrl.emit(E_UICtrl.UIGetItemCompRestart);
  }
}
