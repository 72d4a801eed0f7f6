import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ResItem } from '../../../auto/Common/UI_ResItem';
import { bindUI, fm, UI } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { RollingNumber } from '../../shared/RollingNumber';
import { shortAmount } from '../shortAmount';

/** Resources with a button for buying more while payments are open. */
const SOLD: readonly number[] = [E_ItemId.Diamond, E_ItemId.EndlessTicket, E_ItemId.DragonTicket];

/** A resource and its amount in the bar. */
@bindUI()
export class UIResItem extends UI_ResItem {
  declare uiData: { itemId: number };
  readonly #amount = new RollingNumber((amount) => UI.setVar1(this.lbl_cnt, shortAmount(amount)));

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, (itemId: number) => {
      if (itemId === this.uiData?.itemId) this.#amount.roll(fm.itemCtrl.getItemNum(itemId));
    });
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.PayOpen, this.showOffer);
  }

  override dataChanged(): void {
    this.img_icon.url = RemoteUtil.getItemIcon(this.uiData.itemId);
    this.showOffer();
    this.showAmount();
  }

  showOffer(): void {
    this.ctrl_buy.selectedIndex = fm.rechargeCtrl.payOpen && SOLD.includes(this.uiData?.itemId) ? 1 : 0;
  }

  showAmount(): void {
    this.#amount.value = fm.itemCtrl.getItemNum(this.uiData.itemId);
  }
}
