import { E_GlobalConfigKey } from '../../../../content/vocabulary';
import { UI_HeroInfoDlg } from '../../../auto/Hero/UI_HeroInfoDlg';
import type { HeroDetail, HeroEntry } from '../../../auto/messages';
import { bindUI, Cfg, fm, LayerType, Str, show, UI } from '../../../framework';
import type { KitText } from '../../../uikit';
import type { UIHeroSpineComp } from '../../Common/view/UIHeroSpineComp';
import { E_ItemCtrl } from '../../Item/E_Item';
import { ItemUtil } from '../../Item/ItemUtil';
import type { E_TipsEffect } from '../../System/E_System';
import { LabelUtil } from '../../shared/LabelUtil';
import { RollingNumber } from '../../shared/RollingNumber';
import { setting } from '../../shared/settings';
import { E_HeroCtrl } from '../E_Hero';
import { R_HeroUpgradeRed } from '../heroReds';
import type { UIHeroInfoListItem } from './UIHeroInfoListItem';
import type { UIHeroInfoListItem2 } from './UIHeroInfoListItem2';

declare module '../../../framework' {
  interface Screens {
    UI_HeroInfoDlg: UIHeroInfoDlg;
  }
}

enum Page {
  Star,
  Level,
}

/** Upgrades an owned hero: levels on one page, stars on the other. */
@bindUI()
export class UIHeroInfoDlg extends UI_HeroInfoDlg {
  declare uiData: { hero: HeroDetail };
  declare spine: UIHeroSpineComp;
  override trayName = LayerType.dlg;
  heroId = 0;
  myStar = 0;
  listAttr: HeroEntry[] = [];
  listStarDesc: string[] = [];
  #atk!: RollingNumber;
  #hp!: RollingNumber;

  override onCreate(): void {
    this.PopUp();
    this.#atk = new RollingNumber((value) => UI.setVar1(this.lbl_atk, value));
    this.#hp = new RollingNumber((value) => UI.setVar1(this.lbl_hp, value));
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroInfo, () => this.refreshUI());
    this.onEmitter(fm.heroCtrl, E_HeroCtrl.HeroUp, this.onHeroUp);
    this.onEmitter(fm.itemCtrl, E_ItemCtrl.BagRefresh, this.refreshUI);
    this.ctrl_page.selectedIndex = Page.Level;
  }

  override dataChanged(): void {
    const { ConfId, Atk, Hp } = this.uiData.hero;
    this.heroId = ConfId;
    this.#atk.value = Atk;
    this.#hp.value = Hp;
    // Shows the known values at once. The gains of the next upgrade follow with the answer.
    this.refreshUI();
    fm.heroCtrl.CS_Hero_Detail(this.heroId);
  }

  refreshUI(): void {
    const hero = fm.heroCtrl.getHeroInfo(this.heroId);
    const row = Cfg.get('HeroBase', this.heroId);
    if (!hero || !row) return;
    this.spine.setUIData({ key: row.Spine, scale: 0.6 });
    this.ctrl_quality.selectedIndex = row.Quality;
    LabelUtil.setQuality(this.lbl_quality, row.Quality);
    UI.setVar1(this.lbl_name, row.Name);
    this.#hp.roll(hero.Hp);
    this.#atk.roll(hero.Atk);
    UI.setVar1(this.lbl_level, hero.Level);
    this.comp_star.setUIData({ star: hero.Star, of: hero.ConfId });
    this.myStar = hero.Star;
    this.listAttr = hero.HeroEntry;
    this.list_attr.numItems = this.listAttr.length;
    this.cost_item.setUIData({ needs: hero.LevelConsume });
    this.cost_star.setUIData({ needs: hero.StarConsume });
    this.ctrl_level_max.selectedIndex = hero.Level >= setting(E_GlobalConfigKey.HeroMaxLevel) ? 1 : 0;
    this.ctrl_star_max.selectedIndex = hero.Star >= setting(E_GlobalConfigKey.HeroMaxStar) ? 1 : 0;
    this.#showStars(hero);
    this.#showGains(hero);
    this.red_starup_1.visible = R_HeroUpgradeRed.canStarUp(hero);
    // Levels have no red dot, because the player can nearly always pay them.
    this.red_upgrad_1.visible = false;
  }

  #showStars({ HeroSkill }: HeroDetail): void {
    const skill = Cfg.get('HeroSkill', HeroSkill?.Id ?? this.heroId);
    this.listStarDesc = (skill?.Value ?? []).map((value) => Str.formatStr(skill?.DescTmp ?? '', value));
    this.list_star.numItems = HeroSkill?.SkillEntry[0]?.SkillList.length ?? 0;
  }

  #showGains(hero: HeroDetail): void {
    const { LevelNext, StarNext } = fm.heroCtrl.heroUpgradeMap.get(this.heroId) ?? {};
    const gain = (label: KitText, now: number, next = 0): void => {
      UI.setVar1(label, next - now);
      label.visible = next > now;
    };
    gain(this.lbl_atk_add1, hero.Atk, LevelNext?.Atk);
    gain(this.lbl_atk_add2, hero.Atk, StarNext?.Atk);
    gain(this.lbl_hp_add1, hero.Hp, LevelNext?.Hp);
    gain(this.lbl_hp_add2, hero.Hp, StarNext?.Hp);
  }

  render_list_attr(index: number, row: UIHeroInfoListItem): void {
    const heroEntry = this.listAttr[index];
    if (heroEntry) row.setUIData({ heroEntry, level: fm.heroCtrl.getHeroInfo(this.heroId)?.Level ?? 0 });
  }

  render_list_star(index: number, row: UIHeroInfoListItem2): void {
    row.setUIData({ str: this.listStarDesc[index] ?? '', star: index, unlock: this.myStar >= index });
  }

  tap_btn_upgrade(): void {
    const hero = fm.heroCtrl.getHeroInfo(this.heroId);
    if (hero) ItemUtil.checkItemListEnough(hero.LevelConsume, () => fm.heroCtrl.CS_Hero_Upgrade(this.heroId));
  }

  tap_btn_up_star(): void {
    const hero = fm.heroCtrl.getHeroInfo(this.heroId);
    if (hero) ItemUtil.checkItemListEnough(hero.StarConsume, () => fm.heroCtrl.CS_Hero_StarUp(this.heroId));
  }

  onHeroUp(type: E_TipsEffect): void {
    const { x, y } = this.spine.localToGlobal();
    show('UI_TipsEffect', { type, global: { x, y: y - 80 } });
    this.spine.playUp();
    this.refreshUI();
    this.ignoreTaps([this.btn_up_star]);
  }
}
