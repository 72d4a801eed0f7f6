import { UI_BossTrialResultDlg } from '../../auto/GameDlgs/UI_BossTrialResultDlg';
import { bindUI } from '../../framework';
import { asResult } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_BossTrialResultDlg: UIBossTrialResultDlg;
  }
}

/** Result of a boss trial. */
@bindUI()
export class UIBossTrialResultDlg extends asResult(UI_BossTrialResultDlg) {
  declare uiData: {
    /** Seconds. */
    time: number;
    /** 1 won, 2 lost. */
    result: number;
  };

  override onCreate(): void {
    this.PopUp();
    this.ani_win.play();
  }

  override dataChanged(): void {
    this.main.setUIData(this.uiData);
  }
}
