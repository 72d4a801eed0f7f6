import { UI_PetTeamItem } from '../../../auto/System/UI_PetTeamItem';
import { bindUI, Cfg } from '../../../framework';
import { showCore } from '../../Common/showCore';

/** A companion in another player's line-up. */
@bindUI()
export class UIPetTeamItem extends UI_PetTeamItem {
  declare uiData: { coreId: number; index: number };

  override dataChanged(): void {
    const core = Cfg.get('CoreBase', this.uiData.coreId);
    this.ctrl_has.selectedIndex = 1;
    this.ctrl_attr.selectedIndex = core?.Type ?? 0;
    showCore(this, core);
  }
}
