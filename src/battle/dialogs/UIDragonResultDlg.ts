import { UI_DragonResultDlg } from '../../auto/GameDlgs/UI_DragonResultDlg';
import type { ItemBase } from '../../auto/messages';
import { bindUI } from '../../framework';
import { asResult } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_DragonResultDlg: UIDragonResultDlg;
  }
}

/** The end of a fight with the dragon. */
@bindUI()
export class UIDragonResultDlg extends asResult(UI_DragonResultDlg) {
  declare uiData: {
    isWin: boolean;
    rewards: readonly ItemBase[];
    /** In 1/10000; −1: nothing counted. */
    percent: number;
  };

  override dataChanged(): void {
    this.main.setUIData(this.uiData);
  }
}
