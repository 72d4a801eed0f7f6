import { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import { bindUI } from '../../framework';
import type { UIComIcon } from '../../modules/Common/view/UIComIcon';
import { MonsterCard } from './MonsterCard';

/** A monster of the stage. */
@bindUI()
export class UIMonsterInfoItem extends UI_MonsterInfoItem {
  declare uiData: { avatarId: number };
  readonly #card = new MonsterCard(this);

  override dataChanged(): void {
    this.#card.fill(this.uiData.avatarId);
  }

  render_list_weak(index: number, cell: UIComIcon): void {
    this.#card.showWeakness(index, cell);
  }

  render_list_resistance(index: number, cell: UIComIcon): void {
    this.#card.showResistance(index, cell);
  }
}
