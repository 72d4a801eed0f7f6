import { UI_Draw2WishDlg } from '../../../auto/Draw2/UI_Draw2WishDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { petDraw } from '../petDraw';
import type { UIDraw2WishItem } from './UIDraw2WishItem';

declare module '../../../framework' {
  interface Screens {
    UI_Draw2WishDlg: UIDraw2WishDlg;
  }
}

/** Chooses the core that pet draws are sure to bring after some time. */
@bindUI()
export class UIDraw2WishDlg extends UI_Draw2WishDlg {
  declare uiData: { wishId: number };
  override trayName = LayerType.dlg;
  wishId = 0;
  readonly #settings = petDraw();

  override onCreate(): void {
    this.PopUp();
    this.list_pet.setVirtual();
  }

  override dataChanged(): void {
    this.wishId = this.uiData.wishId;
    this.refresh();
  }

  refresh(): void {
    this.wishItem.setUIData({ id: this.wishId, isUse: false });
    this.list_pet.numItems = this.#wishes.length;
    UI.setVars(this.lbl_tip, { n: this.#settings?.WishNum ?? 0, c: this.#wishes[0]?.[1] ?? 0 });
  }

  get #wishes(): readonly (readonly number[])[] {
    return this.#settings?.WishReward ?? [];
  }

  render_list_pet(index: number, cell: UIDraw2WishItem): void {
    const [id = 0] = this.#wishes[index] ?? [];
    cell.setUIData({ id, isUse: id === this.wishId });
  }

  click_list_pet(cell: UIDraw2WishItem): void {
    this.wishId = cell.uiData.id;
    this.refresh();
  }

  tap_btn_save(): void {
    const { wishId } = this;
    fm.shopCtrl.CS_Shop_ChangeDrawPet(wishId, () => {
      fm.heroCtrl.wishId = wishId;
      this.close();
    });
  }
}
