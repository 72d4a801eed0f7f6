import { int, pairs, server, table } from './columns';
import { unbroken } from './rules';

/**
 * One row for each core level.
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

unbroken(CoreLevel, 1, 21);
