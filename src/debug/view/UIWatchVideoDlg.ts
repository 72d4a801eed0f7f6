import { UI_WatchVideoDlg } from '../../auto/Test/UI_WatchVideoDlg';
import { bindUI, LayerType } from '../../framework';

/** Replaces a rewarded video where the platform has none. The tester chooses how it ends. */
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

  /** A tap beside the dialog does not close it. */
  tap_btn_mask(): void {}

  #answer(code: number): void {
    this.uiData.callback(code);
    this.close();
  }
}
