import type { RankDatas } from '../../../auto/messages';
import { UI_RankSelfItem } from '../../../auto/Rank/UI_RankSelfItem';
import { bindUI, fm, UI } from '../../../framework';
import type { E_RankType } from '../E_Rank';
import { scoreText } from '../rankTypes';
import { MEDALS } from './UIRankListItem';

/** The player's own row on a leaderboard. */
@bindUI()
export class UIRankSelfItem extends UI_RankSelfItem {
  declare uiData: { data?: RankDatas | undefined; type: E_RankType };

  override dataChanged(): void {
    const { data, type } = this.uiData;
    const { UserName, UserData } = fm.userCtrl;
    const isRanked = !!data?.Rank;
    this.ctrl_rank.selectedIndex = Math.min(data?.Rank ?? 0, MEDALS);
    if (isRanked) UI.setVar1(this.lbl_rank, data.Rank);
    UI.setVar1(this.lbl_name, isRanked ? data.Name : UserName);
    if (isRanked) UI.setVar1(this.lbl_score, scoreText(type, data.Score));
    else UI.setVar1(this.lbl_score, '--');
    this.head.setUIData({ HeadId: isRanked ? data.AvatarId : UserData?.AvatarId });
  }
}
