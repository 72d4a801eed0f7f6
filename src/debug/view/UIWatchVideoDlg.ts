import { UI_WatchVideoDlg } from '../../auto/Test/UI_WatchVideoDlg';
import { bindUI, LayerType } from '../../framework';

/** Stands in for a rewarded video where no platform can show one: the tester says how it ended. */
@bindUI()
export class UIWatchVideoDlg extends UI_WatchVideoDlg {
  declare uiData: { callback: (code: number) => void };

  constructor() {
    super();
    this.trayName = LayerType.system;
  }

  tap_btn_ok(): void {
    this.#answer(1);
  }

  tap_btn_fail(): void {
    this.#answer(2);
  }

  /** The question stays until it is answered. */
  tap_btn_mask(): void {}

  #answer(code: number): void {
    this.uiData.callback(code);
    this.close();
  }
}
