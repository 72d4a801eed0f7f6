import type { GuildRankDatas, RankDatas } from '../../auto/messages';
import type { KitList } from '../../uikit';
import { enterRows } from '../Common/enterRows';
import type { E_RankType } from './E_Rank';

/** A row or a place of the podium, which can be empty. */
interface Place<Entry> {
  setUIData(data: { data?: Entry | undefined; type: E_RankType }): void;
}

/** A screen with a leaderboard. */
interface BoardView<Entry> {
  rank_top1: Place<Entry>;
  rank_top2: Place<Entry>;
  rank_top3: Place<Entry>;
  list_rank: KitList;
  rankSelfItem: Place<Entry>;
  ctrl_empty: { selectedIndex: number };
}

/** Fills a leaderboard of players or guilds: podium, list, and the player's own row. */
export class Board<Entry extends RankDatas | GuildRankDatas = RankDatas> {
  #rows: readonly Entry[] = [];
  #type!: E_RankType;

  constructor(private readonly view: BoardView<Entry>) {
    const { list_rank } = view;
    list_rank.setVirtual();
    list_rank.itemRenderer = (index, row) => (row as unknown as Place<Entry>).setUIData({ data: this.#rows[index], type: this.#type });
  }

  /** Shows a board. `rows` are sorted by place. */
  show(type: E_RankType, rows: readonly Entry[], self: Entry | undefined): void {
    const { rank_top1, rank_top2, rank_top3, list_rank, rankSelfItem, ctrl_empty } = this.view;
    this.#type = type;
    this.#rows = rows;
    rankSelfItem.setUIData({ data: self, type });
    enterRows(list_rank, rows.length, type);
    for (const [index, place] of [rank_top1, rank_top2, rank_top3].entries()) place.setUIData({ data: rows[index], type });
    ctrl_empty.selectedIndex = rows.length ? 0 : 1;
  }
}
