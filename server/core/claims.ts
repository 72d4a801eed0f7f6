import { E_RewardStatus } from '../../content/vocabulary';
import type { Period } from './clock';
import { counter, once } from './counters';
import { grant } from './items';
import type { Pairs, Player } from './Player';
import { status } from './progress';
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

/** `E_RewardStatus`: not reached, claimable or claimed. */
export const claimStatus = (p: Player, { key, period, ready }: Claim): number => status(ready, counter(p, key, period));

export const claimWaits = (p: Player, claim: Claim): boolean => claimStatus(p, claim) === E_RewardStatus.Claimable;

/** Claims all rewards that are ready and returns their number. Refuses the request if there is none. */
export function claimAll(p: Player, claims: readonly Claim[]): number {
  const waiting = claims.filter((one) => claimWaits(p, one));
  if (!waiting.length) throw new Refusal('CAN_NOT_GET_REWARD');
  for (const one of waiting) claim(p, one);
  return waiting.length;
}
