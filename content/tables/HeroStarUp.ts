import { int, server, table } from './columns';
import { unbroken } from './rules';

/**
 * One row for each hero star: price and growth.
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

unbroken(HeroStarUp, 0, 23);
