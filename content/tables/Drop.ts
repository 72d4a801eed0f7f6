import { int, pairs, server, table } from './columns';

/**
 * One row for each weighted list of results.
 */
export const Drop = table(
  'Drop',
  {
    Id: int,
    /** Triples [item id, count, weight]. */
    Reward: server(pairs('Item')),
  },
  [],
);
