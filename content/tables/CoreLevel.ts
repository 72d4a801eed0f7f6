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
    /** Count of the core's PetShard; at level 1 as many as unlock it by themselves, and none are taken. */
    ShardNum: server(int),
    /** Critical damage that a core of this level adds, in the line-up or not, 1/10000. */
    CritDmgInc: server(int),
  },
  // Only every fifth level asks for shards: a core of one's choice can always be raised a little.
  Array.from({ length: 60 }, (_, index) => {
    const level = index + 1;
    return {
      Id: level,
      Consume: index
        ? [
            [1, 10 * Math.round(6 * level ** 1.5)],
            [17, 2 * level + Math.floor(level ** 3 / 36)],
          ]
        : [],
      ShardNum: index ? (level % 5 ? 0 : Math.floor((15 * level + level ** 2) / 25)) : 20,
      CritDmgInc: 20 * level,
    };
  }),
);

unbroken(CoreLevel, 1, 21);
