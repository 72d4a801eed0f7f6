import { UI_PetWearSkillItem } from '../../../auto/Pet/UI_PetWearSkillItem';
import { bindUI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_PetRedKey } from '../E_PetRedKey';

/** A slot for a pet's skill. */
@bindUI()
export class UIPetWearSkillItem extends UI_PetWearSkillItem {
  declare uiData: { skillId: number | undefined; selectedIndex: number };
  #skill: number | undefined;

  override onCreate(): void {
    this.onRedVisible(E_PetRedKey.Pet_Skill_Use, this.red_skill);
  }

  override dataChanged(): void {
    const { skillId, selectedIndex } = this.uiData;
    this.ctrl_empty.selectedIndex = skillId ? 0 : 1;
    this.ctrl_select.selectedIndex = this.ctrl_pos.selectedIndex === selectedIndex ? 1 : 0;
    if (skillId) this.img_skill.url = RemoteUtil.getPetSkillIcon(skillId);
    if (skillId && this.#skill !== undefined && this.#skill !== skillId) this.taken.play();
    this.#skill = skillId;
  }
}
