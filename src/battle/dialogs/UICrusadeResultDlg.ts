import { UI_CrusadeResultDlg } from '../../auto/GameDlgs/UI_CrusadeResultDlg';
import { bindUI, fm, LayerType } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_UICtrl } from '../../modules/shared/UICtrl';

declare module '../../framework' {
  interface Screens {
    UI_CrusadeResultDlg: UICrusadeResultDlg;
  }
}

/** The end of a fight with the boss of a guild. */
@bindUI()
export class UICrusadeResultDlg extends UI_CrusadeResultDlg {
  declare uiData: {
    isWin: boolean;
    /** The phase that was reached. */
    round: number;
    /** All damage dealt, at least 1. */
    harm: number;
  };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.uiCtrl, E_UICtrl.CloseLevelResultDlg, this.close);
  }

  override dataChanged(): void {
    const { isWin, round, harm } = this.uiData;
    this.main.setUIData({ isWin, round, harm });
    (isWin ? this.ani_win : this.ani_lose).play();
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The battle is over: there is nothing behind it to go back to. */
  tap_btn_mask(): void {}
}
