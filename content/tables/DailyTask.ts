import { int, pairs, ref, server, table } from './columns';

/**
 * One row for each daily task.
 */
export const DailyTask = table(
  'DailyTask',
  {
    Id: int,
    /** FunctionEnabled row that must be unlocked; 0 = always listed. */
    OpenId: ref('FunctionEnabled'),
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count], among them items 5 and 6, the day's and the week's points. */
    Reward: server(pairs('Item')),
  },
  [
    {
      Id: 1,
      TaskType: 10,
      Value: 1,
      Reward: [
        [5, 10],
        [6, 10],
        [2, 10],
      ],
    },
    {
      Id: 2,
      TaskType: 8,
      Value: 3,
      Reward: [
        [5, 20],
        [6, 20],
        [1, 1000],
      ],
    },
    {
      Id: 3,
      TaskType: 9,
      Value: 300,
      Reward: [
        [5, 20],
        [6, 20],
        [1, 1500],
      ],
    },
    {
      Id: 4,
      TaskType: 2,
      Value: 30,
      Reward: [
        [5, 20],
        [6, 20],
        [2, 10],
      ],
    },
    {
      Id: 5,
      OpenId: 17,
      TaskType: 19,
      Value: 1,
      Reward: [
        [5, 10],
        [6, 10],
        [1, 1000],
      ],
    },
    {
      Id: 6,
      OpenId: 8,
      TaskType: 23,
      Value: 3,
      Reward: [
        [5, 10],
        [6, 10],
        [1, 1000],
      ],
    },
    {
      Id: 7,
      OpenId: 39,
      TaskType: 27,
      Value: 2,
      Reward: [
        [5, 10],
        [6, 10],
        [2, 10],
      ],
    },
    {
      Id: 8,
      OpenId: 30,
      TaskType: 6,
      Value: 1,
      Reward: [
        [5, 10],
        [6, 10],
        [1, 1000],
      ],
    },
    {
      Id: 9,
      TaskType: 4,
      Value: 2,
      Reward: [
        [5, 20],
        [6, 20],
        [2, 20],
      ],
    },
    {
      Id: 10,
      OpenId: 34,
      TaskType: 45,
      Value: 1,
      Reward: [
        [5, 10],
        [6, 10],
        [2, 10],
      ],
    },
  ],
);
