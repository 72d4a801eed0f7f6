import { UI_CampBossDamageRewardItem } from '../../../auto/Camp/UI_CampBossDamageRewardItem';
import type { GuildBossBox } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';
import type { UIComItem } from '../../Common/view/UIComItem';
import { MathUtil } from '../../shared/MathUtil';

/** Pages of `ctrl_state`. */
enum E_State {
  Below,
  Claimable,
  Claimed,
}

/** A reward box, and the damage that it still needs. */
@bindUI()
export class UICampBossDamageRewardItem extends UI_CampBossDamageRewardItem {
  /** `type`: 1 a box of the player, 2 a box of the guild. */
  declare uiData: { data: GuildBossBox; isOpen: boolean; dam: number; type: number };

  override dataChanged(): void {
    const { data, isOpen, dam } = this.uiData;
    const reached = dam >= data.Damage;
    this.ctrl_state.selectedIndex = isOpen ? E_State.Claimed : reached ? E_State.Claimable : E_State.Below;
    this.list_reward.numItems = data.Reward.length;
    UI.setVar1(this.lbl_desc, MathUtil.formatNumberToKMGT(data.Damage));
    UI.setVars(this.lbl_progress, { v: MathUtil.formatNumberToKMGT(dam), v1: MathUtil.formatNumberToKMGT(data.Damage) });
    this.img_progress.fillAmount = Math.min(1, dam / data.Damage);
  }

  render_list_reward(index: number, cell: UIComItem): void {
    showItem(cell, this.uiData.data.Reward[index]);
  }

  tap_btn_get(): void {
    fm.campCtrl.CS_Guild_BossBoxGetOneKey(this.uiData.type);
  }
}
