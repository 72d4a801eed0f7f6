import { now } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';

/** Seconds in which a repeated start counts as the same fight, because the answer to the last one was lost. */
const AGAIN = 60;
/** How often that is believed. On a bad line the next answers are lost, too. */
const MOST_LOST = 3;
/** Told to who has begun another fight meanwhile, on another device. */
const REPLACED = '期间开始了别的战斗，本场战斗不计成绩';
/** Most seconds that count for a fight. It takes some five minutes; in hours even a beginner could have beaten the last boss. */
const LONGEST = 600;

/**
 * True if this fight was started and has no result yet: then the start is free. Besides lost answers, a fight waits once for a
 * player whose game was closed during the battle. Not in the arena, where closing it would avoid a defeat.
 */
export function hasBegun({ fight }: Player, mode: string, id: number): boolean {
  if (fight?.mode !== mode || fight.id !== id || fight.answer) return false;
  const { at, repeats = 0 } = fight;
  return now() - at < AGAIN ? repeats < MOST_LOST : mode !== 'pvp' && !repeats;
}

/** Begins a fight; an unfinished one is given up. */
export function startFight(p: Player, mode: string, id: number): void {
  p.fight = { mode, id, at: now(), ...(hasBegun(p, mode, id) && { repeats: (p.fight?.repeats ?? 0) + 1 }) };
}

/** Id of the fight in this mode, as given at its start; 0 without one. */
export const fightId = ({ fight }: Player, mode: string): number => (fight?.mode === mode ? fight.id : 0);

/** Ends the fight; `end` gets its length in seconds, at most `LONGEST`. A repeated request gets the same answer, but no second reward. */
export function endFight<A extends object>(p: Player, mode: string, id: number, end: (seconds: number) => A): A {
  const fight = p.fight;
  if (fight?.mode !== mode || fight.id !== id) throw new Refusal(REPLACED);
  fight.answer ??= end(Math.min(LONGEST, now() - fight.at));
  return fight.answer as A;
}
