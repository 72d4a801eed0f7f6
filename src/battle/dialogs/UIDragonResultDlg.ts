import { UI_DragonResultDlg } from '../../auto/GameDlgs/UI_DragonResultDlg';
import type { ItemBase } from '../../auto/messages';
import { bindUI, LayerType } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';

declare module '../../framework' {
  interface Screens {
    UI_DragonResultDlg: UIDragonResultDlg;
  }
}

/** The end of a fight with the dragon. */
@bindUI()
export class UIDragonResultDlg extends UI_DragonResultDlg {
  declare uiData: {
    isWin: boolean;
    rewards: readonly ItemBase[];
    /** In 1/10000; −1: nothing counted. */
    percent: number;
  };
  override trayName = LayerType.dlg;

  override dataChanged(): void {
    this.main.setUIData(this.uiData);
  }

  tap_btn_cancel(): void {
    GameStart.FightEnd();
  }

  /** The battle is over: there is nothing behind it to go back to. */
  tap_btn_mask(): void {}
}
