import { int, pairs, table } from './columns';

/**
 * One row for each weighted pool of single monsters.
 */
export const MonsterPool = table(
  'MonsterPool',
  {
    Id: int,
    /** Pairs [Monster row, weight]. */
    Config: pairs('Monster'),
  },
  [
    {
      Id: 1,
      Config: [
        [1001, 60],
        [1002, 40],
      ],
    },
    {
      Id: 2,
      Config: [
        [1001, 50],
        [1002, 35],
        [1003, 15],
      ],
    },
  ],
);
