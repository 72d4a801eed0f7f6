import { UI_toggleBtn } from '../../auto/GameDlgs/UI_toggleBtn';
import { bindUI } from '../../framework';

/** A setting that is on or off. */
@bindUI()
export class UItoggleBtn extends UI_toggleBtn {
  declare uiData: { state: 0 | 1 };

  override dataChanged(): void {
    this.ctrl_state.selectedIndex = this.uiData.state;
  }
}
