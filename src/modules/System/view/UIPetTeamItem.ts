import { E_RarityType } from '../../../../content/enums';
import { UI_PetTeamItem } from '../../../auto/System/UI_PetTeamItem';
import { bindUI, Cfg } from '../../../framework';

/** Light that a pet stands in. */
const GROUND = 20013;
const GROUNDS: { readonly [quality: number]: string } = { [E_RarityType.Rare]: 'animation', [E_RarityType.Epic]: 'animation2' };

/** A companion in another player's line-up. */
@bindUI()
export class UIPetTeamItem extends UI_PetTeamItem {
  declare uiData: { coreId: number; index: number };

  override dataChanged(): void {
    const core = Cfg.get('CoreBase', this.uiData.coreId);
    const effect = core && Cfg.get('Effect', core.Spine);
    const ground = Cfg.get('Effect', GROUND, true);
    this.ctrl_has.selectedIndex = 1;
    this.ctrl_attr.selectedIndex = core?.Type ?? 0;
    if (effect) this.spine.setUIData({ key: effect.Path, skin: effect.SkinName, anim: 'idle2' });
    if (ground) this.spineBg.setUIData({ key: ground.Path, skin: ground.SkinName, anim: GROUNDS[core?.Quality ?? 0] ?? 'animation3' });
  }
}
