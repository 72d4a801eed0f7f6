import { E_RewardVideoReason } from '../../../../content/enums';
import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_FreeRewardItem2 } from '../../../auto/Activity/UI_FreeRewardItem2';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { FreeReward, ItemBase } from '../../../auto/messages';
import { bindUI, Cfg, fm } from '../../../framework';
import { ItemUtil } from '../../Item/ItemUtil';
import { showReward } from '../showReward';

/** A gift of the chain: free, for a video, for items or for money. */
@bindUI()
export class UIFreeRewardItem2 extends UI_FreeRewardItem2 {
  /** Without `info` the cell is empty. */
  declare uiData: { info: FreeReward | undefined; actId: string; groupIndex: number; isLast: boolean };
  list: readonly ItemBase[] = [];
  itemId = 0;
  need = 0;
  payId = 0;

  override dataChanged(): void {
    const { info, groupIndex, isLast } = this.uiData;
    this.ctrl_empty.selectedIndex = info ? 0 : 1;
    const row = info && Cfg.get('FreeReward', info.Id);
    if (!row) return;
    this.ctrl_index.selectedIndex = groupIndex;
    this.ctrl_last.selectedIndex = isLast ? 1 : 0;
    this.ctrl_type.selectedIndex = row.Type - 1;
    this.ctrl_state.selectedIndex = info.Status;
    this.list = info.Reward;
    this.list_reward.numItems = this.list.length;
    const [itemId = 0, need = 0] = row.ItemCost;
    Object.assign(this, { itemId, need, payId: row.PayId });
    if (itemId) this.btn_buy.setUIData({ itemId, need });
    if (row.PayId) this.btn_pay.title = fm.rechargeCtrl.priceOf(row.PayId);
  }

  render_list_reward(index: number, cell: UI_RewardItem): void {
    showReward(cell, this.list[index], this.uiData.info?.Status ?? 0);
  }

  /** Whether it is this gift's turn. */
  stateCheck(): boolean {
    const ready = this.ctrl_state.selectedIndex === E_RewardStatus.Claimable;
    if (!ready) fm.uiCtrl.showMsgTxt('请先领取上一档奖励');
    return ready;
  }

  tap_btn_get(): void {
    if (this.stateCheck()) this.#claim();
  }

  tap_btn_video(): void {
    if (this.stateCheck()) fm.sdkCtrl.showAd(E_RewardVideoReason.FreeReward, this.uiData.actId);
  }

  tap_btn_buy(): void {
    if (this.stateCheck() && ItemUtil.checkItemEnough(this.itemId, this.need)) this.#claim();
  }

  tap_btn_pay(): void {
    if (this.stateCheck()) fm.sdkCtrl.pay(this.payId, this.uiData.actId);
  }

  #claim(): void {
    const { actId, info } = this.uiData;
    if (info) fm.actCtrl.CS_Activity_FreeRewardGet(actId, info.Id);
  }
}
