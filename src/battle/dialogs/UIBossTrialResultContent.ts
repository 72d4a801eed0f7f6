import { UI_BossTrialResultContent } from '../../auto/GameDlgs/UI_BossTrialResultContent';
import { bindUI, fm, UI } from '../../framework';
import { showItem } from '../../modules/Common/showItem';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import { heroAfter } from './resultBase';

/** Time and rewards of a boss trial. */
@bindUI()
export class UIBossTrialResultContent extends UI_BossTrialResultContent {
  declare uiData: { time: number; result: number };

  override dataChanged(): void {
    const { time, result } = this.uiData;
    this.light.setUIData({ isWin: result === 1 });
    this.ctrl_win.selectedIndex = result === 1 ? 1 : 0;
    if (result !== 1) this.spine.setUIData(heroAfter(false));
    UI.setVars(this.lbl_score, { v1: Math.floor(time) });
    this.list_item.numItems = fm.bossCtrl.BossTrialReward?.length ?? 0;
  }

  render_list_item(index: number, cell: UIRewardFirstItem): void {
    showItem(cell, fm.bossCtrl.BossTrialReward?.[index], { isFirst: fm.bossCtrl.isFirstClear });
  }
}
