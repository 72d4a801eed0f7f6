import { int, pairs, server, table } from './columns';

/**
 * One row for each core level.
 *
 * - rows 1 to GlobalConfig 21
 */
export const CoreLevel = table(
  'CoreLevel',
  {
    Id: int,
    /** Price of reaching the level besides shards, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Count of the core's PetShard. */
    ShardNum: server(int),
    /** Critical damage that a core of this level adds, 1/10000. */
    CritDmgInc: server(int),
  },
  [],
);
