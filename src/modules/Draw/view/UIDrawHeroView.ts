import { E_RandomExplainType } from '../../../../content/enums';
import { UI_DrawHeroView } from '../../../auto/Draw2/UI_DrawHeroView';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_HelpId, E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { Capsules } from '../Capsules';
import { repeatedHeroes } from '../repeatedHeroes';
import type { UIGachaMachine } from './UIGachaMachine';

declare module '../../../framework' {
  interface Screens {
    UI_DrawHeroView: UIDrawHeroView;
  }
}

/** The second draw of its group. */
const GROUP = 2;
const TYPE = 2;

/** Capsules with heroes, their shards and materials. */
@bindUI()
export class UIDrawHeroView extends UI_DrawHeroView {
  declare uiData: { tab: number };
  declare machine: UIGachaMachine;
  override trayName = LayerType.dlg;
  #capsules!: Capsules;

  override onCreate(): void {
    const { heroCtrl, uiCtrl, itemCtrl } = fm;
    this.#capsules = new Capsules(this, E_MachineType.Hero);
    this.odds.setUIData({ type: E_RandomExplainType.HeroGacha, columns: 4 });
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaInfo, this.refresh);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refresh);
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaHeroDraw, this.onDraw);
    this.onEmitter(uiCtrl, E_UICtrl.GachaAnimEnd3, this.onShown);
    heroCtrl.CS_TavernInfo2(GROUP);
    this.refresh();
  }

  refresh(): void {
    const info = fm.heroCtrl.gachaInfo?.[TYPE - 1];
    if (info) this.#capsules.refresh(info);
  }

  onDraw(): void {
    fm.heroCtrl.CS_TavernInfo2(GROUP);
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

  tap_block(): void {
    this.#capsules.skip();
  }

  tap_btn_info(): void {
    show('UI_Draw2ExplainDlg', { RandonType: E_RandomExplainType.HeroGacha, helpId: E_HelpId.Hero });
  }
}
