import { E_ItemId } from '../../../../content/vocabulary';
import { UI_HeroTalentUpgradeView } from '../../../auto/Hero/UI_HeroTalentUpgradeView';
import { bindUI, Cfg, fm, LayerType, type Row, show, soundMgr } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_AudioKey } from '../../shared/E_Common';
import { E_HeroCtrl } from '../E_Hero';
import { moveLight } from '../talentLight';
import type { UITalentListItem } from './UITalentListItem';

declare module '../../../framework' {
  interface Screens {
    UI_HeroTalentUpgradeView: UIHeroTalentUpgradeView;
  }
}

const ROW = 194;

/** The normal talents as a single column. */
@bindUI()
export class UIHeroTalentUpgradeView extends UI_HeroTalentUpgradeView {
  override trayName = LayerType.full;
  /** Talents from the top down, the last one first. */
  list: Row<'Talent'>[] = [];
  focusIndex = 0;

  override onCreate(): void {
    this.list_skill.setVirtual();
    this.list_skill.scroller?.onMoved(() => this.onListSkillScroll(false), this);
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.TalentUpgrade, this.onUpgrade);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.onUpgrade);
    this.refreshUI(false);
    this.comp_header.setUIData({ topRes: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
  }

  override fit(): void {
    this.onListSkillScroll(false);
  }

  refreshUI(isAnim: boolean): void {
    this.list = Cfg.allArr('Talent').reverse();
    this.list_skill.numItems = this.list.length;
    this.focusIndex = this.list.length - fm.heroCtrl.talentLv;
    this.list_skill.scrollToItem(Math.min(this.focusIndex, this.list.length - 1));
    this.onListSkillScroll(isAnim);
  }

  render_list_skill(index: number, row: UITalentListItem): void {
    const cfg = this.list[index];
    if (cfg) row.setUIData({ cfg });
  }

  onListSkillScroll(isAnim: boolean): void {
    moveLight(this, this.focusIndex, ROW, isAnim);
  }

  onUpgrade(): void {
    // A new level also changes the bag a moment before or after, but is heard once.
    soundMgr.playEffect(E_AudioKey.LEVEL_UP, 1, 500);
    this.refreshUI(true);
  }

  tap_btn_detail(): void {
    show('UI_TalentTotalDlg');
  }
}
