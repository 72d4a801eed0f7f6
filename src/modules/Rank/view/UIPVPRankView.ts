import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_PVPRankView } from '../../../auto/Rank/UI_PVPRankView';
import { bindUI, fm, show } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { asSeason } from '../asSeason';
import { E_RankCtrl, E_RankType } from '../E_Rank';

declare module '../../../framework' {
  interface Screens {
    UI_PVPRankView: UIPVPRankView;
  }
}

/** The season of the arena: leaderboard and choice of an opponent. */
@bindUI(E_JumpType.PVP)
export class UIPVPRankView extends asSeason(UI_PVPRankView, {
  type: E_RankType.Pvp,
  ticket: E_ItemId.PvpTicket,
  red: E_FightRedKey.Pvp,
  helpId: E_HelpGuideType.Pvp,
  page: E_RankCtrl.PvpRankPage,
  ask: () => fm.RankCtrl.CS_Pvp_PvpScene(),
  read: () => ({
    list: fm.RankCtrl.pvpRankList,
    self: fm.RankCtrl.pvpSelfRank,
    end: fm.RankCtrl.pvpEndTime,
    tier: fm.RankCtrl.pvpRankStage,
    lastTier: fm.RankCtrl.pvpLastRank,
    lastReward: fm.RankCtrl.pvpLastReward,
  }),
  told() {
    fm.RankCtrl.pvpLastReward = [];
    fm.RankCtrl.pvpLastRank = -1;
  },
}) {
  tap_btn_start(): void {
    show('UI_PvpMatchDlg');
  }
}
