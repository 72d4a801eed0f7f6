import { UI_HeroWearEquipItem } from '../../../auto/Equip/UI_HeroWearEquipItem';
import type { UserEquip } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { SOCKETS, slotOf } from '../sockets';
import type { UIWearGemInEquip } from './UIWearGemInEquip';

/** The piece worn in a slot, the slot's enhancement, and the qualities of its gems. */
@bindUI()
export class UIHeroWearEquipItem extends UI_HeroWearEquipItem {
  declare uiData: { equipInfo: UserEquip };
  #gems: readonly string[] = [];
  #worn = '';

  override dataChanged(): void {
    const { equipInfo } = this.uiData;
    if (!equipInfo) {
      console.error('没有装备数据');
      return;
    }
    const { ConfId, Ulid } = equipInfo;
    if (this.#worn && this.#worn !== Ulid) this.shine.play();
    this.#worn = Ulid;
    const level = fm.equipCtrl.getEquipEnhanceLvById(ConfId).Level - 1;
    UI.setVar1(this.lbl_lv, level);
    this.ctrl_enhance.selectedIndex = level ? 1 : 0;
    // A tap goes to the whole cell and opens no item info.
    this.comp_item.setUIData({ itemId: ConfId, noInfo: true });
    this.#gems = fm.equipCtrl.getEquipGems(slotOf(ConfId));
    this.list_gem.numItems = SOCKETS.length;
  }

  render_list_gem(index: number, mark: UIWearGemInEquip): void {
    mark.setUIData({ gemId: fm.equipCtrl.getGemInfo(this.#gems[index] ?? '')?.ConfId ?? 0, index });
  }
}
