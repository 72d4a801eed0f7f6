import { UI_HeroInfoListItem } from '../../../auto/Hero/UI_HeroInfoListItem';
import type { HeroEntry } from '../../../auto/messages';
import { bindUI, Cfg, UI } from '../../../framework';

/** A bonus that a hero's level unlocks, for this hero or for all heroes. */
@bindUI()
export class UIHeroInfoListItem extends UI_HeroInfoListItem {
  declare uiData: { heroEntry: HeroEntry; level: number };

  override dataChanged(): void {
    const row = Cfg.get('HeroEntry', this.uiData.heroEntry.Id);
    if (!row) return;
    UI.setVar1(this.lbl_desc, row.Desc);
    UI.setVar1(this.lbl_lv, row.UnlockLevel);
    this.ctrl_unlock.selectedIndex = row.UnlockLevel <= this.uiData.level ? 1 : 0;
    this.ctrl_all.selectedIndex = row.Target - 1;
  }
}
