import { bearing, clamp, RADIANS, random } from '../../../engine';
import { convertPos, convertToCanvasPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Default turn in degrees per second. */
const USUAL_TURN = 500;
/** Distance from the centre of the screen at which a sword without a target ends. */
const LOST = 1500;

/** Turns towards the place where the target was when it was chosen. Without a target the sword flies on and looks for one. */
export function sword(skill: Skill, dt: number): void {
  const { flight, node, Config } = skill;
  const { targetPos } = flight;
  if (targetPos) {
    const wanted = bearing(targetPos.x - node.x, targetPos.y - node.y);
    let turn = (((wanted - flight.moveFoward) % 360) + 360) % 360;
    if (turn > 180) turn -= 360;
    const most = (Config.AtkModeParam[0] || USUAL_TURN) * dt;
    flight.moveFoward += clamp(turn, -most, most) + flight.kick;
    flight.kick = 0;
  }
  const way = flight.moveSpeed * dt;
  const direction = flight.moveFoward * RADIANS;
  node.setPosition(node.x + Math.cos(direction) * way, node.y + Math.sin(direction) * way);
  flight.face(flight.moveFoward - 90);
  if (!isBehind(skill)) return;
  seek(skill);
  if (flight.targetPos) return;
  const { x, y } = convertToCanvasPos(node);
  if (Math.hypot(x, y) > LOST) skill.RemoveSelf();
}

/** Chooses the next target. Monsters are taken in turn, without those that the sword has hit. */
export function seek(skill: Skill): void {
  const { flight, node, owner, Config, contacts } = skill;
  const { game } = owner.manager;
  const range = Config.DisappearDis > 0 ? Config.DisappearDis : Config.AtkScopeTypeValue;
  const target = game.targets.getNearSlimes(convertPos(game.layers.NodeMap, node), range, true, false, 0, contacts.done);
  flight.flySwordTarget = target;
  flight.targetPos = target && convertPos(node.parentNode, target.node);
  // A small offset, so that two swords with the same target do not cover each other.
  if (flight.targetPos) flight.targetPos.x += random();
  flight.moveSpeed = flight.Speed;
  flight.start();
}

/** True if the target is gone, or the hero has passed it. */
function isBehind({ flight, owner }: Skill): boolean {
  const target = flight.flySwordTarget;
  return !target || target.IsDie || !target.node.isValid || owner.mapPos.y > target.node.y;
}
