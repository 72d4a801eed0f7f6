import { UI_EndlessResultDlg } from '../../auto/GameDlgs/UI_EndlessResultDlg';
import { bindUI, LayerType } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';

declare module '../../framework' {
  interface Screens {
    UI_EndlessResultDlg: UIEndlessResultDlg;
  }
}

/** The end of an endless run. It has no losers. */
@bindUI()
export class UIEndlessResultDlg extends UI_EndlessResultDlg {
  declare uiData: {
    /** Metres. */
    score: number;
  };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
  }

  override dataChanged(): void {
    this.main.setUIData({ score: this.uiData.score });
    this.ani_win.play();
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The battle is over: there is nothing behind it to go back to. */
  tap_btn_mask(): void {}
}
