import type { FrameCmd } from '../control/FrameCmd';
import { E_Game2EntityState } from '../control/Game2Const';
import { Game2FightUnitState } from './Game2FightUnitState';

export class Game2FightUnitIdleState extends Game2FightUnitState {
  static override readonly STATE_NAME = E_Game2EntityState.Idle;

  override execMoveCmd(cmd: FrameCmd): void {
    super.execMoveCmd(cmd);
    this.machine.setState(E_Game2EntityState.Move);
  }
}
