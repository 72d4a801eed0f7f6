import { fm, LayerType, show, uiMgr } from '../../framework';

/** Shows the player whose rank can be overtaken next in the endless season. */
export class NextRank {
  #isShown = false;

  checkRankPlayer(score: number): void {
    const { endlessSelfRank, endlessRankList } = fm.RankCtrl;
    if (endlessSelfRank?.Rank === 1 || !endlessRankList?.length) return;
    if (this.#isShown) {
      // The display closes by itself when no player is ahead any more.
      uiMgr.getTray(LayerType.dlg)?.getLayer('UI_RankPlayerShow')?.setUIData({ score });
      return;
    }
    this.#isShown = true;
    show('UI_RankPlayerShow', { score });
  }
}
