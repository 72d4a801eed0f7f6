import { UI_PauseDlg } from '../../auto/GameDlgs/UI_PauseDlg';
import { bindUI, LayerType } from '../../framework';
import type { HarmEntry } from '../contracts';

declare module '../../framework' {
  interface Screens {
    UI_PauseDlg: UIPauseDlg;
  }
}

/** What the skills have done, switches, and the way out. */
@bindUI()
export class UIPauseDlg extends UI_PauseDlg {
  declare uiData: {
    /** By core. */
    harmType: Map<number, HarmEntry>;
    harmTypeTeammales?: Map<number, HarmEntry>;
  };
  override trayName = LayerType.dlg;
}
