import { UI_BattleInfoMainSkillItem } from '../../auto/GameDlgs/UI_BattleInfoMainSkillItem';
import { bindUI } from '../../framework';
import { RemoteUtil } from '../../modules/shared/RemoteUtil';

/** A learnt core. */
@bindUI()
export class UIBattleInfoMainSkillItem extends UI_BattleInfoMainSkillItem {
  declare uiData: { Icon: string; choose: boolean };

  override dataChanged(): void {
    this.ctrl_choose.selectedIndex = this.uiData.choose ? 1 : 0;
    this.img_skill.url = RemoteUtil.getSkillIcon(this.uiData.Icon);
  }
}
