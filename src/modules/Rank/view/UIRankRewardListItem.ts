import type { FirstPass } from '../../../auto/messages';
import { UI_RankRewardListItem } from '../../../auto/Rank/UI_RankRewardListItem';
import { bindUI, fm, UI } from '../../../framework';
import { showItem } from '../../Common/showItem';

/** The reward of a stage. */
@bindUI()
export class UIRankRewardListItem extends UI_RankRewardListItem {
  declare uiData: { data: FirstPass };

  override dataChanged(): void {
    const { State, Score, Name, AvatarId, Reward } = this.uiData.data;
    this.ctrl_state.selectedIndex = State;
    UI.setVar1(this.lbl_need, Score);
    UI.setVar1(this.lbl_name, Name);
    this.head.setUIData({ HeadId: AvatarId });
    const [item] = Reward;
    showItem(this.reward, item, { state: State });
  }

  tap_btn_get(): void {
    fm.RankCtrl.CS_Island_RankStageAward();
  }
}
