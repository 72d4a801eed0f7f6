import type { SCPetInfo } from '../../../auto/messages';
import { UI_PetSkillDetailItem } from '../../../auto/Pet/UI_PetSkillDetailItem';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { petSkillText } from '../petSkillText';

/** A skill that can be put into the selected slot. */
@bindUI()
export class UIPetSkillDetailItem extends UI_PetSkillDetailItem {
  /** `slot`: the selected slot, starting at 1. */
  declare uiData: { petInfo: SCPetInfo; slot: number };

  override dataChanged(): void {
    const { PetSkill } = this.uiData.petInfo;
    const { petCtrl } = fm;
    UI.setVar1(this.lbl_desc, petSkillText(PetSkill, petCtrl.getPetSkillLv(PetSkill)));
    this.img_skill.url = RemoteUtil.getPetSkillIcon(PetSkill);
    this.ctrl_state.selectedIndex = petCtrl.wearSkills.indexOf(PetSkill) + 1;
  }

  tap_btn_load(): void {
    const { petInfo, slot } = this.uiData;
    fm.petCtrl.CS_PetWearSkill(petInfo.PetSkill, 1, slot);
  }

  tap_btn_unload(): void {
    const { petInfo, slot } = this.uiData;
    fm.petCtrl.CS_PetWearSkill(petInfo.PetSkill, 0, this.ctrl_state.selectedIndex || slot);
  }
}
