import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { product } from './PayList';

/**
 * One row for each flip-card pass level.
 */
export const FlipCardPass = table(
  'FlipCardPass',
  {
    Id: int,
    /** Total number of flips for the level. */
    Value: int,
    /** Pay id of the pass. */
    PayId1: product,
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  Array.from({ length: 15 }, (_, index) => {
    const level = index + 1;
    return {
      Id: level,
      Value: 6 * level,
      PayId1: 71,
      FreeReward: goods(level % 5 ? { Gold: 4000 + 1000 * level } : { AdvancedCard: 1 }),
      PayReward: goods(level % 5 ? { Diamond: 20 + 4 * level } : { CoreBox: 10 }),
    };
  }),
);
