import { E_RandomExplainType } from '../../../../content/enums';
import { UI_DrawPetView } from '../../../auto/Draw2/UI_DrawPetView';
import type { ItemPush } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_HelpId, E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { Capsules } from '../Capsules';
import type { UIGachaMachine } from './UIGachaMachine';

declare module '../../../framework' {
  interface Screens {
    UI_DrawPetView: UIDrawPetView;
  }
}

/** Group of the pet draw, and its row of settings. */
const GROUP = 3;
const DRAW = 5;

/** Capsules with pets, shards and materials. Every so many of them bring what the player wishes for. */
@bindUI()
export class UIDrawPetView extends UI_DrawPetView {
  declare uiData: { tab: number };
  declare machine: UIGachaMachine;
  override trayName = LayerType.dlg;
  #capsules!: Capsules;
  /** Capsules of the last draw; what came beyond them was wished for. */
  #count = 0;

  override onCreate(): void {
    const { heroCtrl, uiCtrl, itemCtrl } = fm;
    this.#capsules = new Capsules(this, E_MachineType.Pet);
    this.odds.setUIData({ type: E_RandomExplainType.Gacha2, columns: 4 });
    UI.setVar1(this.lbl_hint, Cfg.get('Draw', DRAW)?.WishNum ?? 0);
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaInfo, this.refresh);
    this.onEmitter(itemCtrl, E_ItemCtrl.BagRefresh, this.refresh);
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaPetDraw, this.onDraw);
    this.onEmitter(uiCtrl, E_UICtrl.GachaAnimEnd2, this.onShown);
    heroCtrl.CS_TavernInfo2(GROUP);
    this.refresh();
  }

  refresh(): void {
    const info = fm.heroCtrl.gachaInfo2?.[0];
    if (!info) return;
    this.#capsules.refresh(info);
    // A wish saved just now is newer than the page.
    this.btn_wish.setUIData({ id: fm.heroCtrl.wishId ?? info.DrawPet, drawTimes: info.DrawTimes });
  }

  onDraw(): void {
    fm.heroCtrl.CS_TavernInfo2(GROUP);
    this.#capsules.start(fm.shopCtrl.petTarvenAdds ?? []);
  }

  onShown(): void {
    const gains = fm.shopCtrl.petTarvenAdds ?? [];
    fm.shopCtrl.petTarvenAdds = undefined;
    this.#capsules.end(gains, this.#wishOf(gains));
  }

  #wishOf(gains: readonly ItemPush[]): string {
    const wishes = gains.slice(this.#count).map(({ ItemId, ItemCount }) => `${Cfg.get('Item', ItemId)?.Name}×${ItemCount}`);
    return wishes.length ? `心愿达成：${wishes.join('、')}` : '';
  }

  #draw(count: number): void {
    this.#count = count;
    fm.heroCtrl.buyBox2(count);
  }

  tap_btn_one(): void {
    this.#draw(1);
  }

  tap_btn_ten(): void {
    this.#draw(10);
  }

  tap_block(): void {
    this.#capsules.skip();
  }

  tap_btn_wish(): void {
    const { wishId, gachaInfo2 } = fm.heroCtrl;
    show('UI_Draw2WishDlg', { wishId: wishId || (gachaInfo2?.[0]?.DrawPet ?? 0) });
  }

  tap_btn_info(): void {
    show('UI_Draw2ExplainDlg', { RandonType: E_RandomExplainType.Gacha2, helpId: E_HelpId.Gacha2 });
  }
}
