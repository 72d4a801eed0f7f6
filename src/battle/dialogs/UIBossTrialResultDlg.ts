import { UI_BossTrialResultDlg } from '../../auto/GameDlgs/UI_BossTrialResultDlg';
import { bindUI, LayerType } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';

declare module '../../framework' {
  interface Screens {
    UI_BossTrialResultDlg: UIBossTrialResultDlg;
  }
}

/** The end of a boss trial. */
@bindUI()
export class UIBossTrialResultDlg extends UI_BossTrialResultDlg {
  declare uiData: {
    /** Seconds. */
    time: number;
    /** 1 won, 2 lost. */
    result: number;
  };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.ani_win.play();
  }

  override dataChanged(): void {
    const { time, result } = this.uiData;
    this.main.setUIData({ time, result });
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The battle is over: there is nothing behind it to go back to. */
  tap_btn_mask(): void {}
}
