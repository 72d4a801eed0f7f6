import { UI_PetSkillDetailItem2 } from '../../../auto/Pet/UI_PetSkillDetailItem2';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { petSkillText } from '../petSkillText';

/** Description of the skill in a slot. */
@bindUI()
export class UIPetSkillDetailItem2 extends UI_PetSkillDetailItem2 {
  declare uiData: { skillId: number | undefined };

  override dataChanged(): void {
    const { skillId } = this.uiData;
    this.ctrl_empty.selectedIndex = skillId ? 0 : 1;
    if (!skillId) return;
    this.img_skill.url = RemoteUtil.getPetSkillIcon(skillId);
    UI.setVar1(this.lbl_desc, petSkillText(skillId, fm.petCtrl.getPetSkillLv(skillId)));
  }
}
