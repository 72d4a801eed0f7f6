import { E_CampPosition } from '../../../../content/vocabulary';
import type { GuildRankDatas } from '../../../auto/messages';
import { UI_GuildRankSelfItem } from '../../../auto/Rank/UI_GuildRankSelfItem';
import { bindUI, fm, UI } from '../../../framework';
import { MathUtil } from '../../shared/MathUtil';
import { MEDALS } from './UIRankListItem';

/** The row of the player's own guild. */
@bindUI()
export class UIGuildRankSelfItem extends UI_GuildRankSelfItem {
  declare uiData: { data?: GuildRankDatas | undefined };

  override dataChanged(): void {
    const { data } = this.uiData;
    const ranked = data?.Rank ? data : undefined;
    const guild = ranked ?? fm.campCtrl.guildInfo;
    this.ctrl_rank.selectedIndex = Math.min(ranked?.Rank ?? 0, MEDALS);
    UI.setVar1(this.lbl_name, guild?.GuildName ?? '');
    UI.setVar1(this.lbl_score, ranked ? MathUtil.formatNumberToKMGT(ranked.Score) : '--');
    this.camp_flag.setUIData({ id: guild?.GuildFlag ?? 1, bgId: guild?.GuildFlag2 ?? 1 });
    const leader = ranked?.LeaderName ?? fm.campCtrl.guildInfo?.Members.find(({ Position }) => Position === E_CampPosition.Boss)?.UserName;
    this.lbl_name2.visible = !!leader;
    UI.setVar1(this.lbl_name2, leader ?? '');
    if (ranked) UI.setVar1(this.lbl_rank, ranked.Rank);
  }
}
