import { UI_ShopBoxGetItemDlg } from '../../../auto/Shop/UI_ShopBoxGetItemDlg';
import { bindUI, fm, soundMgr } from '../../../framework';
import { asRewards, type Rewards } from '../../Common/PopUps';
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
export class UIShopBoxGetItemDlg extends asRewards(UI_ShopBoxGetItemDlg, START) {
  /** `type` is 1 for the normal box, 2 for the advanced one. */
  declare uiData: Rewards & { type: number };

  override onCreate(): void {
    super.onCreate();
    this.onEmitter(fm.itemCtrl, E_ShopCtrl.ShopBoxClose, this.close);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, () => showBox(this));
    this.onEmitter(fm.shopCtrl, E_ShopCtrl.ShopPage, () => showBox(this));
    soundMgr.playEffect(E_AudioKey.ShopBox);
  }

  override dataChanged(): void {
    this.ctrl_type.selectedIndex = this.uiData.type - 1;
    showBox(this);
    super.dataChanged();
  }

  tap_btn_close2(): void {
    this.goOn();
  }

  tap_btn_one(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 1);
  }

  tap_btn_ten(): void {
    fm.shopCtrl.buyBox(this.ctrl_type.selectedIndex, 10);
  }
}
