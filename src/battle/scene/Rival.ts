import { fm, LayerType, show, uiMgr } from '../../framework';

/** Whom the player overtakes next in the endless season: he is shown all the way. */
export class Rival {
  #isShown = false;

  checkRankPlayer(score: number): void {
    const { endlessSelfRank, endlessRankList } = fm.RankCtrl;
    if (endlessSelfRank?.Rank === 1 || !endlessRankList?.length) return;
    if (this.#isShown) {
      // Gone once nobody is left ahead.
      uiMgr.getTray(LayerType.dlg)?.getLayer('UI_RankPlayerShow')?.setUIData({ score });
      return;
    }
    this.#isShown = true;
    show('UI_RankPlayerShow', { score });
  }
}
