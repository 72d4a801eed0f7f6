import { int, pairs, server, table } from './columns';

/**
 * One row for each core level.
 */
export const CoreLevel = table(
  'CoreLevel',
  {
    Id: int,
    /** Price of reaching the level besides shards, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Number of shards. At level 1 it is the number that unlocks the core for free. */
    ShardNum: server(int),
    /** Critical damage from owning a core of this level, 1/10000. */
    CritDmgInc: server(int),
  },
  // Only every fifth level needs shards, so that players can always raise their favourite core a little.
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
