import { int, pairs, server, table, text } from './columns';

/**
 * One row for each gift code.
 */
export const CDKEY = table(
  'CDKEY',
  {
    Id: int,
    /** Code typed in the profile dialog. */
    Code: server(text),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
