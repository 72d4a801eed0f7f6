import { UI_RunnerTip } from '../../../auto/Tran/UI_RunnerTip';
import { random } from '../../../engine';
import { bindUI } from '../../../framework';

/** Shown while the clouds are closed, with a new tip each time. */
@bindUI()
export class UIRunnerTip extends UI_RunnerTip {
  override onCreate(): void {
    this.ctrl_tip.selectedIndex = Math.floor(random() * this.ctrl_tip.pageCount);
  }
}
