import type { Target } from '../../contracts';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

const NEAR = 50;

/** True for chains that run through monsters instead of bouncing from one to the next. */
export const runsThrough = ({ isChain, Config }: Skill): boolean => isChain && Config.ChainGoThroughHarm;

/** Damages the monsters that the end of the chain passes. */
export function goThrough(skill: Skill): void {
  const { node, owner } = skill;
  const { monsters, game } = owner.manager;
  const place = convertPos(game.layers.NodeMap, node);
  for (const monster of monsters.getInScreenMons()) if (place.distance(monster.node) < NEAR) hurtOnce(skill, monster);
}

/** Damages each monster only once per chain. */
export function hurtOnce({ contacts, hit }: Skill, target: Target): void {
  if (contacts.touchedUuids.includes(target.uuid)) return;
  contacts.touchedUuids.push(target.uuid);
  hit.monReduceHp(target);
}
