import { E_RewardStatus } from '../../../../content/vocabulary';
import { UI_ActFlipPassItem } from '../../../auto/ActFlip/UI_ActFlipPassItem';
import type { UI_RewardItem } from '../../../auto/Common/UI_RewardItem';
import type { FilpCardPass, ItemBase } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';

const { NotReached, Claimed } = E_RewardStatus;

/** A level of the event's pass with its free and its paid rewards. */
@bindUI()
export class UIActFlipPassItem extends UI_ActFlipPassItem {
  declare uiData: { info: FilpCardPass; actId: string; isBought: boolean };

  override dataChanged(): void {
    const { info, isBought } = this.uiData;
    const { Level, FreeReward, PayReward, PayStatus } = info;
    this.ctrl_state.selectedIndex = this.#state;
    this.ctrl_paid.selectedIndex = isBought ? PayStatus + 1 : 0;
    this.list_item1.numItems = FreeReward.length;
    this.list_item2.numItems = PayReward.length;
    UI.setVar1(this.lbl_lv, Level);
  }

  /** A level counts as claimed if only its paid rewards are reached. */
  get #state(): number {
    const { FreeStatus, PayStatus } = this.uiData.info;
    return FreeStatus === NotReached && PayStatus > NotReached ? Claimed : FreeStatus;
  }

  render_list_item1(index: number, cell: UI_RewardItem): void {
    this.#show(cell, this.uiData.info.FreeReward[index], this.uiData.info.FreeStatus, this.#state);
  }

  render_list_item2(index: number, cell: UI_RewardItem): void {
    this.#show(cell, this.uiData.info.PayReward[index], this.uiData.info.PayStatus, this.uiData.info.PayStatus);
  }

  #show(cell: UI_RewardItem, reward: ItemBase | undefined, state: number, lock: number): void {
    showItem(cell, reward, { state, lock: lock + 1 });
  }

  /** Claims every claimable reward, on both tracks. */
  tap_btn_get(): void {
    fm.actFlipCtrl.CS_FlipCard_passGet(this.uiData.actId);
  }

  tap_btn_get2(): void {
    this.tap_btn_get();
  }
}
