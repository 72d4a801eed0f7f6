import { bearing, type Point, random, Vec2 } from '../../../engine';
import type { Target } from '../../contracts';
import { E_AtkMode } from '../../data/enums';
import { between } from '../../manager/chance';
import { convertPos, convertToCanvasPos } from '../../manager/positions';
import { remember } from '../homing';
import type { Skill } from '../Skill';

/** Distance of the landing point above the monster's feet. */
const RAISED = 40;
/** Seconds for which a skill does damage after landing. */
const IMPACT = 0.1;

/** Falls to the landing point and stays there. */
export function fall(skill: Skill, dt: number): void {
  const { flight, node } = skill;
  const { targetPos } = flight;
  if (!targetPos) return;
  const dx = targetPos.x - node.x;
  const dy = targetPos.y - node.y;
  const left = Math.hypot(dx, dy);
  const way = flight.moveSpeed * dt;
  if (left > 0) flight.face(bearing(dx, dy) - 90);
  if (way < left) {
    node.setPosition(node.x + (dx / left) * way, node.y + (dy / left) * way);
    return;
  }
  node.setPosition(targetPos.x, targetPos.y);
  flight.moveBy(null);
  flight.arrive();
}

/** Falls from above onto the monster, or onto the point in its layer. On the way it hits nothing. */
export function fallOnto(skill: Skill, target: Target | null, point?: Point): void {
  const { node, flight, Config } = skill;
  const end = point ? new Vec2(point.x, point.y) : new Vec2(node.x, node.y);
  if (!point && target) convertPos(node.parentNode, target.node, undefined, end).y += RAISED;
  let [x = 0, y = 0] = Config.AtkModeParam;
  if (skill.traits.standsFor) {
    end.x += between(-10, 10);
    [x, y] = [random() - 0.5, 1];
  }
  skill.isSolid = false;
  node.setPosition(end.x + x, end.y + y);
  flight.InitPos.copy(end);
  flight.start();
  flight.targetPos = end;
  flight.moveSpeed = flight.Speed;
  const arrived = target && remember(target);
  flight.moveEndCallback = () => land(skill, arrived?.() ?? null);
}

function land(skill: Skill, target: Target | null): void {
  const { Config, node, contacts, bounces, triggers, look, traits } = skill;
  if (!traits.isMeteor) {
    skill.isSolid = true;
    look.playHit();
    skill.scheduleOnce(() => skill.RemoveSelf(), traits.standsFor ?? IMPACT);
  } else if (contacts.bounceCount > 0 && target) {
    // The meteor becomes a small stone that jumps on.
    const place = convertToCanvasPos(node);
    Config.AtkMode = E_AtkMode.Parabola;
    bounces.catapult(target);
    triggers.disappear(place);
    look.shrink();
  } else skill.RemoveSelf();
}
