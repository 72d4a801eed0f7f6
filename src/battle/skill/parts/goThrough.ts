import { convertPos } from '../../manager/positions';
import type { Skill } from '../Skill';

const NEAR = 50;

/** Some chains run through monsters, and hurt each that their end passes: once in the whole chain. */
export function goThrough({ node, owner, hit, contacts }: Skill): void {
  const { monsters, game } = owner.manager;
  const place = convertPos(game.layers.NodeMap, node);
  for (const monster of monsters.getInScreenMons()) {
    if (contacts.touchedUuids.includes(monster.uuid) || place.distance(monster.node) >= NEAR) continue;
    contacts.touchedUuids.push(monster.uuid);
    hit.monReduceHp(monster);
  }
}
