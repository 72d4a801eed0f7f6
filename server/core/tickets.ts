import { Reason } from './codes';
import { count, counter } from './counters';
import { grant, held } from './items';
import type { Player } from './Player';

/** Once a day, if the function is unlocked, fills the player's tickets up to `most`. */
export function topUp(p: Player, ticket: number, openId: number, most: number): void {
  const key = `tickets:${ticket}`;
  if (!p.unlocked.includes(openId) || counter(p, key, 'day')) return;
  count(p, key, 1, 'day');
  const missing = most - held(p, ticket);
  if (missing > 0) grant(p, [[ticket, missing]], Reason.NewRoleAward);
}
