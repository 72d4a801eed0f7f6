import type { GuildRankDatas } from '../../../auto/messages';
import { UI_GuildRankListItem } from '../../../auto/Rank/UI_GuildRankListItem';
import { bindUI, UI } from '../../../framework';
import { MathUtil } from '../../shared/MathUtil';
import { MEDALS } from './UIRankListItem';

/** A guild on a leaderboard. */
@bindUI()
export class UIGuildRankListItem extends UI_GuildRankListItem {
  declare uiData: { data: GuildRankDatas };

  override dataChanged(): void {
    const { Rank, GuildName, LeaderName, Score, GuildFlag, GuildFlag2 } = this.uiData.data;
    this.ctrl_rank.selectedIndex = Math.min(Rank, MEDALS);
    UI.setVar1(this.lbl_rank, Rank);
    UI.setVar1(this.lbl_name, GuildName);
    UI.setVar1(this.lbl_name2, LeaderName);
    UI.setVar1(this.lbl_score, MathUtil.formatNumberToKMGT(Score));
    this.camp_flag.setUIData({ id: GuildFlag, bgId: GuildFlag2 });
  }
}
