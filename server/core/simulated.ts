import { hash } from './chance';
import { clockTime, now, numberOf } from './clock';
import type { Player } from './Player';

/** Simulated players were created first. */
export const simulatedIds = { first: 100_001, last: 100_200 };

const hour = 3600;
/** Seconds after which a player who is away is no longer shown before simulated ones. */
const longAway = 72 * hour;

/** Whether this is a real player who still plays. */
export const stillPlays = ({ sim, seen }: Readonly<Player>): boolean => !sim && seen > now() - longAway;

/** Start and end of a simulated player's time online on a day: one to three hours. The daily actions happen at its start. */
export function visit(userId: number, daysAgo = 0): { start: number; end: number } {
  const day = numberOf('day') - daysAgo;
  const start = clockTime(0, -daysAgo) + Math.floor(hash(userId, day) * 21 * hour);
  return { start, end: start + Math.floor((1 + 2 * hash(userId, day, 1)) * hour) };
}

/** Whether the simulated player has been online today and so has done the daily actions. */
export const wasHere = (userId: number): boolean => visit(userId).start <= now();

/** When the simulated player was last online; undefined while online. */
export function lastSeen(userId: number): number | undefined {
  const { start, end } = visit(userId);
  if (end <= now()) return end;
  return start <= now() ? undefined : visit(userId, 1).end;
}
