import { int, ints, table, text } from './columns';

/**
 * One row for each line of an odds list.
 *
 * - the chances must equal those of Drop
 */
export const ShopExplain = table(
  'ShopExplain',
  {
    Id: int,
    /** 1 normal box, 2 advanced box, 4 advanced draw, 5 wheel, 6 pet draw, 7 hero draw. */
    Type: int,
    /** Colours of the line. */
    Quality: int,
    /** Text. */
    Desc: text,
    /** Chance, 1/10000. */
    Percent: int,
    /** CoreBase rows shown, or Item rows for type 7. */
    Args: ints,
  },
  [],
);
