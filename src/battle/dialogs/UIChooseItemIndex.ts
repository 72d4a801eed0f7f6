import { UI_ChooseItemIndex } from '../../auto/GameDlgs/UI_ChooseItemIndex';
import { bindUI } from '../../framework';

/** Mark for one of the cards that a big skill needs. */
@bindUI()
export class UIChooseItemIndex extends UI_ChooseItemIndex {
  /** `isAni`: learning the offered card would fill this mark. */
  declare uiData: { select: 0 | 1; isAni: boolean };

  override dataChanged(): void {
    const { select, isAni } = this.uiData;
    this.ctrl_special.selectedIndex = isAni ? 1 : select;
    if (isAni) this.ani_flash.play(null, -1);
    else this.ani_flash.stop();
  }
}
