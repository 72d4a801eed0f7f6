import { int, server, table } from './columns';

/**
 * One row for each hero star: price and growth.
 *
 * - row 0 is the unlock by shards
 */
export const HeroStarUp = table(
  'HeroStarUp',
  {
    Id: int,
    /** Count of HeroBase.StarItem. */
    Num: server(int),
    /** Attack bonus, 1/10000. */
    AtkCF: server(int),
    /** Life bonus, 1/10000. */
    HPCF: server(int),
  },
  [30, 10, 20, 30, 50, 80].map((shards, star) => ({ Id: star, Num: shards, AtkCF: 1000 * star, HPCF: 1000 * star })),
);
