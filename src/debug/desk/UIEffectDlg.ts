import { UI_EffectDlg } from '../../auto/Test/UI_EffectDlg';
import type { EffectRow } from '../../auto/tables';
import { bindUI, Cfg, LayerType } from '../../framework';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { Picker } from './Picker';
import { showEffect } from './showEffect';

declare module '../../framework' {
  interface Screens {
    UI_EffectDlg: UIEffectDlg;
  }
}

const THEMES = 6;

/** Every effect, with the animations of its skeleton. */
@bindUI()
export class UIEffectDlg extends UI_EffectDlg {
  declare spine: UISpineComp;
  override trayName = LayerType.dlg;
  effectList: readonly EffectRow[] = [];
  isLoop = true;
  theme = 0;
  /** Those of the skeleton that is shown. */
  #anims = '';

  override onCreate(): void {
    this.PopUp();
    this.effectList = Cfg.allArr('Effect');
    this.input_timeScale.text = '1';
    this.input_timeScale.onChanged(() => this.onTimeScale());
    this.box_anim.onChanged(() => this.tap_btn_anim());
    const picker = new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.changeEffect(index));
    picker.offer(this.effectList.map(({ Name, Id }) => Name || String(Id)));
    // Its skeleton comes when it comes.
    this.schedule(() => this.initAnims(), 0.1);
  }

  changeEffect(index: number): void {
    const row = this.effectList[index];
    if (!row) return;
    this.ctrl_type.selectedIndex = row.Type;
    showEffect(row, this.spine, this.mc_, this.img);
  }

  initAnims(): void {
    const { animationNames } = this.spine.skeleton;
    if (animationNames.join() === this.#anims) return;
    this.#anims = animationNames.join();
    this.box_anim.items = animationNames;
    this.box_anim.selectedIndex = 0;
    this.tap_btn_anim();
    this.onTimeScale();
  }

  tap_btn_anim(): void {
    if (this.spine._loaded) this.spine.playAnim(this.box_anim.title, this.isLoop);
  }

  tap_btn_loop(): void {
    this.isLoop = !this.isLoop;
    this.btn_loop.title = `循环：${this.isLoop ? '开' : '关'}`;
    this.tap_btn_anim();
  }

  onTimeScale(): void {
    this.spine.skeleton.timeScale = Number(this.input_timeScale.text) || 0;
  }

  tap_btn_reduce(): void {
    this.#faster(-0.1);
  }

  tap_btn_add(): void {
    this.#faster(0.1);
  }

  tap_btn_theme(): void {
    this.theme = (this.theme + 1) % THEMES;
    this.ctrl_bg.selectedIndex = this.theme;
    this.btn_theme.title = `BG: ${this.theme}`;
  }

  #faster(by: number): void {
    const speed = (Number(this.input_timeScale.text) || 0) + by;
    this.input_timeScale.text = String(Number(speed.toFixed(1)));
    this.onTimeScale();
  }
}
