import { UI_DragonResultDlg } from '../../auto/GameDlgs/UI_DragonResultDlg';
import type { ItemBase } from '../../auto/messages';
import { bindUI } from '../../framework';
import { asResult } from './resultBase';

declare module '../../framework' {
  interface Screens {
    UI_DragonResultDlg: UIDragonResultDlg;
  }
}

/** Result of a fight with the dragon. */
@bindUI()
export class UIDragonResultDlg extends asResult(UI_DragonResultDlg) {
  declare uiData: {
    isWin: boolean;
    rewards: readonly ItemBase[];
    /** Defeated share, per ten thousand; −1: nothing counted. */
    percent: number;
  };

  override dataChanged(): void {
    this.main.setUIData(this.uiData);
  }
}
