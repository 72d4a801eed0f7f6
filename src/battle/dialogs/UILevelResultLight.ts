import { UI_LevelResultLight } from '../../auto/GameDlgs/UI_LevelResultLight';
import { bindUI } from '../../framework';

/** The light behind a result. */
@bindUI()
export class UILevelResultLight extends UI_LevelResultLight {
  declare uiData: { isWin: boolean };

  override dataChanged(): void {
    const { isWin } = this.uiData;
    this.ctrl_win.selectedIndex = isWin ? 1 : 0;
    if (isWin) this.ani_win.play(null, -1);
    else this.ani_lose.play();
  }
}
