import { Cfg, type Extensible, fm, LayerType, show, type View } from '../../framework';
import { GameStart } from '../../modules/shared/GameStart';
import { E_ReturnUIType, E_UICtrl } from '../../modules/shared/UICtrl';
import type { Controller, Transition } from '../../uikit';

/** Turns a component into a result dialog. */
export function asResult<Base extends Extensible<View>>(Base: Base) {
  return class extends Base {
    override trayName = LayerType.dlg;
    override isSudden = true;

    tap_btn_cancel(): void {
      GameStart.FightEnd();
    }

    /** The dialog stays open, since the battle behind it is over. */
    tap_btn_mask(): void {}
  };
}

interface Ending extends View {
  main: { setUIData(data: unknown): void };
  ani_win: Transition;
  ani_lose: Transition;
}

/** Result dialog of a battle that is won or lost. Its contents lead to ways to become stronger. */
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

/** The player's hero for a `SpineComp`. */
export const heroAfter = (isWin: boolean) => ({
  key: Cfg.get('HeroBase', fm.heroCtrl.useHeroId)?.Spine,
  anim: isWin ? 'idle_cheering' : 'dizzy',
});

export interface Verdict extends View {
  ctrl_win: Controller;
  light: { setUIData(data: { isWin: boolean }): void };
  spine: { setUIData(data: ReturnType<typeof heroAfter>): void };
  ani_win: Transition;
  ani_lose: Transition;
}

/** Turns a component into the contents of an ending: victory or defeat, with a button that leads to ways to become stronger. */
export function asVerdict<Base extends Extensible<Verdict>>(Base: Base) {
  return class extends Base {
    declare uiData: { isWin: boolean };

    override dataChanged(): void {
      const { isWin } = this.uiData;
      this.light.setUIData({ isWin });
      this.ctrl_win.selectedIndex = isWin ? 1 : 0;
      (isWin ? this.ani_win : this.ani_lose).play();
      this.spine.setUIData(heroAfter(isWin));
    }

    /** Leaves the battle, and opens the ways to become stronger over the home page. */
    tap_btn_jump(): void {
      // The page of the challenge would cover them.
      fm.uiCtrl.returnUI = E_ReturnUIType.None;
      GameStart.FightEnd();
      fm.uiCtrl.emit(E_UICtrl.CloseLevelResultDlg);
      show('UI_PowerGetWayDlg');
    }
  };
}
