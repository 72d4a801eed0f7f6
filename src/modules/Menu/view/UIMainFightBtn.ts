import { UI_MainFightBtn } from '../../../auto/Menu/UI_MainFightBtn';
import { bindUI } from '../../../framework';

/** A tab of the main menu. The selected one floats. */
@bindUI()
export class UIMainFightBtn extends UI_MainFightBtn {
  #chosen: boolean | undefined;

  override onCreate(): void {
    this.refresh();
  }

  /** Odd pages of the button's controller mean that the tab is selected. */
  change_button(): void {
    this.refresh();
  }

  refresh(): void {
    const chosen = (this.gCl('button')?.selectedIndex ?? 0) % 2 === 1;
    if (chosen === this.#chosen) return;
    this.#chosen = chosen;
    if (chosen) this.floatAnim.play(null, -1);
    else {
      this.floatAnim.stop();
      this.stayAnim.play();
    }
  }
}
