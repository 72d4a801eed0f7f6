import { UI_DrawHeroView } from '../../../auto/Draw2/UI_DrawHeroView';
import { bindUI, fm } from '../../../framework';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { asCapsules } from '../asCapsules';
import { repeatedHeroes } from '../repeatedHeroes';

declare module '../../../framework' {
  interface Screens {
    UI_DrawHeroView: UIDrawHeroView;
  }
}

/** The hero draw is the second one of its group. */
const TYPE = 2;

/** The capsule machine with heroes, their shards and materials. */
@bindUI()
export class UIDrawHeroView extends asCapsules(UI_DrawHeroView, E_MachineType.Hero, () => fm.heroCtrl.gachaInfo?.[TYPE - 1]) {
  override onCreate(): void {
    const { heroCtrl, uiCtrl } = fm;
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaHeroDraw, () => this.start(heroCtrl.heroTarvenAdds));
    this.onEmitter(uiCtrl, E_UICtrl.GachaAnimEnd3, this.onShown);
    super.onCreate();
  }

  onShown(): void {
    const { heroCtrl } = fm;
    const { gains, tip } = repeatedHeroes(heroCtrl.heroTarvenAdds ?? [], heroCtrl.repeatedHeroes);
    heroCtrl.heroTarvenAdds = undefined;
    heroCtrl.repeatedHeroes = [];
    this.end(gains, tip);
  }

  tap_btn_one(): void {
    fm.heroCtrl.buyGacha(TYPE, 1);
  }

  tap_btn_ten(): void {
    fm.heroCtrl.buyGacha(TYPE, 10);
  }
}
