import type { E_HelpGuideType } from '../../../content/enums';
import { MILLIS } from '../../../content/units';
import type { E_ItemId } from '../../../content/vocabulary';
import type { ItemBase, RankDatas } from '../../auto/messages';
import type { UI_PVPRankView } from '../../auto/Rank/UI_PVPRankView';
import { type Extensible, fm, LayerType, show, UI, uiMgr } from '../../framework';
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
  helpId: E_HelpGuideType;
  page: E_RankCtrl;
  /** Requests the page. */
  ask(): void;
  read(): Season;
  /** Called when the player has seen the rewards of the last season. */
  told(): void;
}

/** Turns a component into the page of a ranking with seasons: board, tier, countdown, and the rewards of the last season. */
export function asSeason<Base extends Extensible<UI_PVPRankView>>(Base: Base, season: Options) {
  return class extends Base {
    override trayName = LayerType.full;
    #board!: Board;
    #isTelling = false;

    override onCreate(): void {
      const { ticket, red, page } = season;
      this.#board = new Board(this);
      this.topResCom.setUIData({ itemIds: [ticket] });
      this.btn_start.setUIData({ itemId: ticket, need: 1 });
      this.onRedVisible(red, this.red);
      this.onEmitter(fm.RankCtrl, page, this.refresh);
      this.schedule(() => this.#showTime(), 1);
      this.#showTime();
      season.ask();
    }

    refresh(): void {
      const { list = [], self, tier = 0 } = season.read();
      this.#showTime();
      this.#board.show(season.type, list, self);
      UI.setVar1(this.lbl_rank_stage, tierName(tier));
      this.ctrl_tier.selectedIndex = Math.max(0, tier - 1);
      void this.#tellRewards();
    }

    /** When the page is renewed in the background, no dialog can open. Then the next look at the page tells of the rewards. */
    async #tellRewards(): Promise<void> {
      const { lastReward: reward, lastTier: rank = 0 } = season.read();
      if (!reward.length || this.#isTelling) return;
      this.#isTelling = true;
      if (await uiMgr.show('UI_EndlessLastRankDlg', { reward, rank })) season.told();
      this.#isTelling = false;
    }

    #showTime(): void {
      UI.setVar1(this.lbl_time, countDown((season.read().end ?? 0) * MILLIS, '剩余 d天hh:mm:ss'));
    }

    tap_btn_rank_reward(): void {
      show('UI_EndlessRankRewardView', { rank: season.read().self?.Rank ?? 0, rankType: season.type });
    }

    tap_btn_help(): void {
      show('UI_HelpDlg', { helpId: season.helpId });
    }
  };
}
