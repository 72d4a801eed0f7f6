import { E_ItemId } from '../../../../content/vocabulary';
import type { DayReward } from '../../../auto/messages';
import { UI_ActDailyRechargeItem } from '../../../auto/Recharge/UI_ActDailyRechargeItem';
import { bindUI, fm, Str, show, UI } from '../../../framework';

/** `DailyType` of a day. */
const DAY = 1;

/** A day of the daily recharge. */
@bindUI()
export class UIActDailyRechargeItem extends UI_ActDailyRechargeItem {
  declare uiData: { reward: DayReward; cur: number; max: number; group: number; actId: string };

  override dataChanged(): void {
    const { reward, cur, max } = this.uiData;
    const { Status, Days, Reward } = reward;
    this.ctrl_state.selectedIndex = Status;
    UI.setVar1(this.lbl_day, Str.num2Chinese(Days));
    // By status: open, reached, claimed, missed.
    const value = [cur, max, max, 0][Status] ?? 0;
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
