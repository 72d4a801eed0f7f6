import { MILLIS } from '../../../../content/units';
import type { ActivityInfo, Gift, SCGift } from '../../../auto/messages';
import { UI_ActTehui } from '../../../auto/Recharge/UI_ActTehui';
import { bindUI, Cfg, fm, UI } from '../../../framework';
import { E_ActCtrl } from '../../Activity/E_Act';
import { fillRows } from '../../Common/enterRows';
import { R_ActTehuiGiftRed } from '../../Main/offers';
import { E_SDKCtrl } from '../../shared/SdkCtrl';
import { countDown } from '../../shared/timeText';
import { E_RechargeCtrl } from '../E_Recharge';
import { OFFER_TIME, PACK_VIDEOS } from '../offers';
import type { UIActTehuiItem } from './UIActTehuiItem';

declare module '../../../framework' {
  interface Screens {
    UI_ActTehui: UIActTehui;
  }
}

/** Daily, weekly and monthly packs. */
@bindUI()
export class UIActTehui extends UI_ActTehui {
  declare uiData: { act: ActivityInfo };
  /** Packs by section: daily, weekly, monthly. */
  infos: readonly (readonly Gift[])[] = [];
  #ends: readonly number[] = [];

  override onCreate(): void {
    const { rechargeCtrl, actCtrl, sdkCtrl } = fm;
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.GiftPage, this.onGiftPage);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.BuyGift, this.reqGiftPage);
    this.onEmitter(rechargeCtrl, E_RechargeCtrl.RechargeSuccess, this.reqGiftPage);
    this.onEmitter(actCtrl, E_ActCtrl.ActInfo, this.reqGiftPage);
    this.onEmitter(sdkCtrl, E_SDKCtrl.GetVideoReward, (type) => {
      if (PACK_VIDEOS.includes(type)) this.reqGiftPage();
    });
    this.reqGiftPage();
    this.schedule(() => this.refreshTime(), 1);
    this.refreshTime();
  }

  reqGiftPage(): void {
    fm.rechargeCtrl.CS_Activity_PreferentialPage(this.uiData.act.ActivityId, () => {
      [this.btn_day, this.btn_week, this.btn_month].forEach((tab, i) => {
        tab.red.visible = R_ActTehuiGiftRed.hasRed(i + 1);
      });
    });
  }

  onGiftPage({ GiftList, DayEnd, WeekEnd, MonthEnd }: SCGift): void {
    this.infos = [1, 2, 3].map((type) => GiftList.filter(({ Id }) => Cfg.get('PreferentialGift', Id)?.Type === type));
    this.#ends = [DayEnd, WeekEnd, MonthEnd];
    this.refreshUI();
  }

  refreshUI(): void {
    this.refreshTime();
    const { selectedIndex } = this.ctrl_page;
    fillRows(this.list_tehui, this.infos[selectedIndex]?.length ?? 0, selectedIndex);
  }

  change_ctrl_page(): void {
    this.refreshUI();
  }

  render_list_tehui(index: number, pack: UIActTehuiItem): void {
    const info = this.infos[this.ctrl_page.selectedIndex]?.[index];
    const actId = this.uiData.act.ActivityId;
    if (info) pack.setUIData({ info, actId, getReward: () => fm.rechargeCtrl.CS_Activity_PreferentialBuy(info.Id, actId) });
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown((this.#ends[this.ctrl_page.selectedIndex] ?? 0) * MILLIS, OFFER_TIME));
  }
}
