import { UI_MsgView } from '../../../auto/Msg/UI_MsgView';
import { bindUI, fm, LayerType, log } from '../../../framework';
import { E_UICtrl } from '../../shared/UICtrl';

declare module '../../../framework' {
  interface Screens {
    UI_MsgView: UIMsgView;
  }
}

/** After so many taps on the loading mask, the log shows what is loading. */
const IMPATIENCE = 20;

/** Short messages and the loading mask, over all screens. */
@bindUI()
export class UIMsgView extends UI_MsgView {
  override trayName = LayerType.msg;
  comboCnt = 0;

  override onCreate(): void {
    const { uiCtrl } = fm;
    const show = (level: number): void => {
      this.ctrl_loading.selectedIndex = level > 0 ? 1 : 0;
    };
    this.onEmitter(uiCtrl, E_UICtrl.ShowLoading, show);
    show(uiCtrl.loadingLevel);
  }

  tap_btn_mask(): void {
    this.comboCnt += 1;
    if (this.comboCnt < IMPATIENCE) return;
    this.comboCnt = 0;
    for (const [key, count] of fm.uiCtrl.loadingMap) log('loading', key, count);
  }
}
