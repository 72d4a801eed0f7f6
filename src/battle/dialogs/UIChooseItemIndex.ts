import { UI_ChooseItemIndex } from '../../auto/GameDlgs/UI_ChooseItemIndex';
import { bindUI } from '../../framework';

/** One of the cards that a big skill needs. */
@bindUI()
export class UIChooseItemIndex extends UI_ChooseItemIndex {
  /** `isAni`: the card at hand would fill it. */
  declare uiData: { select: 0 | 1; isAni: boolean };

  override dataChanged(): void {
    const { select, isAni } = this.uiData;
    this.ctrl_special.selectedIndex = isAni ? 1 : select;
    if (isAni) this.ani_flash.play(null, -1);
    else this.ani_flash.stop();
  }
}
