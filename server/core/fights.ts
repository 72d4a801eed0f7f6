import { now } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';

/** Seconds in which a repeated start counts as the same fight, because the answer to the first was lost. */
const AGAIN = 60;

/**
 * True if this fight was started and has no result yet: the start is free, once. A stage waits for a player whose game was
 * closed during the battle; elsewhere it has to follow within `AGAIN` seconds.
 */
export const hasBegun = ({ fight }: Player, mode: string, id: number): boolean =>
  fight?.mode === mode && fight.id === id && !fight.answer && !fight.isRepeated && (mode === 'stage' || now() - fight.at < AGAIN);

/** Begins a fight; an unfinished one is given up. */
export function startFight(p: Player, mode: string, id: number): void {
  p.fight = { mode, id, at: now(), ...(hasBegun(p, mode, id) && { isRepeated: true }) };
}

/** Id of the fight in this mode, as given at its start; 0 without one. */
export const fightId = ({ fight }: Player, mode: string): number => (fight?.mode === mode ? fight.id : 0);

/** Ends the fight; `end` gets its length in seconds. A repeated request gets the same answer, but no second reward. */
export function endFight<A extends object>(p: Player, mode: string, id: number, end: (seconds: number) => A): A {
  const fight = p.fight;
  if (fight?.mode !== mode || fight.id !== id) throw new Refusal('DATA_NOT_FOUND');
  fight.answer ??= end(now() - fight.at);
  return fight.answer as A;
}
