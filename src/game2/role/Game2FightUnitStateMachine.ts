import { FSM_Machine } from '../../modules/shared/FSM_Machine';
import type { FrameCmd } from '../control/FrameCmd';
import type { Game2Entity } from './Game2Entity';
import { Game2FightUnitAttackState } from './Game2FightUnitAttackState';
import { Game2FightUnitIdleState } from './Game2FightUnitIdleState';
import { Game2FightUnitMoveState } from './Game2FightUnitMoveState';
import type { Game2FightUnitState } from './Game2FightUnitState';

export class Game2FightUnitStateMachine extends FSM_Machine<Game2Entity> {
  constructor(role: Game2Entity) {
    super(role);
    for (const state of [Game2FightUnitIdleState, Game2FightUnitMoveState, Game2FightUnitAttackState]) this.mapStates(state);
    this.setState(Game2FightUnitIdleState);
  }

  override get current(): Game2FightUnitState {
    return super.current as Game2FightUnitState;
  }

  decide(): FrameCmd {
    return this.current.decide();
  }

  applyCmd(cmd?: FrameCmd): void {
    this.current.applyCmd(cmd);
  }
}
