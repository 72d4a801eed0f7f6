import { E_GlobalConfigKey } from '../../content/vocabulary';
import { dayOf } from './clock';
import type { Player } from './Player';
import { rows, settings } from './tables';

/** By kind of an unlock rule: how far the player is. */
const reached: Record<number, (p: Player, opened: number) => number> = {
  1: (p) => p.maxStage,
  2: (p) => p.level,
  3: (_, opened) => dayOf(opened),
  4: (p) => dayOf(p.created),
};

/** Unlocks the functions whose rules have come true, and returns them. */
export function unlock(p: Player, opened: number): number[] {
  const fresh = rows('FunctionEnabled')
    .filter((f) => !p.unlocked.includes(f.Id) && f.UnlockType.every(([kind = 0, value = 0]) => (reached[kind]?.(p, opened) ?? 0) >= value))
    .map((f) => f.Id);
  if (fresh.length) p.unlocked.push(...fresh);
  return fresh;
}

/** Fills open places of the line-up with cores that are owned: an empty one would block every battle. */
export function fillTeam(p: Player): void {
  const open = settings(E_GlobalConfigKey.PetUnlockIndex).filter((stage) => stage <= p.maxStage).length;
  for (const id of Object.keys(p.cores).map(Number)) {
    if (p.team.length >= open) return;
    if (!p.team.includes(id)) p.team.push(id);
  }
}
