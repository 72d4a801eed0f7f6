import { type Extensible, fm, LayerType, show, type View } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_UICtrl } from '../../modules/shared/UICtrl';
import type { Transition } from '../../uikit';

/** Makes a component the dialog at the end of a battle. */
export function asResult<Base extends Extensible<View>>(Base: Base) {
  return class extends Base {
    override trayName = LayerType.dlg;

    tap_btn_cancel(): void {
      GameStart.FightEnd();
    }

    /** The battle is over: there is nothing behind it to go back to. */
    tap_btn_mask(): void {}
  };
}

interface Ending extends View {
  main: { setUIData(data: unknown): void };
  ani_win: Transition;
  ani_lose: Transition;
}

/** The same for a battle that is won or lost. Its contents lead to what makes stronger. */
export function asEnding<Base extends Extensible<Ending>>(Base: Base) {
  return class extends asResult(Base) {
    declare uiData: { isWin: boolean };

    override onCreate(): void {
      this.PopUp();
      this.onEmitter(fm.uiCtrl, E_UICtrl.CloseLevelResultDlg, this.close);
    }

    override dataChanged(): void {
      this.main.setUIData(this.uiData);
      (this.uiData.isWin ? this.ani_win : this.ani_lose).play();
    }
  };
}

/** From a result to the ways to become stronger, which lie over the home page. */
export function leaveForStrength(): void {
  GameStart.FightEnd();
  fm.uiCtrl.emit(E_UICtrl.CloseLevelResultDlg);
  show('UI_PowerGetWayDlg');
}
