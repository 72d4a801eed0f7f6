import { UI_EndlessResultDlg } from '../../auto/GameDlgs/UI_EndlessResultDlg';
import { bindUI } from '../../framework';
import { asResult } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_EndlessResultDlg: UIEndlessResultDlg;
  }
}

/** Result of an endless run. There is no defeat. */
@bindUI()
export class UIEndlessResultDlg extends asResult(UI_EndlessResultDlg) {
  declare uiData: {
    /** Metres. */
    score: number;
  };

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.main.setUIData(this.uiData);
    this.ani_win.play();
  }
}
