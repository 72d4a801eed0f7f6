import { UI_TalentResultContent } from '../../auto/GameDlgs/UI_TalentResultContent';
import { bindUI, Cfg, fm } from '../../framework';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';
import { leaveForStrength } from './resultBase';

/** How it ended, and what it brought. */
@bindUI()
export class UITalentResultContent extends UI_TalentResultContent {
  declare uiData: { isWin: boolean };

  override dataChanged(): void {
    const { isWin } = this.uiData;
    this.light.setUIData({ isWin });
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    (isWin ? this.ani_win : this.ani_lose).play();
    if (isWin) this.spine.setUIData({ key: Cfg.get('HeroBase', fm.heroCtrl.useHeroId)?.Spine, anim: 'idle_cheering' });
    this.list_item.numItems = fm.GameCtrl.talentResult?.Reward.length ?? 0;
  }

  render_list_item(index: number, cell: UIRewardFirstItem): void {
    const { Reward = [], IsFirst } = fm.GameCtrl.talentResult ?? {};
    const item = Reward[index];
    if (item) cell.setUIData({ itemId: item.ItemId, itemNum: item.ItemCount, isFirst: IsFirst === 1 });
  }

  tap_btn_jump(): void {
    leaveForStrength();
  }
}
