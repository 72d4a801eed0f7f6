import { UI_MonsterShow } from '../../auto/GameDlgs/UI_MonsterShow';
import { bindUI, LayerType } from '../../framework';
import type { UIComIcon } from '../../modules/Common/view/UIComIcon';
import { MonsterCard } from './MonsterCard';

declare module '../../framework' {
  interface Screens {
    UI_MonsterShow: UIMonsterShow;
  }
}

/** Distance to the bottom of the screen in the low position: between the notice of a learnt card and the skills. */
const UPPER = 375;
/** Height of the screen from which on the hero's speech bubble leaves room for the low position. */
const TALL = 1500;

/** Introduces a monster that the player meets for the first time. The battle goes on. */
@bindUI()
export class UIMonsterShow extends UI_MonsterShow {
  declare uiData: {
    /** `Pokedex` ids; the first one is shown. */
    newMons: readonly number[];
    /** Low position also on low screens, since at the top the card would cover figures or a boss's hp. */
    isLow?: boolean;
    closeFunc?: () => void;
  };
  override trayName = LayerType.dlg;
  readonly #card = new MonsterCard(this);

  get isLow(): boolean {
    return this.uiData.isLow === true || this.height >= TALL;
  }

  override dataChanged(): void {
    this.#card.fill(this.uiData.newMons[0] ?? 0);
    if (this.isLow) this.displace(0, this.height - UPPER);
    this.anim_show.play(() => this.close());
  }

  override onDispose(): void {
    this.uiData.closeFunc?.();
  }

  render_list_weak(index: number, cell: UIComIcon): void {
    this.#card.showWeakness(index, cell);
  }

  render_list_resistance(index: number, cell: UIComIcon): void {
    this.#card.showResistance(index, cell);
  }
}
