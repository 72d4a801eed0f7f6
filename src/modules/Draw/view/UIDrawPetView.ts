import { UI_DrawPetView } from '../../../auto/Draw2/UI_DrawPetView';
import type { ItemPush } from '../../../auto/messages';
import { bindUI, Cfg, fm, show, UI } from '../../../framework';
import { E_HeroCtrl } from '../../Hero/E_Hero';
import { E_MachineType } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { asCapsules } from '../asCapsules';
import { petDraw } from '../petDraw';

declare module '../../../framework' {
  interface Screens {
    UI_DrawPetView: UIDrawPetView;
  }
}

/** The capsule machine with pets, shards and materials. After some draws the player's wish is added. */
@bindUI()
export class UIDrawPetView extends asCapsules(UI_DrawPetView, E_MachineType.Pet, () => fm.heroCtrl.gachaInfo2?.[0]) {
  /** Number of capsules in the last draw. Gains beyond it are wishes. */
  #count = 0;

  override onCreate(): void {
    const { heroCtrl, uiCtrl, shopCtrl } = fm;
    UI.setVar1(this.lbl_hint, petDraw()?.WishNum ?? 0);
    this.onEmitter(heroCtrl, E_HeroCtrl.GachaPetDraw, () => this.start(shopCtrl.petTarvenAdds));
    this.onEmitter(uiCtrl, E_UICtrl.GachaAnimEnd2, this.onShown);
    super.onCreate();
  }

  override refresh(): void {
    super.refresh();
    const info = fm.heroCtrl.gachaInfo2?.[0];
    // A wish that was just saved is newer than the page.
    if (info) this.btn_wish.setUIData({ id: fm.heroCtrl.wishId ?? info.DrawPet, drawTimes: info.DrawTimes });
  }

  onShown(): void {
    const gains = fm.shopCtrl.petTarvenAdds ?? [];
    fm.shopCtrl.petTarvenAdds = undefined;
    this.end(gains, this.#wishOf(gains));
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

  tap_btn_wish(): void {
    const { wishId, gachaInfo2 } = fm.heroCtrl;
    show('UI_Draw2WishDlg', { wishId: wishId || (gachaInfo2?.[0]?.DrawPet ?? 0) });
  }
}
