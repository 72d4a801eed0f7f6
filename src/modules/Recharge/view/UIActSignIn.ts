import { MILLIS } from '../../../../content/units';
import type { ActivityInfo, ActivitySign, SCActivitySign } from '../../../auto/messages';
import { UI_ActSignIn } from '../../../auto/Recharge/UI_ActSignIn';
import { bindUI, DATE, fm, UI } from '../../../framework';
import { E_ActCtrl } from '../../Activity/E_Act';
import { countDown } from '../../shared/timeText';
import { E_RechargeCtrl } from '../E_Recharge';
import { OFFER_TIME } from '../offers';
import type { UIActSignInItem } from './UIActSignInItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActSignIn: UIActSignIn;
  }
}

/** A free gift for each day of the week, and a second one for players who pay. */
@bindUI()
export class UIActSignIn extends UI_ActSignIn {
  declare uiData: { act: ActivityInfo };
  payId = 0;
  isBuy = false;
  list: readonly ActivitySign[] = [];
  _endTime = 0;
  /** When the day of the list ends. From then on its free gift has a price. */
  #dayEnd = 0;

  override onCreate(): void {
    const { rechargeCtrl } = fm;
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.SignRecharge, this.onSignRecharge);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.SignReward, this.reqRechargeInfo);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, (payId) => {
      if (payId === this.payId) this.reqRechargeInfo();
    });
    this.onEmitter(fm.actCtrl, E_ActCtrl.ActInfo, this.reqRechargeInfo);
    this.reqRechargeInfo();
    this.schedule(() => this.refreshTime(), 1);
    this.refreshTime();
  }

  reqRechargeInfo(): void {
    fm.rechargeCtrl.CS_Activity_Sign(this.uiData.act.ActivityId);
  }

  onSignRecharge({ PayId, UnlockStat, List, WeekEnd }: SCActivitySign): void {
    this.payId = PayId;
    this.isBuy = UnlockStat === 1;
    this.btn_buy.title = fm.rechargeCtrl.priceOf(PayId);
    this.ctrl_buy.selectedIndex = UnlockStat;
    this.list = List;
    this._endTime = WeekEnd * MILLIS;
    this.#dayEnd = fm.SystemCtrl.midnight;
    this.refreshTime();
    this.list_sign.numItems = List.length;
    const last = List.findLastIndex(({ Status }) => Status > 0);
    if (List.length) this.list_sign.scrollToItem(Math.max(0, last));
  }

  render_list_sign(index: number, day: UIActSignInItem): void {
    const info = this.list[index];
    if (!info) return;
    const signFunc = (): void => {
      if (DATE.now < this.#dayEnd) fm.rechargeCtrl.CS_Activity_SignReward(info.Day, this.uiData.act.ActivityId);
      else this.reqRechargeInfo();
    };
    day.setUIData({ info, isBuy: this.isBuy, signFunc });
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown(this._endTime, OFFER_TIME));
  }

  tap_btn_buy(): void {
    if (this.payId && !this.isBuy) fm.sdkCtrl.pay(this.payId, this.uiData.act.ActivityId);
  }
}
