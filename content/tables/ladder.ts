import { int, pairs } from './columns';

/** Columns of season rewards. */
export const seasonRewards = {
  Id: int,
  /** Tier to which the band belongs. */
  Rank: int,
  /** First place. */
  Order1: int,
  /** Last place; 0 = open. */
  Order2: int,
  /** Season reward, pairs [item id, count]. */
  Reward: pairs('Item'),
  /** Daily reward, pairs [item id, count]. */
  DailyReward: pairs('Item'),
};

const bands = [
  [1, 1],
  [2, 3],
  [4, 10],
  [11, 50],
  [51, 0],
] as const;

/** Season rewards: five bands of places for each of the four tiers, with more for higher places. */
export const ladder = <R extends object>(rewards: (worth: number) => R) =>
  [1, 2, 3, 4].flatMap((tier) =>
    bands.map(([first, last], band) => ({
      ...{ Id: 10 * tier + band + 1, Rank: tier, Order1: first, Order2: last },
      ...rewards((tier + 1) * (5 - band)),
    })),
  );
