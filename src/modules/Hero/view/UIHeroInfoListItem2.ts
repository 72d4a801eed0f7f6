import { UI_HeroInfoListItem2 } from '../../../auto/Hero/UI_HeroInfoListItem2';
import { bindUI, UI } from '../../../framework';

/** Description of the hero's skill at a number of stars. */
@bindUI()
export class UIHeroInfoListItem2 extends UI_HeroInfoListItem2 {
  declare uiData: { str: string; star: number; unlock: boolean };

  override dataChanged(): void {
    const { str, star, unlock } = this.uiData;
    UI.setVar1(this.lbl_desc, str);
    this.starList.setUIData({ star });
    this.ctrl_unlock.selectedIndex = unlock ? 1 : 0;
  }
}
