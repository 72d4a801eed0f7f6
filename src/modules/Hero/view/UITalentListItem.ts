import { UI_TalentListItem } from '../../../auto/Hero/UI_TalentListItem';
import { bindUI, fm, type Row, show } from '../../../framework';

/** A talent in the single column. */
@bindUI()
export class UITalentListItem extends UI_TalentListItem {
  declare uiData: { cfg: Row<'Talent'> };

  override dataChanged(): void {
    const { Id, Level, Big } = this.uiData.cfg;
    const { talentLv, Consume } = fm.heroCtrl;
    const unlock = talentLv >= Level ? 1 : 0;
    this.ctrl_unlock.selectedIndex = unlock;
    this.talent_icon.setUIData({ id: Id, big: Big ? 1 : 0, unlock, red: talentLv + 1 === Level && fm.itemCtrl.checkComsume(Consume) });
  }

  tap_talent_icon(): void {
    const { talent_icon } = this;
    const global = talent_icon.localToGlobal(talent_icon.width / 2, talent_icon.height / 2);
    show('UI_TalentDetailDlg', { cfg: this.uiData.cfg, global });
  }
}
