import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_PVPRankView } from '../../../auto/Rank/UI_PVPRankView';
import { bindUI, fm, LayerType, show } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { E_RankCtrl, E_RankType } from '../E_Rank';
import { SeasonPage } from '../SeasonPage';

declare module '../../../framework' {
  interface Screens {
    UI_PVPRankView: UIPVPRankView;
  }
}

/** The season of the arena: leaderboard and choice of an opponent. */
@bindUI(E_JumpType.PVP)
export class UIPVPRankView extends UI_PVPRankView {
  override trayName = LayerType.full;

  override onCreate(): void {
    const { RankCtrl } = fm;
    new SeasonPage(this, {
      type: E_RankType.Pvp,
      ticket: E_ItemId.PvpTicket,
      red: E_FightRedKey.Pvp,
      page: E_RankCtrl.PvpRankPage,
      read: () => ({
        list: RankCtrl.pvpRankList,
        self: RankCtrl.pvpSelfRank,
        end: RankCtrl.pvpEndTime,
        tier: RankCtrl.pvpRankStage,
        lastTier: RankCtrl.pvpLastRank,
        lastReward: RankCtrl.pvpLastReward,
      }),
      told() {
        RankCtrl.pvpLastReward = [];
        RankCtrl.pvpLastRank = -1;
      },
    });
    RankCtrl.CS_Pvp_PvpScene();
  }

  tap_btn_start(): void {
    show('UI_PvpMatchDlg');
  }

  tap_btn_rank_reward(): void {
    show('UI_EndlessRankRewardView', { rank: fm.RankCtrl.pvpSelfRank?.Rank ?? 0, rankType: E_RankType.Pvp });
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.Pvp });
  }
}
