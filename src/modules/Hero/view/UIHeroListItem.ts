import { UI_HeroListItem } from '../../../auto/Hero/UI_HeroListItem';
import type { HeroDetail } from '../../../auto/messages';
import { bindUI, fm, UI } from '../../../framework';
import { RemoteUtil } from '../../shared/RemoteUtil';
import { R_HeroUpgradeRed } from '../heroReds';

/** A hero's card with the level, or with the shards that unlock the hero. */
@bindUI()
export class UIHeroListItem extends UI_HeroListItem {
  declare uiData: { hero: HeroDetail; selected: boolean };

  override dataChanged(): void {
    const { hero, selected } = this.uiData;
    this.img_hero.url = RemoteUtil.getHeroIcon(hero.ConfId);
    this.ctrl_select.selectedIndex = selected ? 1 : 0;
    this.ctrl_unlock.selectedIndex = hero.Star >= 0 ? 1 : 0;
    this.ctrl_use.selectedIndex = hero.ConfId === fm.heroCtrl.useHeroId ? 1 : 0;
    UI.setVar1(this.lbl_lv, hero.Level);
    const [price] = hero.StarConsume;
    if (price) {
      const owned = fm.itemCtrl.getItemNum(price.ItemId);
      this.item_icon.setUIData({ itemId: price.ItemId, noInfo: true });
      UI.setVars(this.lbl_need, { v: owned, v1: price.ItemCount });
      this.ctrl_better.selectedIndex = owned >= price.ItemCount ? 1 : 0;
    }
    this.red.visible = R_HeroUpgradeRed.hasRed(hero);
  }
}
