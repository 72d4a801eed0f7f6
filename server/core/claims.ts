import type { Period } from './clock';
import { once } from './counters';
import { grant } from './items';
import type { Pairs, Player } from './Player';
import { Refusal } from './Refusal';

/** What a claim pays, and when it may be taken again. */
export interface Claim {
  key: string;
  period?: Period;
  ready: boolean;
  reward: Pairs;
  reason: number;
}

/** Gives a reward that is ready, once in its period. */
export function claim(p: Player, { key, period, ready, reward, reason }: Claim): void {
  once(p, key, period);
  if (!ready) throw new Refusal('CAN_NOT_GET_REWARD');
  grant(p, reward, reason);
}
