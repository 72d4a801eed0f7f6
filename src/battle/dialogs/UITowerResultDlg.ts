import { UI_TowerResultDlg } from '../../auto/GameDlgs/UI_TowerResultDlg';
import { bindUI, fm, LayerType } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_UICtrl } from '../../modules/shared/UICtrl';

declare module '../../framework' {
  interface Screens {
    UI_TowerResultDlg: UITowerResultDlg;
  }
}

/** The end of a floor of the pet challenge. */
@bindUI()
export class UITowerResultDlg extends UI_TowerResultDlg {
  declare uiData: { isWin: boolean };
  override trayName = LayerType.dlg;

  override onCreate(): void {
    this.PopUp();
    this.onEmitter(fm.uiCtrl, E_UICtrl.CloseLevelResultDlg, this.close);
  }

  override dataChanged(): void {
    const { isWin } = this.uiData;
    this.main.setUIData({ isWin });
    (isWin ? this.ani_win : this.ani_lose).play();
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The battle is over: there is nothing behind it to go back to. */
  tap_btn_mask(): void {}
}
