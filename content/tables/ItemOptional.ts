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
  [
    { Id: 1, Value: [[3300, 1]] },
    {
      Id: 2,
      Value: [
        [11, 50],
        [12, 20],
        [13, 10],
        [17, 30],
      ],
    },
  ],
);
