import { E_JumpType } from '../../../../content/enums';
import { UI_HeroListView } from '../../../auto/Hero/UI_HeroListView';
import type { HeroDetail } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, show, UI } from '../../../framework';
import { fade, fillRows, playEntrance } from '../../Common/enterRows';
import type { UIHeroSpineComp } from '../../Common/view/UIHeroSpineComp';
import { E_ItemCtrl } from '../../Item/E_Item';
import { AnimUtil } from '../../shared/AnimUtil';
import { E_MaterialKey } from '../../shared/E_Common';
import { LabelUtil } from '../../shared/LabelUtil';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { E_HeroCtrl } from '../E_Hero';
import { R_HeroUpgradeRed } from '../heroReds';
import type { UIHeroListItem } from './UIHeroListItem';

declare module '../../../framework' {
  interface Screens {
    UI_HeroListView: UIHeroListView;
  }
}

enum State {
  Locked,
  Owned,
  Used,
}

/** Height of a hero at scale 1, the largest scale, and the space that stays free for the name above. */
const HEIGHT = 440;
const LARGEST = 1.08;
const NAME = 140;

const qualityOf = (hero: HeroDetail): number => Cfg.get('HeroBase', hero.ConfId)?.Quality ?? 0;
/** Number of owned shards for unlocking the hero or for the next star. */
const shardsOf = (hero: HeroDetail): number => fm.itemCtrl.getItemNum(hero.StarConsume[0]?.ItemId ?? 0);

/** List of all heroes. The player views one, upgrades it or chooses it for battle. */
@bindUI(E_JumpType.HeroList)
export class UIHeroListView extends UI_HeroListView {
  declare spine: UIHeroSpineComp;
  override trayName = LayerType.full;
  /** Id of the hero to select when `selectIdx` is −1. */
  focusHero = 0;
  selectIdx = -1;
  /** All heroes, in the order of their cards. */
  list: HeroDetail[] = [];
  isEnough = false;

  override onCreate(): void {
    this.tile.url = RemoteUtil.getPng('/nopack/bg_tile');
    this.tile.customMaterialId = E_MaterialKey.UV_MOVE;
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroList, this.onHeroUp);
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroInfo, (changed) => this.refreshUI(changed));
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroUp, this.onHeroUp);
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroPush, () => fm.heroCtrl.CS_Hero_List());
    // The player may return from a draw with more shards.
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, () => this.list.length && this.onHeroUp());
    this.focusHero = fm.heroCtrl.useHeroId;
    this.tray.visible = false;
    if (fm.heroCtrl.heroMap.size) this.refreshUI();
    fm.heroCtrl.CS_Hero_List();
  }

  override fit(): void {
    this.spine.setScale(Math.min(LARGEST, (this.spine.y - NAME) / HEIGHT));
  }

  get selected(): HeroDetail | undefined {
    return this.list[this.selectIdx];
  }

  /** `changed`: another hero was chosen for battle, and cheers. */
  refreshUI(changed = false): void {
    this.list = [...fm.heroCtrl.heroMap.values()].sort(
      (a, b) => b.Star - a.Star || qualityOf(b) - qualityOf(a) || b.Level - a.Level || shardsOf(b) - shardsOf(a) || a.ConfId - b.ConfId,
    );
    const search = this.selectIdx < 0;
    if (search)
      this.selectIdx = Math.max(
        0,
        this.list.findIndex(({ ConfId }) => ConfId === this.focusHero),
      );
    const isFirst = fillRows(this.list_hero, this.list.length);
    if (isFirst) playEntrance(this.list_hero, fade());
    if (search) this.#bringUp(!isFirst);
    this.ctrl_left.selectedIndex = this.selectIdx > 0 ? 1 : 0;
    this.ctrl_right.selectedIndex = this.selectIdx < this.list.length - 1 ? 1 : 0;
    const owned = this.list.filter(({ Star }) => Star > -1);
    UI.setVar1(
      this.lbl_attackAll,
      owned.reduce((sum, { Atk }) => sum + Atk, 0),
    );
    UI.setVar1(
      this.lbl_hpAll,
      owned.reduce((sum, { Hp }) => sum + Hp, 0),
    );
    const hero = this.selected;
    if (hero) this.#describe(hero);
    if (changed) this.spine.playSelect();
  }

  #describe(hero: HeroDetail): void {
    const { ConfId, Star, StarConsume, HeroSkill } = hero;
    const row = Cfg.get('HeroBase', ConfId);
    if (!row) return;
    this.tray.visible = true;
    this.spine.setUIData({ key: row.Spine });
    const quality = Cfg.get('Item', ConfId)?.Quality ?? row.Quality;
    this.ctrl_quality.selectedIndex = quality;
    const { bg, bg_left, bg_right, bg_far_left, bg_far_right } = this;
    for (const ground of [bg, bg_left, bg_right, bg_far_left, bg_far_right]) ground.url = RemoteUtil.getQualityBG(quality);
    LabelUtil.setQuality(this.lbl_quality, row.Quality);
    UI.setVar1(this.lbl_name, row.Name);
    UI.setVar1(this.lbl_hp, hero.Hp);
    UI.setVar1(this.lbl_attack, hero.Atk);
    this.comp_star.setUIData({ star: Star, of: ConfId });
    this.red.visible = R_HeroUpgradeRed.hasRed(hero);
    const locked = Star < 0;
    this.ctrl_state.selectedIndex = locked ? State.Locked : ConfId === fm.heroCtrl.useHeroId ? State.Used : State.Owned;
    if (locked) this.isEnough = shardsOf(hero) >= (StarConsume[0]?.ItemCount ?? 0);

    const skill = Cfg.get('HeroSkill', HeroSkill?.Id ?? ConfId);
    UI.setVar1(this.lbl_skill_name, skill?.Name ?? '');
    UI.setVar1(this.lbl_skill_desc, skill?.Desc[Math.max(0, Star)] ?? '');
    this.img_skill.url = RemoteUtil.getHeroSkillIcon(ConfId);

    const core = hero.HeroCore ? Cfg.get('HeroCore', hero.HeroCore) : undefined;
    this.ctrl_core.selectedIndex = core ? 1 : 0;
    const use = fm.coreCtrl.HeroCloseList.includes(ConfId) ? 0 : 1;
    if (core) this.heroCore.setUIData({ cfg: core, id: ConfId, lock: !locked, use, click: 1 });
  }

  render_list_hero(index: number, card: UIHeroListItem): void {
    const hero = this.list[index];
    if (hero) card.setUIData({ hero, selected: index === this.selectIdx });
  }

  /** Sorts the list again and keeps the hero selected. */
  onHeroUp(): void {
    this.focusHero = this.selected?.ConfId ?? this.focusHero;
    this.selectIdx = -1;
    this.refreshUI();
  }

  #select(index: number): void {
    if (index !== this.selectIdx) AnimUtil.turnIn(this.spine, Math.sign(index - this.selectIdx));
    this.selectIdx = index;
    this.refreshUI();
    this.#bringUp(true);
  }

  /** Scrolls so that the selected card is the second one and its neighbours are in view. */
  #bringUp(animated: boolean): void {
    this.list_hero.scrollToItem(Math.max(0, this.selectIdx - 1), animated, true);
  }

  click_list_hero(card: UIHeroListItem): void {
    this.#select(this.list_hero.getItemIndex(card));
  }

  tap_btn_left(): void {
    if (this.selectIdx > 0) this.#select(this.selectIdx - 1);
  }

  tap_btn_right(): void {
    if (this.selectIdx < this.list.length - 1) this.#select(this.selectIdx + 1);
  }

  tap_btn_wear(): void {
    if (this.selected && this.ctrl_state.selectedIndex === State.Owned) fm.heroCtrl.CS_Hero_Select(this.selected.ConfId);
  }

  tap_btn_upgrade(): void {
    const hero = this.selected;
    if (!hero) return;
    const [price] = hero.StarConsume;
    if (hero.Star >= 0) show('UI_HeroInfoDlg', { hero });
    else if (this.isEnough) fm.heroCtrl.CS_Hero_StarUp(hero.ConfId);
    else if (price) show('UI_HeroGetHintDlg', { itemId: price.ItemId, cnt: price.ItemCount });
  }

  tap_btn_info(): void {
    const cfg = this.selected && Cfg.get('HeroBase', this.selected.ConfId);
    if (cfg) show('UI_HeroDetailDlg', { cfg, global: this.spine.localToGlobal() });
  }

  tap_btn_spine(): void {
    this.spine.playRandAnim();
  }
}
