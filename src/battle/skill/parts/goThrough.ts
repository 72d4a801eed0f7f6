import type { Target } from '../../contracts';
import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

const NEAR = 50;

/** Some chains run through monsters instead of leaping on from the first that they touch. */
export const runsThrough = ({ isChain, Config }: Skill): boolean => isChain && Config.ChainGoThroughHarm;

/** Hurts those that its end passes. */
export function goThrough(skill: Skill): void {
  const { node, owner } = skill;
  const { monsters, game } = owner.manager;
  const place = convertPos(game.layers.NodeMap, node);
  for (const monster of monsters.getInScreenMons()) if (place.distance(monster.node) < NEAR) hurtOnce(skill, monster);
}

/** Each once in the whole chain. */
export function hurtOnce({ contacts, hit }: Skill, target: Target): void {
  if (contacts.touchedUuids.includes(target.uuid)) return;
  contacts.touchedUuids.push(target.uuid);
  hit.monReduceHp(target);
}
