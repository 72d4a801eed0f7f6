import { MathUtil } from '../../../modules/shared/MathUtil';
import type { Target } from '../../contracts';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

/** Height of the arc, relative to its length. */
const STEEPNESS = 0.6;
const SHORTEST = 300;
const LEAST_TIME = 0.7;
/** Scale per second while the skill rises and while it falls. */
const GROWTH = 0.6;
const SHRINKAGE = 1.8;

/** Flies in a high arc onto a monster. The skill is drawn larger while it rises. */
export function lob(skill: Skill, dt: number): void {
  const { flight, node } = skill;
  const [start, , , end] = flight.points;
  if (!flight.moveTime) node.setScale(1);
  flight.moveTime += dt;
  const t = Math.min(1, flight.moveTime / flight.moveMaxTime);
  const height = MathUtil.getParabolaHeight(t, STEEPNESS * Math.max(SHORTEST, start.distance(end)));
  const x = start.x + (end.x - start.x) * t;
  const y = start.y + (end.y - start.y) * t + height;
  if (t < 1 && !skill.traits.isMeteor) node.setScale(Math.max(0, node.scaleX + dt * (y > node.y ? GROWTH : -SHRINKAGE)));
  node.setPosition(x, y);
  if (t < 1) return;
  flight.moveBy(null);
  flight.arrive();
}

/** Throws the skill at the monster, from the companion of its core, if there is one. */
export function throwAt(skill: Skill, target: Target): void {
  const { flight, node, owner, Config } = skill;
  const [start, , , end] = flight.points;
  const pet = owner.companions.otherHeroInfo.get(Config.CoreBaseId);
  skill.isRound = false;
  start.set(node.x, node.y);
  if (pet && !Config.TouchedUuids) convertPos(node.parentNode, pet.node, undefined, start);
  convertPos(node.parentNode, target.node, undefined, end);
  flight.start();
  flight.moveMaxTime = Math.max(LEAST_TIME, start.distance(end) / flight.Speed);
  flight.moveEndCallback = flight.reached(target);
}
