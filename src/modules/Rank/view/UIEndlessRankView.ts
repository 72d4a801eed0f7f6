import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_EndlessRankView } from '../../../auto/Rank/UI_EndlessRankView';
import { bindUI, DATE, fm, show } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { asSeason } from '../asSeason';
import { E_RankCtrl, E_RankType } from '../E_Rank';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessRankView: UIEndlessRankView;
  }
}

/** The season of the endless battle: leaderboard and start of a battle. */
@bindUI(E_JumpType.Endless)
export class UIEndlessRankView extends asSeason(UI_EndlessRankView, {
  type: E_RankType.Endless,
  ticket: E_ItemId.EndlessTicket,
  red: E_FightRedKey.Endless,
  helpId: E_HelpGuideType.EndlessChallenge,
  page: E_RankCtrl.EndlessRankPage,
  ask: () => fm.RankCtrl.CS_EndLessSeason_EndLessScene(),
  read: () => ({
    list: fm.RankCtrl.endlessRankList,
    self: fm.RankCtrl.endlessSelfRank,
    end: fm.RankCtrl.endlessEndTime,
    tier: fm.RankCtrl.endlessRankStage,
    lastTier: fm.RankCtrl.endlessLastRank,
    lastReward: fm.RankCtrl.endlessLastReward,
  }),
  told() {
    fm.RankCtrl.endlessLastReward = [];
    fm.RankCtrl.endlessLastRank = -1;
  },
}) {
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
}
