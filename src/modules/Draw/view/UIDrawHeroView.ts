import { UI_DrawHeroView } from '../../../auto/Draw2/UI_DrawHeroView';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { Capsules } from '../Capsules';
import { repeatedHeroes } from '../repeatedHeroes';
import type { UIGachaMachine } from './UIGachaMachine';

declare module '../../../framework' {
  interface Screens {
    UI_DrawHeroView: UIDrawHeroView;
  }
}

/** The hero draw is the second one of its group. */
const TYPE = 2;

/** The capsule machine with heroes, their shards and materials. */
@bindUI()
export class UIDrawHeroView extends UI_DrawHeroView {
  declare uiData: { tab: number };
  declare machine: UIGachaMachine;
  override trayName = LayerType.dlg;
  #capsules!: Capsules;

  override onCreate(): void {
    const { heroCtrl, uiCtrl } = fm;
    this.#capsules = new Capsules(this, E_MachineType.Hero);
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaHeroDraw, this.onDraw);
    this.onEmitter(uiCtrl, E_UICtrl.GachaAnimEnd3, this.onShown);
    this.#capsules.ask();
    this.refresh();
  }

  refresh(): void {
    const info = fm.heroCtrl.gachaInfo?.[TYPE - 1];
    if (info) this.#capsules.refresh(info);
  }

  onDraw(): void {
    this.#capsules.start(fm.heroCtrl.heroTarvenAdds ?? []);
  }

  onShown(): void {
    const { heroCtrl } = fm;
    const { gains, tip } = repeatedHeroes(heroCtrl.heroTarvenAdds ?? [], heroCtrl.repeatedHeroes);
    heroCtrl.heroTarvenAdds = undefined;
    heroCtrl.repeatedHeroes = [];
    this.#capsules.end(gains, tip);
  }

  tap_btn_one(): void {
    fm.heroCtrl.buyGacha(TYPE, 1);
  }

  tap_btn_ten(): void {
    fm.heroCtrl.buyGacha(TYPE, 10);
  }
}
