import type { UI_TalentResultContent } from '../../auto/GameDlgs/UI_TalentResultContent';
import type { UI_TowerResultContent } from '../../auto/GameDlgs/UI_TowerResultContent';
import type { ItemBase } from '../../auto/messages';
import { Cfg, fm } from '../../framework';
import type { UIRewardFirstItem } from '../../modules/Common/view/UIRewardFirstItem';

/** Result of a floor of the talent or the pet challenge. */
interface FloorResult {
  Reward: ItemBase[];
  IsFirst: number;
}

export function showFloorResult(content: UI_TalentResultContent | UI_TowerResultContent, isWin: boolean, result?: FloorResult): void {
  content.light.setUIData({ isWin });
  content.ctrl_win.selectedIndex = isWin ? 1 : 0;
  (isWin ? content.ani_win : content.ani_lose).play();
  if (isWin) content.spine.setUIData({ key: Cfg.get('HeroBase', fm.heroCtrl.useHeroId)?.Spine, anim: 'idle_cheering' });
  content.list_item.numItems = result?.Reward.length ?? 0;
}

export function showFloorReward(cell: UIRewardFirstItem, index: number, { Reward, IsFirst }: FloorResult): void {
  const item = Reward[index];
  if (item) cell.setUIData({ itemId: item.ItemId, itemNum: item.ItemCount, isFirst: IsFirst === 1 });
}
