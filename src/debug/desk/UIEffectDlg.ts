import { UI_EffectDlg } from '../../auto/Test/UI_EffectDlg';
import type { EffectRow } from '../../auto/tables';
import { bindUI, Cfg, fm, LayerType } from '../../framework';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { AnimPlayer } from './AnimPlayer';
import { Picker } from './Picker';
import { showEffect } from './showEffect';

declare module '../../framework' {
  interface Screens {
    UI_EffectDlg: UIEffectDlg;
  }
}

const THEMES = 6;

/** Shows every effect, with the animations of its skeleton. */
@bindUI()
export class UIEffectDlg extends UI_EffectDlg {
  declare spine: UISpineComp;
  override trayName = LayerType.dlg;
  effectList: readonly EffectRow[] = [];
  theme = 0;

  override onCreate(): void {
    this.PopUp();
    this.effectList = Cfg.allArr('Effect');
    new AnimPlayer(this, this.input_timeScale);
    const picker = new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.changeEffect(index));
    picker.offer(this.effectList.map(({ Name, Id }) => Name || String(Id)));
  }

  changeEffect(index: number): void {
    const row = this.effectList[index];
    if (!row) return;
    this.ctrl_type.selectedIndex = row.Type;
    showEffect(row, this.spine, this.mc_, this.img);
  }

  tap_btn_theme(): void {
    this.theme = (this.theme + 1) % THEMES;
    this.ctrl_bg.selectedIndex = this.theme;
    this.btn_theme.title = `BG: ${this.theme}`;
  }

  /** Opens the effects of skills, shown over their hit areas. */
  tap_btn_skill(): void {
    this.close();
    fm.debugCtrl.showBattleDlg('effect', undefined, undefined, true);
  }
}
