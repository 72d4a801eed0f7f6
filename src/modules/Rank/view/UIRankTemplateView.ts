import { UI_RankTemplateView } from '../../../auto/Rank/UI_RankTemplateView';
import { bindUI, fm, LayerType, show, UI } from '../../../framework';
import { Board } from '../Board';
import { E_RankCtrl, type E_RankType } from '../E_Rank';
import { RankTemplateRewardBtnShowFactory, RankTemplateTitleFactory } from '../rankTypes';

declare module '../../../framework' {
  interface Screens {
    UI_RankTemplateView: UIRankTemplateView;
  }
}

/** A dialog that shows any leaderboard. */
@bindUI()
export class UIRankTemplateView extends UI_RankTemplateView {
  /** `actId`: the activity to which the leaderboard belongs, if any. */
  declare uiData: { rankType: E_RankType; actId?: string };
  override trayName = LayerType.dlg;
  #board!: Board;
  #key = '';

  override onCreate(): void {
    this.#board = new Board(this);
    this.onEmitter(fm.RankCtrl, E_RankCtrl.RankPage, this.refreshUI);
    this.PopUp();
  }

  override dataChanged(): void {
    const { rankType, actId = '' } = this.uiData;
    this.#key = `${actId}_${rankType}`;
    this.btn_reward.visible = RankTemplateRewardBtnShowFactory[rankType] ?? false;
    UI.setVar1(this.lbl_title, RankTemplateTitleFactory[rankType]);
    fm.RankCtrl.CS_ActRankPage(actId, rankType);
  }

  refreshUI(): void {
    const { rankList, selfRank } = fm.RankCtrl;
    const rows = rankList.get(this.#key);
    if (rows) this.#board.show(this.uiData.rankType, rows, selfRank.get(this.#key));
  }

  tap_btn_reward(): void {
    const { rankType } = this.uiData;
    show('UI_EndlessRankRewardView', { rank: fm.RankCtrl.selfRank.get(this.#key)?.Rank ?? 0, rankType });
  }
}
