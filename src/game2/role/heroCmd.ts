import { FrameCmd } from '../control/FrameCmd';
import { E_InputCmdType } from '../control/Game2Const';
import type { Game2Entity } from './Game2Entity';

/** Follows the joystick and releases what is ready. */
export function heroCmd(hero: Game2Entity): FrameCmd {
  const cmd = new FrameCmd(hero._uid);
  const { moving, mx, my } = hero.battle;
  // A finger that is back where it came down points nowhere.
  if (moving && (mx || my)) {
    cmd.type |= E_InputCmdType.Move;
    cmd.speedFoward = [mx, my];
  }
  cmd.skillEntitys = hero.tryToReleaseSkills();
  if (cmd.skillEntitys.length) cmd.type |= E_InputCmdType.Hero_Skill;
  return cmd;
}
