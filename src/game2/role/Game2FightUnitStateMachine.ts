import { FSM_Machine } from '../../modules/shared/FSM_Machine';
import type { FrameCmd } from '../control/FrameCmd';
import type { Game2Entity } from './Game2Entity';
import { Game2FightUnitAttackState } from './Game2FightUnitAttackState';
import { Game2FightUnitIdleState } from './Game2FightUnitIdleState';
import { Game2FightUnitMoveState } from './Game2FightUnitMoveState';
import { Game2FightUnitSkillState } from './Game2FightUnitSkillState';
import type { Game2FightUnitState } from './Game2FightUnitState';
import { Game2FightUnitTrapedState } from './Game2FightUnitTrapedState';

const states = [
  Game2FightUnitAttackState,
  Game2FightUnitIdleState,
  Game2FightUnitMoveState,
  Game2FightUnitSkillState,
  Game2FightUnitTrapedState,
];

export class Game2FightUnitStateMachine extends FSM_Machine<Game2Entity> {
  constructor(role: Game2Entity) {
    super(role);
    for (const state of states) this.mapStates(state);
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
