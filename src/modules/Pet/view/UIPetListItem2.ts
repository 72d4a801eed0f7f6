import type { SCPetInfo } from '../../../auto/messages';
import { UI_PetListItem2 } from '../../../auto/Pet/UI_PetListItem2';
import { bindUI, Cfg, UI } from '../../../framework';
import { wearState } from '../../Item/wearState';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { R_PetUpgradeRed } from '../petReds';

/** A pet in the list of pets. */
@bindUI()
export class UIPetListItem2 extends UI_PetListItem2 {
  declare uiData: { petInfo: SCPetInfo; selected: boolean };

  override dataChanged(): void {
    const { petInfo, selected } = this.uiData;
    const { ConfId } = petInfo;
    const cfg = Cfg.get('Pet', ConfId);
    this.img_pet.url = RemoteUtil.getPetIconById(ConfId);
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    this.ctrl_qual.selectedIndex = cfg?.Quality ?? 0;
    UI.setVar1(this.lbl_name, cfg?.Name ?? '');
    this.ctrl_state.selectedIndex = wearState(petInfo);
    this.red_upgrade.visible = R_PetUpgradeRed.hasRed(petInfo);
  }
}
