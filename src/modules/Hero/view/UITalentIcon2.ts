import { UI_TalentIcon2 } from '../../../auto/Hero/UI_TalentIcon2';
import { bindUI, Cfg, show } from '../../../framework';
import { showTreeTalent, type TalentIconData } from '../talentIcon';

/** A talent on a branch of the tree. A tap describes it. */
@bindUI()
export class UITalentIcon2 extends UI_TalentIcon2 {
  declare uiData: TalentIconData;

  override dataChanged(): void {
    showTreeTalent(this);
  }

  tap_img_bg(): void {
    const { id, cblick } = this.uiData;
    const { x, y } = this.localToGlobal(this.width / 2, this.height / 2);
    const cfg = Cfg.get('Talent', id);
    if (cfg) show('UI_TalentDetailDlg', { cfg, global: { x, y: cblick?.() ?? y } });
  }
}
