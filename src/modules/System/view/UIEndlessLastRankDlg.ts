import type { ItemBase } from '../../../auto/messages';
import { UI_EndlessLastRankDlg } from '../../../auto/System/UI_EndlessLastRankDlg';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { asPromotion } from '../asPromotion';

declare module '../../../framework' {
  interface Screens {
    UI_EndlessLastRankDlg: UIEndlessLastRankDlg;
  }
}

/** The player's tier at the end of the last season, and the rewards. */
@bindUI()
export class UIEndlessLastRankDlg extends asPromotion(UI_EndlessLastRankDlg) {
  declare uiData: { rank: number; reward?: ItemBase[] };

  override dataChanged(): void {
    const { rank } = this.uiData;
    this.announce(rank);
    this.icon_func.url = RemoteUtil.getPackUrl('Rank', `tier-${Math.max(1, rank)}`);
  }
}
