import { E_HelpGuideType, E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_EndlessRankView } from '../../../auto/Rank/UI_EndlessRankView';
import { bindUI, DATE, fm, LayerType, show, UI } from '../../../framework';
import { E_FightRedKey } from '../../Main/E_FightRedKey';
import { T_GameMode } from '../../shared/E_Game';
import { GameStart } from '../../shared/GameStart';
import { countDown } from '../../shared/timeText';
import { E_ReturnUIType } from '../../shared/UICtrl';
import { Board } from '../Board';
import { E_RankCtrl, E_RankType } from '../E_Rank';
import { tierName } from '../seasonTier';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessRankView: UIEndlessRankView;
  }
}

/** The season of the endless way: who has come how far, and the way into it. */
@bindUI(E_JumpType.Endless)
export class UIEndlessRankView extends UI_EndlessRankView {
  override trayName = LayerType.full;
  #board!: Board;

  override onCreate(): void {
    this.#board = new Board(this);
    this.topResCom.setUIData({ itemIds: [E_ItemId.EndlessTicket] });
    this.btn_start.setUIData({ itemId: E_ItemId.EndlessTicket, need: 1 });
    this.onRedVisible(E_FightRedKey.Endless, this.red);
    this.onEmitter(fm.RankCtrl, E_RankCtrl.EndlessRankPage, this.refreshUI);
    this.schedule(this.refreshTime, 1);
    this.refreshTime();
    fm.RankCtrl.CS_EndLessSeason_EndLessScene();
  }

  refreshUI(): void {
    const { RankCtrl } = fm;
    const { endlessRankList = [], endlessSelfRank, endlessRankStage, endlessLastReward, endlessLastRank = 0 } = RankCtrl;
    this.refreshTime();
    this.#board.show(E_RankType.Endless, endlessRankList, endlessSelfRank);
    UI.setVar1(this.lbl_rank_stage, tierName(endlessRankStage));
    this.ctrl_tier.selectedIndex = Math.max(0, (endlessRankStage ?? 0) - 1);
    if (!endlessLastReward?.length) return;
    show('UI_EndlessLastRankDlg', { reward: endlessLastReward, rank: endlessLastRank });
    RankCtrl.endlessLastReward = undefined;
    RankCtrl.endlessLastRank = -1;
  }

  refreshTime(): void {
    UI.setVar1(this.lbl_time, countDown((fm.RankCtrl.endlessEndTime ?? 0) * 1000, '剩余 d天hh:mm:ss'));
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
