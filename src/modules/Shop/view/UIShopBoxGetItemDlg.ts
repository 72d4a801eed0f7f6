import { UI_ShopBoxGetItemDlg } from '../../../auto/Shop/UI_ShopBoxGetItemDlg';
import { bindUI, fm, LayerType, soundMgr, UI } from '../../../framework';
import { PopUps, type Rewards } from '../../Common/PopUps';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_AudioKey } from '../../shared/E_Common';
import { E_ShopCtrl } from '../E_Shop';
import { showBox } from '../showBox';

declare module '../../../framework' {
  interface Screens {
    UI_ShopBoxGetItemDlg: UIShopBoxGetItemDlg;
  }
}

/** Seconds until the first reward pops up, while the box opens. */
const START = 0.5;

/** Shows the rewards of opened boxes one after another. More boxes can be opened from here. */
@bindUI()
export class UIShopBoxGetItemDlg extends UI_ShopBoxGetItemDlg {
  /** `type` is 1 for the normal box, 2 for the advanced one. */
  declare uiData: Rewards & { type: number; tip?: string };
  override trayName = LayerType.dlg;
  #rewards!: PopUps;

  override onCreate(): void {
    this.#rewards = new PopUps(this.list_item, START, () => this.tap_btn_close2());
    this.onEmitter(fm.itemCtrl, E_ShopCtrl.ShopBoxClose, this.close);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, () => showBox(this));
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, () => showBox(this));
    this.ani_show.play();
    soundMgr.playEffect(E_AudioKey.ShopBox);
  }

  override dataChanged(): void {
    const { type, tip = '' } = this.uiData;
    this.ctrl_type.selectedIndex = type - 1;
    showBox(this);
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
  tap_btn_close2(): void {
    if (!this.#rewards.hurry()) this.close();
  }

  tap_btn_one(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 1);
  }

  tap_btn_ten(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 10);
  }
}
