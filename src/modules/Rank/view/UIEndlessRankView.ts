import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_EndlessRankView } from '../../../auto/Rank/UI_EndlessRankView';
import { bindUI, DATE, fm, LayerType, show } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { E_RankCtrl, E_RankType } from '../E_Rank';
import { SeasonPage } from '../SeasonPage';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessRankView: UIEndlessRankView;
  }
}

/** The season of the endless battle: leaderboard and start of a battle. */
@bindUI(E_JumpType.Endless)
export class UIEndlessRankView extends UI_EndlessRankView {
  override trayName = LayerType.full;

  override onCreate(): void {
    const { RankCtrl } = fm;
    new SeasonPage(this, {
      type: E_RankType.Endless,
      ticket: E_ItemId.EndlessTicket,
      red: E_FightRedKey.Endless,
      page: E_RankCtrl.EndlessRankPage,
      read: () => ({
        list: RankCtrl.endlessRankList,
        self: RankCtrl.endlessSelfRank,
        end: RankCtrl.endlessEndTime,
        tier: RankCtrl.endlessRankStage,
        lastTier: RankCtrl.endlessLastRank,
        lastReward: RankCtrl.endlessLastReward,
      }),
      told() {
        RankCtrl.endlessLastReward = [];
        RankCtrl.endlessLastRank = -1;
      },
    });
    RankCtrl.CS_EndLessSeason_EndLessScene();
  }

  tap_btn_start(): void {
    const { RankCtrl, uiCtrl, itemCtrl } = fm;
    const { endlessStartTime = 0, endlessEndTime = 0 } = RankCtrl;
    if (DATE.sec <= endlessStartTime || DATE.sec >= endlessEndTime) uiCtrl.showMsgTxt('当前时间不可挑战');
    else if (!itemCtrl.getItemNum(E_ItemId.EndlessTicket)) show('UI_EndlessTicketBuyDlg');
    else {
      uiCtrl.returnUI = E_ReturnUIType.Endless;
      GameStart.FightStart(T_GameMode.Endless);
    }
  }

  tap_btn_rank_reward(): void {
    show('UI_EndlessRankRewardView', { rank: fm.RankCtrl.endlessSelfRank?.Rank ?? 0, rankType: E_RankType.Endless });
  }

  tap_btn_help(): void {
    show('UI_HelpDlg', { helpId: E_HelpGuideType.EndlessChallenge });
  }
}
