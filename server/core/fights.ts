import { now } from './clock';
import type { Player } from './Player';
import { Refusal } from './Refusal';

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
