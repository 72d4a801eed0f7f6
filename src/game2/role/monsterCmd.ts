import { FrameCmd } from '../control/FrameCmd';
import { E_InputCmdType } from '../control/Game2Const';
import type { Game2Entity } from './Game2Entity';
import { reaches } from './reaches';

/** Distance at which a monster notices the hero. */
const SIGHT = 750;
const WALK = 100;
/** Extra speed that all monsters share: the fewer there are, the faster they are. */
const HURRY = 150;
/** Speed of monsters that the hero has left behind. */
const RUN = 400;
/** Monsters avoid others that are closer than this share of both radii together. */
const CROWD = 0.9;

/** The command of a monster: waits until the hero is near, walks to the hero past other monsters, and attacks within reach. */
export function monsterCmd(role: Game2Entity): FrameCmd {
  const cmd = new FrameCmd(role._uid);
  const { hero, roleMap, roleQuadTree } = role.battle;
  if (!hero) return cmd;
  if (reaches(role, hero)) {
    cmd.type = E_InputCmdType.Mon_Attack;
    return cmd;
  }
  let x = hero.x - role.x;
  let y = hero.y - role.y;
  const distance = Math.hypot(x, y);
  const isFar = distance > SIGHT;
  if (isFar && !role.awake) return cmd;
  role.awake = true;
  role.speed = isFar ? RUN : WALK + HURRY / (roleMap.size - 1);
  x /= distance;
  y /= distance;
  for (const other of roleQuadTree.retrieve(role)) {
    const dx = role.x - other.x;
    const dy = role.y - other.y;
    const gap = Math.hypot(dx, dy);
    const room = (role.r + other.r) * CROWD;
    if (!gap || gap >= room || other.isHero) continue;
    const push = (1 - gap / room) * 2;
    x += (dx / gap) * push;
    y += (dy / gap) * push;
  }
  // The monster is wedged in between others and waits.
  if (Math.hypot(x, y) < 0.4) return cmd;
  cmd.type = E_InputCmdType.Move;
  cmd.speedFoward = [x, y];
  return cmd;
}
