import { E_Game2EntityState } from '../control/Game2Const';
import { Game2FightUnitState } from './Game2FightUnitState';

export class Game2FightUnitMoveState extends Game2FightUnitState {
  static override readonly STATE_NAME = E_Game2EntityState.Move;

  override execNoneCmd(): void {
    this.machine.setState(E_Game2EntityState.Idle);
  }
}
