import type { TotalRecharge } from '../../../auto/messages';
import { UI_ActSumRechargeItem } from '../../../auto/Recharge/UI_ActSumRechargeItem';
import { bindUI, fm, show, UI } from '../../../framework';

/** A tier of the total recharge. */
@bindUI()
export class UIActSumRechargeItem extends UI_ActSumRechargeItem {
  declare uiData: { recharge: TotalRecharge; value: number };

  override dataChanged(): void {
    const { recharge, value } = this.uiData;
    this.list_item.setUIData({ itemBases: recharge.Reward, align_left: true, scroll: false });
    UI.setVar1(this.lbl_recharge_num, recharge.Value);
    UI.setVars(this.lbl_progress, { v: value, v1: recharge.Value });
    this.progress.fillAmount = recharge.Value ? Math.min(1, value / recharge.Value) : 1;
    this.ctrl_state.selectedIndex = recharge.Status;
  }

  tap_btn_get(): void {
    fm.rechargeCtrl.CS_Activity_TotalRechargeReward();
  }

  tap_btn_jump(): void {
    show('UI_GemShopDlg');
  }
}
