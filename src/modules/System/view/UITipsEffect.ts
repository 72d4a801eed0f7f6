import { UI_TipsEffect } from '../../../auto/System/UI_TipsEffect';
import type { Point } from '../../../engine';
import { bindUI, LayerType, soundMgr } from '../../../framework';
import type { KitGroup } from '../../../uikit';
import { E_AudioKey } from '../../shared/E_Common';
import { E_TipsEffect } from '../E_System';

declare module '../../../framework' {
  interface Screens {
    UI_TipsEffect: UITipsEffect;
  }
}

/** Banners that count a number, with their distance below the middle. Attack and health can show at once. */
const COUNTING: { readonly [type: number]: number } = { [E_TipsEffect.Power]: 0, [E_TipsEffect.ATK]: 90, [E_TipsEffect.HP]: 0 };
const STEPS = 10;
/** Colour of a decrease. */
const FALL = 0xf04a3e;

/** A short banner for a gain. */
@bindUI()
export class UITipsEffect extends UI_TipsEffect {
  /** `global`: screen position. `power`: value before the change. `add`: the change. */
  declare uiData: { type: E_TipsEffect; global?: Point; power?: number; add?: number };
  override trayName = LayerType.tips;

  override dataChanged(): void {
    const { type } = this.uiData;
    const lower = COUNTING[type];
    this.ctrl_type.selectedIndex = type;
    if (lower === undefined) {
      this.#place(this.levelG, 0);
      this.ani_level_show.play(() => this.close());
      soundMgr.playEffect(E_AudioKey.LEVEL_UP);
    } else {
      this.#place(this.powerG, lower);
      this.ani_power_show.play(() => this.close());
      soundMgr.playEffect(E_AudioKey.POWER_UP);
      this.#count();
    }
  }

  #place(group: KitGroup, lower: number): void {
    const { global } = this.uiData;
    const { x, y } = global ? this.globalToLocal(global.x, global.y) : { x: this.width / 2, y: this.height / 2 };
    group.setPosition(x - group.width / 2, y - group.height / 2 + lower);
  }

  #count(): void {
    const { power = 0, add = 0 } = this.uiData;
    const step = Math.sign(add) * Math.ceil(Math.abs(add) / STEPS);
    let risen = 0;
    this.txt_power.text = String(power);
    this.txt_add.text = add > 0 ? `+${add}` : String(add);
    if (add < 0) this.txt_add.color = FALL;
    const count = (): void => {
      risen = add > 0 ? Math.min(add, risen + step) : Math.max(add, risen + step);
      this.txt_power.text = String(power + risen);
    };
    this.schedule(count, 0.05, undefined, 0.5);
  }
}
