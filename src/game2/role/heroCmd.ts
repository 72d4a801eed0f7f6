import { FrameCmd } from '../control/FrameCmd';
import { E_InputCmdType } from '../control/Game2Const';
import type { Game2Entity } from './Game2Entity';

/** The hero's command: moves by the joystick, and releases all skills that are ready. */
export function heroCmd(hero: Game2Entity): FrameCmd {
  const cmd = new FrameCmd(hero._uid);
  const { moving, mx, my } = hero.battle;
  // The joystick has no direction while the finger is back where it came down.
  if (moving && (mx || my)) {
    cmd.type |= E_InputCmdType.Move;
    cmd.speedFoward = [mx, my];
  }
  cmd.skillEntitys = hero.tryToReleaseSkills();
  if (cmd.skillEntitys.length) cmd.type |= E_InputCmdType.Hero_Skill;
  return cmd;
}
