import type { ItemBase, RewardBase } from '../../auto/messages';
import { qualityOf } from './qualityOf';

const RARE = 3;
const EPIC = 4;
const LEGEND = 5;

/** How often a page is drawn at once: three times from the quality that the player has chosen (0 rare, 1 epic, 2 legendary). */
export const multipleFor = (pool: readonly RewardBase[], setting: number): number =>
  Math.max(...pool.map(qualityOf)) >= RARE + setting ? 3 : 1;

/** What the player wants to be asked about: one epic slot (0) or one to three legendary ones. Empty while there are fewer. */
export function reasonsToStop(pool: readonly RewardBase[], setting: number): ItemBase[] {
  const good = pool.filter((slot) => qualityOf(slot) >= (setting ? LEGEND : EPIC));
  return good.length >= Math.max(1, setting) ? good.flatMap(({ Award }) => Award.slice(0, 1)) : [];
}
