import { int, pairs, table } from './columns';
import { must, rowsOf } from './rules';

/**
 * One row for each list of options of a box, or result of a merge.
 */
export const ItemOptional = table(
  'ItemOptional',
  {
    Id: int,
    /** Pairs [item id, count]; a choice names the position, from 0: never reorder a list whose box players may own. */
    Value: pairs('Item'),
  },
  [
    { Id: 1, Value: [[52, 1]] },
    {
      Id: 2,
      Value: [
        [11, 300],
        [12, 60],
        [13, 20],
        [14, 20],
        [17, 80],
      ],
    },
    {
      Id: 3,
      Value: [
        [3300, 3],
        [3301, 2],
        [3302, 2],
        [3500, 1],
      ],
    },
    {
      Id: 4,
      Value: [8021, 8031, 8041, 8051, 8061, 8071, 8081, 8023, 8043, 8052, 8073, 8022, 8032, 8042, 8053, 8072, 8083, 8082].map((shard) => [
        shard,
        1,
      ]),
    },
  ],
);

must(ItemOptional, 'Value', 'in row 4 the shards of all cores', ({ Id, Value }) => {
  const shards = rowsOf('CoreBase').flatMap((core) => core.PetShard || []);
  return Id !== 4 || shards.every((shard) => Value.some(([item]) => item === shard));
});
