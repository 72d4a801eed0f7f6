import { UI_SpineDlg } from '../../auto/Test/UI_SpineDlg';
import { E_EffectType } from '../../battle/data/enums';
import { bindUI, Cfg, LayerType } from '../../framework';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { AnimPlayer } from './AnimPlayer';
import { Picker } from './Picker';

declare module '../../framework' {
  interface Screens {
    UI_SpineDlg: UISpineDlg;
  }
}

/** Shows every skeleton of the tables, at scale 1. */
@bindUI()
export class UISpineDlg extends UI_SpineDlg {
  declare spine: UISpineComp;
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    const player = new AnimPlayer(this, this.input_speed);
    new Picker(this.box_anim, this.btn_left, this.btn_right, () => player.play());
    const effects = Cfg.allArr('Effect').filter(({ Type }) => Type === E_EffectType.Skeleton);
    const keys = [...new Set([...Cfg.allArr('HeroBase').map(({ Spine }) => Spine), ...effects.map(({ Path }) => Path)])];
    new Picker(this.box_title, this.btn_pre, this.btn_next, (index) => this.spine.setUIData({ key: keys[index] ?? '' })).offer(keys);
  }
}
