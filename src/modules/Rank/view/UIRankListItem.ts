import type { RankDatas } from '../../../auto/messages';
import { UI_RankListItem } from '../../../auto/Rank/UI_RankListItem';
import { bindUI, fm, UI } from '../../../framework';
import type { E_RankType } from '../E_Rank';
import { scoreText } from '../rankTypes';

/** Page of `ctrl_rank` for all places without a medal. Lower pages are places with one. */
export const MEDALS = 4;

/** A player on a leaderboard. */
@bindUI()
export class UIRankListItem extends UI_RankListItem {
  declare uiData: { data: RankDatas; type: E_RankType };

  override dataChanged(): void {
    const { data, type } = this.uiData;
    this.ctrl_rank.selectedIndex = Math.min(data.Rank, MEDALS);
    UI.setVar1(this.lbl_rank, data.Rank);
    UI.setVar1(this.lbl_name, data.Name);
    UI.setVar1(this.lbl_score, scoreText(type, data.Score));
    this.head.setUIData({ HeadId: data.AvatarId });
  }

  tap_head(): void {
    fm.userCtrl.lookOtherByPlayerId(this.uiData.data.PlayerId);
  }
}
