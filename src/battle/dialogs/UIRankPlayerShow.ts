import { UI_RankPlayerShow } from '../../auto/GameDlgs/UI_RankPlayerShow';
import type { RankDatas } from '../../auto/messages';
import { bindUI, fm, LayerType, UI } from '../../framework';

declare module '../../framework' {
  interface Screens {
    UI_RankPlayerShow: UIRankPlayerShow;
  }
}

/** The next player of the season's ranking in an endless run, and the distance to his score. */
@bindUI()
export class UIRankPlayerShow extends UI_RankPlayerShow {
  declare uiData: { score: number };
  override trayName = LayerType.dlg;
  /** Number of players overtaken in this run. */
  overRank = 0;
  player: RankDatas | undefined;

  override onCreate(): void {
    this.#choose();
  }

  override dataChanged(): void {
    if (!this.player) return;
    const { score } = this.uiData;
    UI.setVars(this.lbl_score, { v: this.player.Score - score });
    if (this.player.Score > score) return;
    this.overRank += 1;
    this.#choose();
  }

  #choose(): void {
    const { endlessSelfRank, endlessRankList = [] } = fm.RankCtrl;
    // The list ends long before the last player: whoever is ranked below it begins with its last entry.
    const place = Math.min(endlessSelfRank?.Rank || Number.POSITIVE_INFINITY, endlessRankList.length + 1);
    this.player = endlessRankList[place - 2 - this.overRank];
    if (!this.player) {
      this.close();
      return;
    }
    this.anim_show.play();
    this.head.setUIData({ HeadId: fm.userCtrl.HeadId });
    UI.setVars(this.lbl_name, { v: this.player.Name });
    UI.setVars(this.lbl_rank, { v: this.player.Rank });
  }
}
