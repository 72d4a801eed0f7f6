import { UI_TalentIcon3 } from '../../../auto/Hero/UI_TalentIcon3';
import { bindUI, Cfg, show } from '../../../framework';
import { showTreeTalent, type TalentIconData } from '../talentIcon';

/** A big talent, on the trunk of the tree. */
@bindUI()
export class UITalentIcon3 extends UI_TalentIcon3 {
  declare uiData: TalentIconData;

  override dataChanged(): void {
    showTreeTalent(this);
  }

  tap_img_bg(): void {
    const { id, big, cblick } = this.uiData;
    const { x, y } = this.localToGlobal(this.width / 2, this.height / 2);
    const cfg = Cfg.get('Talent2', id);
    if (cfg) show('UI_TalentDetailDlg', { cfg, big, global: { x, y: cblick?.() ?? y }, advanced: true });
  }
}
