import { UI_MonsterShow } from '../../auto/GameDlgs/UI_MonsterShow';
import { bindUI, LayerType } from '../../framework';
import { asMonsterCard } from './asMonsterCard';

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
export class UIMonsterShow extends asMonsterCard(UI_MonsterShow) {
  declare uiData: {
    /** `Pokedex` ids; the first one is shown. */
    newMons: readonly number[];
    /** Low position also on low screens, since at the top the card would cover figures or a boss's hp. */
    isLow?: boolean;
    closeFunc?: () => void;
  };
  override trayName = LayerType.dlg;

  get isLow(): boolean {
    return this.uiData.isLow === true || this.height >= TALL;
  }

  override dataChanged(): void {
    this.showMonster(this.uiData.newMons[0] ?? 0);
    if (this.isLow) this.displace(0, this.height - UPPER);
    this.anim_show.play(() => this.close());
  }

  override onDispose(): void {
    this.uiData.closeFunc?.();
  }
}
