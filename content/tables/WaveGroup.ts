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
  [
    { Id: 1, GroupList: [1, 2, 3, 4, 5, 6] },
    { Id: 2, GroupList: [1, 3, 5] },
    { Id: 3, GroupList: [2, 4, 6] },
  ],
);
