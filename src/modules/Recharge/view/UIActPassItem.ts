import { E_PassClaim } from '../../../../content/vocabulary';
import type { ItemBase } from '../../../auto/messages';
import { UI_ActPassItem } from '../../../auto/Recharge/UI_ActPassItem';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';

/** Page of the paid reward before the pass is bought. */
const LOCKED = 3;

/** A level of a pass with its free and its paid reward. */
@bindUI()
export class UIActPassItem extends UI_ActPassItem {
  declare uiData: {
    items: readonly [free?: ItemBase, paid?: ItemBase];
    /** Number of levels reached and claimed: free rewards, then paid ones. */
    status: readonly [get: number, got: number, get1: number, got1: number];
    index: number;
    Type: number;
    isBuy1: number;
    isLast: number;
  };

  override dataChanged(): void {
    const { items, status, index, isBuy1, isLast } = this.uiData;
    const [get, got, get1, got1] = status;
    const stateOf = (reached: number, claimed: number): number => (index < claimed ? 2 : index < reached ? 1 : 0);
    const free = stateOf(get, got);
    const paid = isBuy1 ? stateOf(get1, got1) : 0;
    this.ctrl_state.selectedIndex = free;
    this.ctrl_unlock1.selectedIndex = isBuy1 ? paid : LOCKED;
    const [first, second] = items;
    showItem(this.comp_item, first, { state: free });
    showItem(this.comp_item1, second, { state: paid, lock: isBuy1 ? 0 : 1 });
    UI.setVar1(this.lbl_lv, index + 1);
    this.ctrl_last.selectedIndex = isLast;
  }

  tap_btn_get1(): void {
    fm.rechargeCtrl.CS_Activity_PermitReward(this.uiData.Type, E_PassClaim.Free);
  }

  tap_btn_get2(): void {
    fm.rechargeCtrl.CS_Activity_PermitReward(this.uiData.Type, E_PassClaim.Paid);
  }
}
