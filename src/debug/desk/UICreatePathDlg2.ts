import { UI_CreatePathDlg2 } from '../../auto/Test/UI_CreatePathDlg2';
import { bearing, random } from '../../engine';
import { bindUI, LayerType } from '../../framework';
import { MathUtil } from '../../modules/shared/MathUtil';

declare module '../../framework' {
  interface Screens {
    UI_CreatePathDlg2: UICreatePathDlg2;
  }
}

const SPEED = 200;
/** Degrees in a second. */
const TURN = 300;
/** Direction of the sword's picture, in degrees. */
const DOWN = 90;

/** A sword that flies to a target and turns with limited speed. */
@bindUI()
export class UICreatePathDlg2 extends UI_CreatePathDlg2 {
  override trayName = LayerType.dlg;
  #heading = 45;

  override onCreate(): void {
    this.sword.setPosition(300, 300);
    this.tap_btn_clear();
    this.schedule((dt) => this.#fly(dt));
  }

  /** Moves the target to a random place. */
  tap_btn_clear(): void {
    this.tp.setPosition(700 * random(), 1300 * random());
  }

  #fly(dt: number): void {
    const { sword, tp } = this;
    const wanted = bearing(tp.x - sword.x, tp.y - sword.y);
    const way = ((((wanted - this.#heading) % 360) + 540) % 360) - 180;
    this.#heading += Math.sign(way) * Math.min(TURN * dt, Math.abs(way));
    const { x, y } = MathUtil.getOtherPos(sword, this.#heading, SPEED * dt);
    sword.setPosition(x, y);
    sword.rotation = this.#heading - DOWN;
  }
}
