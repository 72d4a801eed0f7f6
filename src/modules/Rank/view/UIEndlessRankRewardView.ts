import { MILLIS } from '../../../../content/units';
import { UI_EndlessRankRewardView } from '../../../auto/Rank/UI_EndlessRankRewardView';
import { bindUI, Cfg, fm, LayerType, UI } from '../../../framework';
import { serverTime } from '../../shared/serverDay';
import { countDown } from '../../shared/timeText';
import { E_RankType } from '../E_Rank';
import type { RewardBand, UIEndlessRankRewardItem } from './UIEndlessRankRewardItem';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessRankRewardView: UIEndlessRankRewardView;
  }
}

/** Rewards by place for each board, and the end of its season in seconds of the server's clock. */
const seasons: Readonly<Partial<Record<E_RankType, () => { bands: readonly RewardBand[]; end: number | undefined }>>> = {
  [E_RankType.Endless]() {
    const { endlessRankStage, endlessEndTime } = fm.RankCtrl;
    return { bands: Cfg.allArr('EndlessRankReward').filter(({ Rank }) => Rank === endlessRankStage), end: endlessEndTime };
  },
  [E_RankType.Pvp]() {
    const { pvpRankStage, pvpEndTime } = fm.RankCtrl;
    return { bands: Cfg.allArr('PVPRankReward').filter(({ Rank }) => Rank === pvpRankStage), end: pvpEndTime };
  },
  [E_RankType.BoosTrial]: () => ({ bands: Cfg.allArr('BossTrialRankReward'), end: fm.bossCtrl.EndTime }),
};

/** Rewards by place, at the end of the season and every day. */
@bindUI()
export class UIEndlessRankRewardView extends UI_EndlessRankRewardView {
  /** `rank`: the player's place. 0 or less: not on the board. */
  declare uiData: { rank: number; rankType: E_RankType };
  override trayName = LayerType.dlg;
  #bands: readonly RewardBand[] = [];

  override onCreate(): void {
    this.schedule(this.refreshTime, 1);
    this.PopUp();
  }

  override dataChanged(): void {
    const { rank, rankType } = this.uiData;
    const { bands = [] } = seasons[rankType]?.() ?? {};
    this.#bands = [...bands].sort((a, b) => a.Id - b.Id);
    if (rank > 0) UI.setVar1(this.lbl_rank, rank);
    else this.lbl_rank.text = '未上榜';
    this.ctrl_rank.selectedIndex = rank > 0 ? 1 : 0;
    this.ctrl_daily.selectedIndex = rankType === E_RankType.BoosTrial ? 0 : 1;
    this.list_rank.numItems = this.list_rankDaily.numItems = this.#bands.length;
    const own = this.#bands.find((band) => this.#isMine(band));
    if (own) {
      this.list_item.setUIData({ items: own.Reward });
      this.list_itemDaily.setUIData({ items: own.DailyReward ?? [] });
    }
    this.refreshTime();
  }

  #isMine({ Order1, Order2 }: RewardBand): boolean {
    const { rank } = this.uiData;
    return rank > 0 && Order1 <= rank && (!Order2 || rank <= Order2);
  }

  refreshTime(): void {
    const { end = 0 } = seasons[this.uiData.rankType]?.() ?? {};
    UI.setVar1(this.lbl_time, countDown(end * MILLIS, '剩余 d天hh:mm:ss'));
    UI.setVar1(this.lbl_timeDaily, countDown(serverTime(23, 50), '剩余 hh:mm:ss'));
  }

  render_list_rank(index: number, row: UIEndlessRankRewardItem): void {
    const cfg = this.#bands[index];
    if (cfg) row.setUIData({ cfg, isMine: this.#isMine(cfg) });
  }

  render_list_rankDaily(index: number, row: UIEndlessRankRewardItem): void {
    const cfg = this.#bands[index];
    if (cfg) row.setUIData({ cfg, daily: true, isMine: this.#isMine(cfg) });
  }
}
