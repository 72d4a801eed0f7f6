import { E_ItemId } from '../../../../content/vocabulary';
import type { DayReward } from '../../../auto/messages';
import { UI_ActDailyRechargeItem } from '../../../auto/Recharge/UI_ActDailyRechargeItem';
import { bindUI, fm, Str, show, UI } from '../../../framework';

/** `DailyType` of a day. */
const DAY = 1;
/** Page of `ctrl_state` for a later day. */
const TO_COME = 4;

/** A day of the daily recharge. */
@bindUI()
export class UIActDailyRechargeItem extends UI_ActDailyRechargeItem {
  declare uiData: { reward: DayReward; today: number; cur: number; max: number; group: number; actId: string };

  override dataChanged(): void {
    const { reward, today, cur, max } = this.uiData;
    const { Status, Days, Reward } = reward;
    const page = Days > today ? TO_COME : Status;
    this.ctrl_state.selectedIndex = page;
    UI.setVar1(this.lbl_day, Str.num2Chinese(Days));
    // By page: today, reached, claimed, missed, later.
    const value = [cur, max, max, 0, 0][page] ?? 0;
    UI.setVar1(this.lbl_recharge_num, max);
    this.progress.fillAmount = max ? Math.min(1, value / max) : 1;
    UI.setVars(this.lbl_progress, { v: value, v1: max });
    this.list_item.setUIData({ itemBases: Reward, align_left: true, scroll: false });
    this.item_icon.setUIData({ itemId: E_ItemId.Diamond, noInfo: true });
  }

  tap_btn_get(): void {
    const { actId, group, reward } = this.uiData;
    fm.rechargeCtrl.CS_Activity_DailyRechargeAward(actId, DAY, group, reward.Days);
  }

  tap_btn_jump(): void {
    show('UI_GemShopDlg');
  }
}
