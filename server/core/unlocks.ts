import { E_GlobalConfigKey, E_UnlockType } from '../../content/vocabulary';
import { dayOf } from './clock';
import { growthOf } from './Growth';
import type { Player } from './Player';
import { plain } from './plain';
import { rows, settings } from './tables';

/** The player's progress, by kind of unlock rule. */
const reached: Record<number, (p: Player, opened: number) => number> = {
  [E_UnlockType.Stage]: (p) => p.maxStage,
  [E_UnlockType.Level]: (p) => p.level,
  [E_UnlockType.ServerDay]: (_, opened) => dayOf(opened),
  [E_UnlockType.PlayerDay]: (p) => dayOf(p.created),
};

/** Unlocks the functions whose rules are met, and returns them. */
export function unlock(p: Player, opened: number): number[] {
  const { unlocked } = plain(p);
  const fresh = rows('FunctionEnabled')
    .filter((f) => !unlocked.includes(f.Id) && f.UnlockType.every(([kind = 0, value = 0]) => (reached[kind]?.(p, opened) ?? 0) >= value))
    .map((f) => f.Id);
  if (fresh.length) p.unlocked.push(...fresh);
  return fresh;
}

/** Number of places in the line-up. Won stages open them. */
export const teamPlaces = ({ maxStage }: Player): number =>
  settings(E_GlobalConfigKey.PetUnlockIndex).filter((stage) => stage <= maxStage).length;

/**
 * Fills empty places of the line-up when there is a new core or a new place, because an empty place would block every
 * battle. At other times, places that the player has emptied stay empty.
 */
export function fillTeam(p: Player): void {
  const open = teamPlaces(p);
  const cores = Object.keys(plain(p).cores).map(Number);
  if (p.placed === cores.length + open) return;
  p.placed = cores.length + open;
  for (const id of cores) {
    if (p.team.length >= open) return;
    if (p.team.includes(id)) continue;
    p.team.push(id);
    // Makes the client request its cores again.
    growthOf(p).cores.push(id);
  }
}
