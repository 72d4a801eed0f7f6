import { clockTime, now } from './clock';
import { Task } from './codes';
import { count } from './counters';
import type { Player } from './Player';

/** Seconds after which a player who is away is on no list any more, and the record is no longer kept in memory. */
export const longAway = 30 * 86400;

/** Counts the whole minutes online since the last count. Minutes before midnight do not count for today. */
export function countOnline(p: Player): void {
  const minutes = Math.floor((now() - p.seen) / 60);
  if (minutes < 1) return;
  p.seen += minutes * 60;
  const today = Math.min(minutes, Math.floor((now() - clockTime(0)) / 60));
  count(p, Task.OnLine, today);
  count(p, Task.OnLine, minutes - today, 'all');
}
