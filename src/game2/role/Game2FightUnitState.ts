import { FSM_State } from '../../modules/shared/FSM_State';
import { FrameCmd } from '../control/FrameCmd';
import { E_Game2EntityState, E_InputCmdType } from '../control/Game2Const';
import { FrameCmdFactory } from './FrameCmdFactory';
import type { Game2Entity } from './Game2Entity';

/** Base class of all states of a role. */
export class Game2FightUnitState extends FSM_State<Game2Entity> {
  get role(): Game2Entity {
    return this.machine.context;
  }

  get name(): E_Game2EntityState {
    return (this.constructor as typeof Game2FightUnitState).STATE_NAME as E_Game2EntityState;
  }

  decide(): FrameCmd {
    const { role, name } = this;
    return FrameCmdFactory[role.entityType][name]?.(role) ?? new FrameCmd(role._uid);
  }

  applyCmd(cmd?: FrameCmd): void {
    if (!cmd?.type) {
      this.execNoneCmd();
      return;
    }
    if (cmd.type & E_InputCmdType.Move) this.execMoveCmd(cmd);
    if (cmd.type & E_InputCmdType.Mon_Attack) this.execMonsAtkCmd();
    if (cmd.type & E_InputCmdType.Hero_Skill) this.execHeroSkillCmd(cmd);
  }

  execNoneCmd(): void {}

  execMoveCmd({ speedFoward }: FrameCmd): void {
    this.role.move(...speedFoward);
  }

  execMonsAtkCmd(): void {
    this.machine.setState(E_Game2EntityState.Attack);
  }

  execHeroSkillCmd({ skillEntitys }: FrameCmd): void {
    for (const skill of skillEntitys) this.role.battle.addSkillEntity(skill);
  }
}
