import { now } from './clock';
import { Task } from './codes';
import { count } from './counters';
import type { Player } from './Player';

/** Counts the whole minutes online since the last count. */
export function countOnline(p: Player): void {
  const minutes = Math.floor((now() - p.seen) / 60);
  if (minutes < 1) return;
  p.seen += minutes * 60;
  count(p, Task.OnLine, minutes);
}
