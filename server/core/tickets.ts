import { Reason } from './codes';
import { count, counter } from './counters';
import { grant, held } from './items';
import type { Player } from './Player';

/** Every day, from the one on which the function opens, the player has at least so many tickets again. */
export function topUp(p: Player, ticket: number, openId: number, most: number): void {
  const key = `tickets:${ticket}`;
  if (!p.unlocked.includes(openId) || counter(p, key, 'day')) return;
  count(p, key, 1, 'day');
  const missing = most - held(p, ticket);
  if (missing > 0) grant(p, [[ticket, missing]], Reason.NewRoleAward);
}
