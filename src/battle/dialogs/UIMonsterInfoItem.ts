import { UI_MonsterInfoItem } from '../../auto/GameDlgs/UI_MonsterInfoItem';
import { bindUI } from '../../framework';
import { asMonsterCard } from './asMonsterCard';

/** A monster of the stage. */
@bindUI()
export class UIMonsterInfoItem extends asMonsterCard(UI_MonsterInfoItem) {
  declare uiData: { avatarId: number };

  override dataChanged(): void {
    this.showMonster(this.uiData.avatarId);
  }
}
