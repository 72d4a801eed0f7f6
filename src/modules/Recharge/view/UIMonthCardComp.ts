import { E_ItemId } from '../../../../content/vocabulary';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { PrivilegeCard } from '../../../auto/messages';
import { UI_MonthCardComp } from '../../../auto/Recharge/UI_MonthCardComp';
import type { UI_MonthCardPerk } from '../../../auto/Recharge/UI_MonthCardPerk';
import { bindUI, DATE, fm, UI } from '../../../framework';
import { showReward } from '../../Activity/showReward';
import { timeFormat } from '../../shared/timeText';
import { E_RechargeCtrl } from '../E_Recharge';

/** One of the month cards. `ctrl_type` selects which. */
@bindUI()
export class UIMonthCardComp extends UI_MonthCardComp {
  #card: PrivilegeCard | undefined;

  override onCreate(): void {
    this.refresh();
    // The time left is told in hours, and ends with the card.
    this.schedule(() => this.refresh(), 60);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.MonthCardInfo, this.refresh);
    this.onEmitter(fm.rechargeCtrl, E_RechargeCtrl.RechargeSuccess, (payId) => {
      if (payId === this.#card?.Pay?.PayId) fm.rechargeCtrl.CS_Activity_PrivilegeCard();
    });
  }

  refresh(): void {
    const { rechargeCtrl } = fm;
    const card = rechargeCtrl.monthCardInfo[this.ctrl_type.selectedIndex];
    this.#card = card;
    if (!card) return;
    this.ctrl_state.selectedIndex = rechargeCtrl.hasPrivilege(card.PrivilegeId) ? 1 : 0;
    for (const button of [this.btn_buy, this.btn_buy2]) UI.setVar1(button.lbl_cost, card.Pay?.PriveLang ?? '');
    this.item_icon.setUIData({ itemId: E_ItemId.Diamond });
    UI.setVar1(this.lbl_bonus, card.Reward[0]?.ItemCount ?? '');
    this.list_reward.numItems = card.DailyReward.length;
    this.list_perk.numItems = card.Desc.length;
    const left = Math.max(0, rechargeCtrl.getPrivilegeLeftTime(card.PrivilegeId));
    UI.setVar1(this.lbl_day, timeFormat(left * DATE.TimeConst.Second, 'dd天hh小时'));
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    showReward(cell, this.#card?.DailyReward[index], 0);
  }

  render_list_perk(index: number, line: UI_MonthCardPerk): void {
    line.title.text = this.#card?.Desc[index] ?? '';
  }

  tap_btn_buy(): void {
    if (this.#card?.Pay) fm.sdkCtrl.pay(this.#card.Pay.PayId);
  }

  tap_btn_buy2(): void {
    this.tap_btn_buy();
  }
}
