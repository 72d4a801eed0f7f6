import { int, server, table } from './columns';

/**
 * One row for each hero star: price and growth.
 *
 * - rows 0 to GlobalConfig 23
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
  [],
);
