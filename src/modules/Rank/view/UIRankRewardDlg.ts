import type { FirstPass } from '../../../auto/messages';
import { UI_RankRewardDlg } from '../../../auto/Rank/UI_RankRewardDlg';
import { bindUI, fm, LayerType } from '../../../framework';
import { E_RankCtrl } from '../E_Rank';
import type { UIRankRewardListItem } from './UIRankRewardListItem';

declare module '../../../framework' {
  interface Screens {
    UI_RankRewardDlg: UIRankRewardDlg;
  }
}

/** Sort key: claimable rewards first, then those not reached, then claimed ones. */
const order = ({ State }: FirstPass): number => -((State + 1) % 3);

/** One-time rewards for stages, with the first player who won each stage. */
@bindUI()
export class UIRankRewardDlg extends UI_RankRewardDlg {
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.list_reward.setVirtual();
    this.onEmitter(fm.RankCtrl, E_RankCtrl.FirstPass, this.refreshUI);
    fm.RankCtrl.CS_FirstPass();
  }

  refreshUI(): void {
    const list = fm.RankCtrl.firstPassList ?? [];
    list.sort((a, b) => order(a) - order(b) || a.Score - b.Score);
    this.list_reward.numItems = list.length;
  }

  render_list_reward(index: number, row: UIRankRewardListItem): void {
    row.setUIData({ data: fm.RankCtrl.firstPassList?.[index] });
  }
}
