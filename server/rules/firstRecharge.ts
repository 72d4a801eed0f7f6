import { E_OpenId } from '../../content/vocabulary';
import {
  type Claim,
  claim,
  claimStatus,
  claimWaits,
  counter,
  dayOf,
  itemList,
  type Kept,
  now,
  type Pairs,
  type Player,
  Reason,
  Red,
  Refusal,
  type Row,
  type Rules,
  row,
  rows,
  type Sale,
} from '../core';

// What a player gets for the first purchases, in three tiers.

/** The function that offers each tier. */
const tierFunctions: Record<number, E_OpenId> = {
  1: E_OpenId.FirstRecharge_6,
  2: E_OpenId.FirstRecharge_30,
  3: E_OpenId.FirstRecharge_98,
};

export const fields = {
  /** When each tier of the first recharge was bought. */
  firstRecharge: {} as Record<number, number>,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'activity.first.recharge': (p) => ({
    FirstRecharge: rows('FirstRecharge').map((tier) => ({
      Id: tier.Id,
      PayId: tier.PayId,
      DayReward: tierDays(p, tier).map((day, i) => ({ Reward: itemList(day.reward), Status: claimStatus(p, day), Days: i + 1 })),
    })),
  }),

  'activity.first.recharge.reward'(p, { Id }) {
    const waiting = tierDays(p, row('FirstRecharge', Id)).find((day) => claimWaits(p, day));
    if (!waiting) throw new Refusal('CAN_NOT_GET_REWARD');
    claim(p, waiting);
  },
} satisfies Rules;

export function saleOf(payId: number): Sale | undefined {
  const tier = rows('FirstRecharge').find(({ PayId }) => PayId === payId);
  if (!tier) return undefined;
  return {
    open: (p) => !p.firstRecharge[tier.Id] && p.unlocked.includes(tierFunctions[tier.Id] ?? 0),
    deliver(p) {
      p.firstRecharge[tier.Id] = now();
    },
  };
}

export const reds = {
  [Red.FirstRecharge]: (p: Player) => rows('FirstRecharge').some((tier) => tierDays(p, tier).some((day) => claimWaits(p, day))),
};

/** One reward for each of the three days from the purchase on. */
const tierDays = (p: Player, { Id, Reward1, Reward2, Reward3 }: Row<'FirstRecharge'>): Claim[] =>
  [Reward1, Reward2, Reward3].map((reward: Pairs, i) => ({
    key: `firstRecharge:${Id}:${i + 1}`,
    ready: Boolean(p.firstRecharge[Id]) && dayOf(p.firstRecharge[Id] ?? 0) > i,
    reward,
    reason: Reason.FirstRechargeAward,
  }));

/** Whether the player has bought all tiers of the first recharge and claimed their days. */
export const firstRechargeIsOver = (p: Player): boolean =>
  rows('FirstRecharge').every((tier) => tierDays(p, tier).every(({ key }) => counter(p, key)));
