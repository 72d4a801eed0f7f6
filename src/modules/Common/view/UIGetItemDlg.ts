import { UI_GetItemDlg } from '../../../auto/Common/UI_GetItemDlg';
import { bindUI, fm, LayerType, UI } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';
import { PopUps, type Rewards } from '../PopUps';

declare module '../../../framework' {
  interface Screens {
    UI_GetItemDlg: UIGetItemDlg;
  }
}

/** Seconds until the first reward pops up. */
const START = 0.3;

/** Shows rewards, which pop up one after another. */
@bindUI()
export class UIGetItemDlg extends UI_GetItemDlg {
  declare uiData: Rewards & { tip?: string };
  override trayName = LayerType.dlg;
  #rewards!: PopUps;

  get rows(): PopUps['rows'] {
    return this.#rewards?.rows ?? [];
  }

  override onCreate(): void {
    this.ani_show.play();
    this.#rewards = new PopUps(this.list_item, START, () => this.tap_btn_mask(), true);
  }

  override dataChanged(): void {
    const { tip = '' } = this.uiData;
    this.#rewards.show(this.uiData);
    this.lbl_tip.visible = tip !== '';
    UI.setVar1(this.lbl_tip, tip);
  }

  override onUpdate(dt: number): void {
    this.#rewards.update(dt);
  }

  click_list_item(): void {
    this.close();
  }

  /** The first tap shows all remaining rewards, the next one closes the dialog. */
  tap_btn_mask(): void {
    if (!this.#rewards.hurry()) this.close();
  }

  override onDispose(): void {
    for (const [itemId, count] of this.rows) fm.uiCtrl.emit(E_UICtrl.FlyItemAnim, itemId, count);
  }
}
