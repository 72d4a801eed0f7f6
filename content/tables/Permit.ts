import { int, pairs, server, table } from './columns';

/**
 * One row for each pass level.
 */
export const Permit = table(
  'Permit',
  {
    Id: int,
    /** Pass: 1 gem, 2 pet, 3 level fund, 4 hero. */
    Type: server(int),
    /** Pass level. */
    Level: server(int),
    /** Pay id of the paid track. */
    PayId: server(int),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  [],
);
