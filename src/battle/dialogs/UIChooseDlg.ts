import { UI_ChooseDlg } from '../../auto/GameDlgs/UI_ChooseDlg';
import { bindUI, LayerType } from '../../framework';

declare module '../../framework' {
  interface Screens {
    UI_ChooseDlg: UIChooseDlg;
  }
}

/** Three cards, one of which the hero learns. */
@bindUI()
export class UIChooseDlg extends UI_ChooseDlg {
  declare uiData: {
    /** Cards whatever the level of their cores. */
    isAL?: boolean;
    /** Cards of this core only. */
    baseCoreId?: number;
    /** 0 level, 1 boss, 2 event. */
    type?: number;
    /** How many offers there were. */
    openCount: number;
    /** No cards of this core. */
    disSkillId?: number;
    callFunc: () => void;
  };
  override trayName = LayerType.dlg;
}
