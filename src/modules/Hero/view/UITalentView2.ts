import { E_JumpType } from '../../../../content/enums';
import { E_ItemId } from '../../../../content/vocabulary';
import { UI_TalentView2 } from '../../../auto/Hero/UI_TalentView2';
import { bindUI, Cfg, fm, LayerType, log, type Row, show, soundMgr } from '../../../framework';
import { E_ItemCtrl } from '../../Item/E_Item';
import { E_AudioKey } from '../../shared/E_Common';
import { E_UICtrl } from '../../shared/UICtrl';
import { E_HeroCtrl } from '../E_Hero';
import { moveLight } from '../talentLight';
import type { UITalentListItem2 } from './UITalentListItem2';

declare module '../../../framework' {
  interface Screens {
    UI_TalentView2: UITalentView2;
  }
}

const ROW = 196;
/** Number of rows above a tapped row after scrolling to it. */
const ABOVE = 4;
/** Stage that unlocks the button for raising all talents at once. */
const ALL_AT_ONCE = 3;

/** The talent tree. It begins at the bottom. */
@bindUI(E_JumpType.Talent)
export class UITalentView2 extends UI_TalentView2 {
  override trayName = LayerType.full;
  /** Rows from the top down, the last one first. */
  list: Row<'TalentView'>[] = [];
  talentLvs: number[] = [];
  /** Index of the row with the player's level. */
  focusIndex = -1;
  needFocus = true;
  /** Index of the row whose big talent the player can pay now, −1 for none. */
  bigTalentRedIndex = -1;
  bigTalentRedId = 0;

  override onCreate(): void {
    this.list_skill.setVirtual();
    // `#bringUp` scrolls to a tapped row.
    this.list_skill.revealsTapped = false;
    this.list_skill.scroller?.onMoved(() => this.onListSkillScroll(false), this);
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.TalentUpgrade, this.onUpgrade);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.onUpgrade);
    this.onEmitter(fm.uiCtrl, E_UICtrl.CloseTalentView2, this.close);
    this.refreshUI(false);
    fm.uiCtrl.addJumpOpenView(this);
    this.comp_header.setUIData({ topRes: [E_ItemId.Diamond, E_ItemId.Gold, E_ItemId.Energy] });
    this.comp_tip.onClick(this.#showBigTalent, this);
  }

  override fit(): void {
    this.onListSkillScroll(false);
  }

  override onDispose(): void {
    fm.uiCtrl.removeJumpOpenView(this);
  }

  refreshUI(isAnim: boolean): void {
    const { heroCtrl, itemCtrl, StageCtrl } = fm;
    heroCtrl.talentCanLevelUp = false;
    this.btn_up.visible = StageCtrl.maxStage >= ALL_AT_ONCE;
    this.list = Cfg.allArr('TalentView').reverse();
    this.#findBigTalent(itemCtrl.checkComsume(heroCtrl.Consume2));
    const focus = this.list.findLastIndex(({ Normals }) => Normals.includes(heroCtrl.talentLv));
    // A player without talents begins in the lowest row.
    if (focus >= 0 || this.focusIndex < 0) this.focusIndex = focus < 0 ? this.list.length - 1 : focus;
    this.list_skill.numItems = this.list.length;
    if (this.needFocus) this.list_skill.scrollToItem(Math.max(0, this.focusIndex - ABOVE), false, true);
    this.needFocus = false;
    this.onListSkillScroll(isAnim);
  }

  #findBigTalent(canPay: boolean): void {
    this.bigTalentRedIndex = -1;
    let level = 0;
    this.talentLvs = this.list.map(({ Advance }, index) => {
      const above = level;
      if (Advance) level = Cfg.get('Talent2', Advance)?.Level ?? 0;
      if (Advance && canPay && fm.heroCtrl.talentLv2 + 1 === level) {
        this.bigTalentRedIndex = index;
        this.bigTalentRedId = Advance;
      }
      return above;
    });
  }

  render_list_skill(index: number, row: UITalentListItem2): void {
    const cfg = this.list[index];
    if (!cfg) return;
    row.setUIData({ id: cfg.Id, cfg, odd: 1 - (index % 2), lastLv: this.talentLvs[index] ?? 0, cblick: () => this.#bringUp(index) });
  }

  /** Scrolls to a row, and returns the height on the screen at which it will be. */
  #bringUp(index: number): number | undefined {
    const { list_skill } = this;
    const top = Math.max(0, index - ABOVE);
    list_skill.scrollToItem(top, true, true);
    const scrolled = Math.min(top * ROW, list_skill.scroller?.endY ?? 0);
    return list_skill.localToGlobal(0, index * ROW - scrolled + ROW / 2).y;
  }

  onListSkillScroll(isAnim: boolean): void {
    moveLight(this, this.focusIndex, ROW, isAnim);
    this.isShowBigTip();
  }

  isShowBigTip(): void {
    const first = Math.floor(((this.list_skill.scroller?.y ?? 0) + 80) / ROW);
    const fit = Math.ceil(this.list_skill.height / ROW);
    const below = this.bigTalentRedIndex - first >= fit;
    if (below && !this.comp_tip.visible) this.comp_tip.setUIData({ id: this.bigTalentRedId });
    this.comp_tip.visible = below;
  }

  #showBigTalent(): void {
    log('=== 点击滚动到大天赋红点处 ===');
    this.list_skill.scrollToItem(this.bigTalentRedIndex, true);
  }

  onUpgrade(): void {
    // A new level also changes the bag a moment before or after, but is heard once.
    soundMgr.playEffect(E_AudioKey.LEVEL_UP, 1, 500);
    this.refreshUI(true);
  }

  tap_btn_detail(): void {
    show('UI_TalentTotalDlg');
  }

  tap_btn_up(): void {
    if (fm.heroCtrl.talentCanLevelUp) fm.heroCtrl.CS_Talent_UpgradeAll();
    else fm.uiCtrl.showMsgTxt('暂无可升级的天赋');
  }
}
