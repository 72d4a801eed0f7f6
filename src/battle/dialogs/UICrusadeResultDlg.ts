import { UI_CrusadeResultDlg } from '../../auto/GameDlgs/UI_CrusadeResultDlg';
import { bindUI } from '../../framework';
import { asEnding } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_CrusadeResultDlg: UICrusadeResultDlg;
  }
}

/** Result of a fight with the guild boss. */
@bindUI()
export class UICrusadeResultDlg extends asEnding(UI_CrusadeResultDlg) {
  declare uiData: {
    isWin: boolean;
    /** Phase of the boss that was reached. */
    round: number;
    /** All damage dealt, at least 1. */
    harm: number;
  };
}
