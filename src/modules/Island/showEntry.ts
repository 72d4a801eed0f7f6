import { E_RewardStatus } from '../../../content/vocabulary';
import type { UI_LibraryBossItem } from '../../auto/Island/UI_LibraryBossItem';
import type { UI_LibraryMinorItem } from '../../auto/Island/UI_LibraryMinorItem';
import { fm, type Row, UI } from '../../framework';
import { RemoteUtil } from '../shared/RemoteUtil';

/** Shows a monster in its cell of the codex. Monsters that the player never met are silhouettes. */
export function showEntry(cell: UI_LibraryMinorItem | UI_LibraryBossItem, { Id, Name, Reward }: Row<'Pokedex'>): void {
  const state = fm.libraryCtrl.stateOf(Id);
  UI.setVar1(cell.lbl_name, Name);
  cell.ctrl_state.selectedIndex = state;
  cell.reward.setUIData({ itemId: Reward[0], noInfo: true });
  cell.img_monster.url = state === E_RewardStatus.NotReached ? RemoteUtil.getMonsterLibMask(Id) : RemoteUtil.getMonsterLibIcon(Id);
}
