import type { InputListener } from '../../framework';
import type { Game2Ctrl } from '../control/Game2Ctrl';
import type { UIGame2 } from './UIGame2';

/** Greatest distance of the knob from the middle. */
const REACH = 103;

/** The joystick that steers the hero. It appears where a finger touches the field. */
export class Joystick implements InputListener {
  constructor(
    private readonly view: UIGame2,
    private readonly battle: Game2Ctrl,
  ) {}

  onTouchStart(x: number, y: number): void {
    const { ctrl_input, joy, joy2, txt_hint } = this.view;
    txt_hint.visible = false;
    ctrl_input.selectedIndex = 1;
    joy2.setPosition(x, y);
    joy.setPosition(x, y);
  }

  onPan(x: number, y: number, _delta: unknown, start: { x: number; y: number }): void {
    const { ctrl_input, joy, joy2 } = this.view;
    // The end of a second touch may have hidden the joystick.
    ctrl_input.selectedIndex = 1;
    const way = Math.hypot(x - start.x, y - start.y);
    const share = Math.min(1, REACH / way || 0);
    this.battle.mx = (x - start.x) * share;
    this.battle.my = (y - start.y) * share;
    this.battle.moving = true;
    joy2.setPosition(start.x, start.y);
    joy.setPosition(start.x + this.battle.mx, start.y + this.battle.my);
  }

  onTouchEnd(): void {
    this.view.ctrl_input.selectedIndex = 0;
    this.battle.moving = false;
  }
}
