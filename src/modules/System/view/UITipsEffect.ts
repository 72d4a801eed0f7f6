import { UI_TipsEffect } from '../../../auto/System/UI_TipsEffect';
import type { Point } from '../../../engine';
import { bindUI, LayerType, soundMgr, uiMgr } from '../../../framework';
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
/** Dialogs that celebrate something new. Banners wait until they are closed. */
const CELEBRATIONS = ['UI_CoreGetDlg', 'UI_PetGetDlg'];
/** Colour of a decrease. */
const FALL = 0xffa08c;

/**
 * A short banner for a gain. A dialog keeps a place free for it with a child that is named like the banner's group:
 * `levelG` for stars, levels and unlocks, `powerG` for numbers.
 */
@bindUI()
export class UITipsEffect extends UI_TipsEffect {
  /** `global`: screen position. `power`: value before the change. `add`: the change. */
  declare uiData: { type: E_TipsEffect; global?: Point; power?: number; add?: number };
  override trayName = LayerType.tips;
  #group!: KitGroup;
  /** Distance below the place. */
  #lower = 0;
  #risen = 0;
  #isWaiting = false;

  override dataChanged(): void {
    const { type, global } = this.uiData;
    const lower = COUNTING[type];
    this.ctrl_type.selectedIndex = type;
    this.#group = lower === undefined ? this.levelG : this.powerG;
    this.#lower = lower ?? 0;
    this.#place(global ? this.globalToLocal(global.x, global.y) : { x: this.width / 2, y: this.height / 2 });
    this.#play();
  }

  #play(): void {
    if (this.#group === this.levelG) {
      this.ani_level_show.play(() => this.close());
      soundMgr.playEffect(E_AudioKey.LEVEL_UP);
    } else {
      this.ani_power_show.play(() => this.close());
      soundMgr.playEffect(E_AudioKey.POWER_UP);
      this.#count();
    }
  }

  /** Disappears while something new is celebrated, and begins again afterwards. */
  #wait(isWaiting: boolean): void {
    if (isWaiting === this.#isWaiting) return;
    this.#isWaiting = isWaiting;
    this.alpha = isWaiting ? 0 : 1;
    if (!isWaiting) this.#play();
    else for (const animation of [this.ani_level_show, this.ani_power_show]) animation.halt();
  }

  #place({ x, y }: Point): void {
    const group = this.#group;
    group.setPosition(x - group.width / 2, y - group.height / 2 + this.#lower);
  }

  /** Moves to the place that the top dialog keeps free. The dialog may open after the banner. */
  override onUpdate(): void {
    const group = this.#group;
    const tray = uiMgr.getTray(LayerType.dlg);
    this.#wait(CELEBRATIONS.some((name) => tray?.getLayer(name)));
    const dialog = tray?.views.findLast(({ visible }) => visible);
    const free = dialog?.gC(group.name);
    if (!free) return;
    const point = free.localToGlobal(free.width / 2, free.height / 2);
    const { x, y } = this.globalToLocal(point.x, point.y);
    this.setPosition(this.x + x - group.x - group.width / 2, this.y + y - group.y - group.height / 2 + this.#lower);
  }

  #count(): void {
    const { power = 0, add = 0 } = this.uiData;
    this.#risen = 0;
    this.txt_power.text = String(power);
    this.txt_add.text = add > 0 ? `+${add}` : String(add);
    if (add < 0) this.txt_add.color = FALL;
    this.schedule(this.#step, 0.05, undefined, 0.5);
  }

  readonly #step = (): void => {
    const { power = 0, add = 0 } = this.uiData;
    const next = this.#risen + Math.sign(add) * Math.ceil(Math.abs(add) / STEPS);
    this.#risen = add > 0 ? Math.min(add, next) : Math.max(add, next);
    this.txt_power.text = String(power + this.#risen);
  };
}
