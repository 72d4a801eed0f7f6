import type { GuildRankDatas } from '../../../auto/messages';
import { UI_GuildRankTop3Item } from '../../../auto/Rank/UI_GuildRankTop3Item';
import { bindUI, UI } from '../../../framework';
import { MathUtil } from '../../shared/MathUtil';
import { showFighter } from '../showFighter';

/** A place on the podium of guilds, with the guild's leader and flag. */
@bindUI()
export class UIGuildRankTop3Item extends UI_GuildRankTop3Item {
  declare uiData: { data?: GuildRankDatas | undefined };

  override dataChanged(): void {
    const { data } = this.uiData;
    this.ctrl_empty.selectedIndex = data ? 0 : 1;
    if (!data) return;
    showFighter(this, data);
    this.camp_flag.setUIData({ id: data.GuildFlag, bgId: data.GuildFlag2 });
    this.ctrl_rank.selectedIndex = data.Rank;
    UI.setVar1(this.lbl_name, data.GuildName);
    UI.setVar1(this.lbl_score, MathUtil.formatNumberToKMGT(data.Score));
  }
}
