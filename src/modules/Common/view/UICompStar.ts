import { UI_CompStar } from '../../../auto/Common/UI_CompStar';
import { bindUI } from '../../../framework';

/** One star, lit or dark. */
@bindUI()
export class UICompStar extends UI_CompStar {
  declare uiData: { unlock: boolean };

  override dataChanged(): void {
    this.ctrl_unlock.selectedIndex = this.uiData.unlock ? 1 : 0;
  }
}
