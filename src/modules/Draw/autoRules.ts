import type { ItemBase, RewardBase } from '../../auto/messages';
import { qualityOf } from './qualityOf';

const RARE = 3;
const EPIC = 4;
const LEGEND = 5;

/** Multiple of an automatic draw: 3 if a slot has the chosen quality (0 rare, 1 epic, 2 legendary), else 1. */
export const multipleFor = (pool: readonly RewardBase[], setting: number): number =>
  Math.max(...pool.map(qualityOf)) >= RARE + setting ? 3 : 1;

/** Items for which automatic draws stop and ask: one epic slot (0) or 1 to 3 legendary ones. Empty if there are fewer. */
export function reasonsToStop(pool: readonly RewardBase[], setting: number): ItemBase[] {
  const good = pool.filter((slot) => qualityOf(slot) >= (setting ? LEGEND : EPIC));
  return good.length >= Math.max(1, setting) ? good.flatMap(({ Award }) => Award.slice(0, 1)) : [];
}
