import { int, ints, table } from './columns';

/**
 * One row for each set of fixed columns of a spawn.
 */
export const WaveGroup = table(
  'WaveGroup',
  {
    Id: int,
    /** Columns, from 1. */
    GroupList: ints,
  },
  [],
);
