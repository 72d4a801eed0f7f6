import { MILLIS } from '../../../../content/units';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_ResHpItem } from '../../../auto/Common/UI_ResHpItem';
import { bindUI, DATE, fm, UI } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_RechargeCtrl } from '../../Recharge/E_Recharge';
import { E_GameRedKey } from '../../shared/E_GameRedKey';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { timeFormat } from '../../shared/timeText';
import { shortAmount } from '../shortAmount';

/** Stamina in the bar, and the time until the next point. */
@bindUI()
export class UIResHpItem extends UI_ResHpItem {
  declare uiData: { itemId: number };
  /** Time of the next point, in seconds of the server's clock. */
  endTime = 0;

  override onCreate(): void {
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.ItemChanged, (itemId: number) => {
      if (itemId === E_ItemId.Energy) this.showAmount();
    });
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.PayOpen, this.showOffer);
    this.onRedVisible(E_GameRedKey.Energy, this.red);
    this.schedule(() => this.countDown(), 1);
  }

  override dataChanged(): void {
    this.img_icon.url = RemoteUtil.getItemIcon(this.uiData.itemId);
    this.showOffer();
    this.showAmount();
  }

  showOffer(): void {
    this.ctrl_buy.selectedIndex = fm.rechargeCtrl.payOpen && this.uiData?.itemId === E_ItemId.Energy ? 1 : 0;
  }

  showAmount(): void {
    const { cur, max, nextTime } = fm.canteenCtrl.getPowerInfo();
    UI.setVars(this.lbl_cnt, { v: shortAmount(cur), v1: max });
    this.lbl_time.visible = cur < max;
    this.endTime = nextTime;
    this.showTime();
  }

  /** The next point is computed here, without a message from the server. */
  countDown(): void {
    if (this.endTime < DATE.sec) this.showAmount();
    else this.showTime();
  }

  showTime(): void {
    UI.setVar1(this.lbl_time, timeFormat(Math.max(0, this.endTime - DATE.sec) * MILLIS, 'mm:ss'));
  }
}
