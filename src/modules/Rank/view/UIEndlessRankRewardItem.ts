import { UI_EndlessRankRewardItem } from '../../../auto/Rank/UI_EndlessRankRewardItem';
import { bindUI, type Row, UI } from '../../../framework';
import { MEDALS } from './UIRankListItem';

export type RewardBand = Row<'BossTrialRankReward'> & Partial<Pick<Row<'EndlessRankReward'>, 'DailyReward'>>;

/** A range of places with the same reward. */
@bindUI()
export class UIEndlessRankRewardItem extends UI_EndlessRankRewardItem {
  declare uiData: { cfg: RewardBand; daily?: boolean; isMine: boolean };

  override dataChanged(): void {
    const { cfg, daily, isMine } = this.uiData;
    const { Order1, Order2, Reward, DailyReward } = cfg;
    this.ctrl_rank.selectedIndex = Math.min(Order1, MEDALS);
    this.ctrl_mine.selectedIndex = isMine ? 1 : 0;
    UI.setVars(this.lbl_rank, { v: Order1, v1: Order2 ? `-${Order2}` : '+' });
    this.list_item.setUIData({ items: daily ? DailyReward : Reward, scroll: false, align_left: true });
  }
}
