import { E_Game2EntityState } from '../control/Game2Const';
import { Game2FightUnitState } from './Game2FightUnitState';

/** No role enters this state yet. */
export class Game2FightUnitTrapedState extends Game2FightUnitState {
  static override readonly STATE_NAME = E_Game2EntityState.Traped;
}
