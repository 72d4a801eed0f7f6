import { MILLIS } from '../../../content/units';
import type { E_ItemId } from '../../../content/vocabulary';
import type { ItemBase, RankDatas } from '../../auto/messages';
import type { UI_EndlessRankView } from '../../auto/Rank/UI_EndlessRankView';
import type { UI_PVPRankView } from '../../auto/Rank/UI_PVPRankView';
import { fm, UI, uiMgr } from '../../framework';
import type { E_FightRedKey } from '../Main/E_FightRedKey';
import { countDown } from '../shared/timeText';
import { Board } from './Board';
import type { E_RankCtrl, E_RankType } from './E_Rank';
import { tierName } from './seasonTier';

/** Data of a season; undefined until its page is loaded. */
interface Season {
  list: RankDatas[] | undefined;
  self: RankDatas | undefined;
  /** End of the season in seconds of the server's clock. */
  end: number | undefined;
  tier: number | undefined;
  /** Result of the last season, until the player has seen it. */
  lastTier: number | undefined;
  lastReward: ItemBase[];
}

interface Options {
  type: E_RankType;
  ticket: E_ItemId;
  red: E_FightRedKey;
  page: E_RankCtrl;
  read(): Season;
  /** Called when the player has seen the rewards of the last season. */
  told(): void;
}

/** Page of a ranking with seasons: board, tier, countdown, and the rewards of the last season. */
export class SeasonPage {
  readonly #board: Board;
  #isTelling = false;

  constructor(
    private readonly view: UI_EndlessRankView | UI_PVPRankView,
    private readonly options: Options,
  ) {
    const { ticket, red, page } = options;
    this.#board = new Board(view);
    view.topResCom.setUIData({ itemIds: [ticket] });
    view.btn_start.setUIData({ itemId: ticket, need: 1 });
    view.onRedVisible(red, view.red);
    view.onEmitter(fm.RankCtrl, page, () => this.#refresh());
    view.schedule(() => this.#showTime(), 1);
    this.#showTime();
  }

  #refresh(): void {
    const { view, options } = this;
    const { list = [], self, tier = 0 } = options.read();
    this.#showTime();
    this.#board.show(options.type, list, self);
    UI.setVar1(view.lbl_rank_stage, tierName(tier));
    view.ctrl_tier.selectedIndex = Math.max(0, tier - 1);
    void this.#tellRewards();
  }

  /** When the page is renewed in the background, no dialog can open. Then the next look at the page tells of the rewards. */
  async #tellRewards(): Promise<void> {
    const { lastReward: reward, lastTier: rank = 0 } = this.options.read();
    if (!reward.length || this.#isTelling) return;
    this.#isTelling = true;
    if (await uiMgr.show('UI_EndlessLastRankDlg', { reward, rank })) this.options.told();
    this.#isTelling = false;
  }

  #showTime(): void {
    UI.setVar1(this.view.lbl_time, countDown((this.options.read().end ?? 0) * MILLIS, '剩余 d天hh:mm:ss'));
  }
}
