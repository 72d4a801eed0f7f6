import { now } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';

/** Seconds in which a start that comes again is taken for the same one: its answer was lost. */
const AGAIN = 60;

/** The fight has only just begun, and nothing was heard of it: the player need not pay again. */
export const hasBegun = ({ fight }: Player, mode: string, id: number): boolean =>
  fight?.mode === mode && fight.id === id && !fight.answer && now() - fight.at < AGAIN;

/** Begins a fight; an unfinished one is given up. */
export function startFight(p: Player, mode: string, id: number): void {
  p.fight = { mode, id, at: now() };
}

/** Ends the fight once; `end` hears how many seconds it took. The same end sent again gets the same answer and nothing more. */
export function endFight<A extends object>(p: Player, mode: string, id: number, end: (seconds: number) => A): A {
  const fight = p.fight;
  if (fight?.mode !== mode || fight.id !== id) throw new Refusal('DATA_NOT_FOUND');
  fight.answer ??= end(now() - fight.at);
  return fight.answer as A;
}
