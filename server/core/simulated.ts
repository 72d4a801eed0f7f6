import { hash } from './chance';
import { clockTime, now, numberOf } from './clock';

const hour = 3600;

/** When a simulated person is online on a day: one to three hours. What he does, he does at the start. */
export function visit(userId: number, daysAgo = 0): { start: number; end: number } {
  const day = numberOf('day') - daysAgo;
  const start = clockTime(0, -daysAgo) + Math.floor(hash(userId, day) * 21 * hour);
  return { start, end: start + Math.floor((1 + 2 * hash(userId, day, 1)) * hour) };
}

/** Whether he has done today what he does every day. */
export const wasHere = (userId: number): boolean => visit(userId).start <= now();

/** When he left last; undefined while he is online. */
export function lastSeen(userId: number): number | undefined {
  const { start, end } = visit(userId);
  if (end <= now()) return end;
  return start <= now() ? undefined : visit(userId, 1).end;
}
