import type { RankDatas } from '../../auto/messages';
import type { UI_RankSelfItem } from '../../auto/Rank/UI_RankSelfItem';
import type { UI_RankTop3Item } from '../../auto/Rank/UI_RankTop3Item';
import type { KitList } from '../../uikit';
import type { E_RankType } from './E_Rank';
import type { UIRankListItem } from './view/UIRankListItem';

/** A screen with a leaderboard. */
interface BoardView {
  rank_top1: UI_RankTop3Item;
  rank_top2: UI_RankTop3Item;
  rank_top3: UI_RankTop3Item;
  list_rank: KitList;
  rankSelfItem: UI_RankSelfItem;
  ctrl_empty: { selectedIndex: number };
}

const STAGGER = 0.05;

/** Fills a leaderboard: podium, list, and the player's own row. */
export class Board {
  /** Rows slide in when the board opens, but not later. */
  #entering = true;
  #rows: readonly RankDatas[] = [];
  #type!: E_RankType;

  constructor(private readonly view: BoardView) {
    const { list_rank } = view;
    list_rank.setVirtual();
    list_rank.itemRenderer = (index, row) => this.#render(index, row as UIRankListItem);
  }

  /** Shows a board. `rows` are sorted by place. */
  show(type: E_RankType, rows: readonly RankDatas[], self: RankDatas | undefined): void {
    const { rank_top1, rank_top2, rank_top3, list_rank, rankSelfItem, ctrl_empty } = this.view;
    this.#type = type;
    this.#rows = rows;
    rankSelfItem.setUIData({ data: self, type });
    list_rank.numItems = rows.length;
    for (const [index, place] of [rank_top1, rank_top2, rank_top3].entries()) place.setUIData({ data: rows[index], type });
    ctrl_empty.selectedIndex = rows.length ? 0 : 1;
    this.#entering = false;
  }

  #render(index: number, row: UIRankListItem): void {
    row.setUIData({ data: this.#rows[index], type: this.#type });
    if (this.#entering) row.slide(STAGGER * index);
  }
}
