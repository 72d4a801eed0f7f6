import { int, pairs, table } from './columns';

/**
 * One row for each list of options of a box, or result of a merge.
 */
export const ItemOptional = table(
  'ItemOptional',
  {
    Id: int,
    /** Pairs [item id, count]; a choice names the position, from 0. */
    Value: pairs('Item'),
  },
  [],
);
