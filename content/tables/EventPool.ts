import { int, intRows, table } from './columns';

/**
 * One row for each set of doors that a line may offer.
 *
 * - pool 2001 feeds attribute doors and must hold Attribute events only
 * - a pool for two doors needs events of different types, or exactly two events with OptionWeight [[1, 0], [2, 1]]
 */
export const EventPool = table(
  'EventPool',
  {
    Id: int,
    /** Pairs [number of doors, weight]. */
    OptionWeight: intRows,
    /** Pairs [Event row, weight]. */
    EventWeight: intRows,
  },
  [
    {
      Id: 2001,
      OptionWeight: [[1, 1]],
      EventWeight: [
        [411, 10],
        [412, 10],
        [413, 10],
        [414, 10],
        [415, 10],
        [416, 10],
        [401, 20],
        [402, 10],
        [405, 10],
      ],
    },
    {
      Id: 3001,
      OptionWeight: [[2, 1]],
      EventWeight: [
        [301, 70],
        [302, 30],
      ],
    },
    {
      Id: 3002,
      OptionWeight: [[2, 1]],
      EventWeight: [
        [401, 30],
        [402, 20],
        [403, 30],
        [404, 20],
      ],
    },
    {
      Id: 3003,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [201, 1],
        [202, 1],
      ],
    },
    {
      Id: 3004,
      OptionWeight: [[2, 1]],
      EventWeight: [
        [301, 50],
        [403, 25],
        [1001, 25],
      ],
    },
    { Id: 3005, OptionWeight: [[1, 1]], EventWeight: [[501, 1]] },
    { Id: 3006, OptionWeight: [[1, 1]], EventWeight: [[701, 1]] },
    {
      Id: 3007,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [901, 1],
        [201, 1],
      ],
    },
    { Id: 3008, OptionWeight: [[1, 1]], EventWeight: [[902, 1]] },
    { Id: 3009, OptionWeight: [[1, 1]], EventWeight: [[800, 1]] },
    {
      Id: 3016,
      OptionWeight: [[2, 1]],
      EventWeight: [
        [1001, 50],
        [1002, 50],
      ],
    },
    { Id: 3017, OptionWeight: [[1, 1]], EventWeight: [[1301, 1]] },
    { Id: 3018, OptionWeight: [[1, 1]], EventWeight: [[601, 1]] },
    {
      Id: 3019,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [1201, 1],
        [1202, 1],
      ],
    },
    {
      Id: 3020,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [1402, 1],
        [203, 1],
      ],
    },
    { Id: 3021, OptionWeight: [[1, 1]], EventWeight: [[1401, 1]] },
    {
      Id: 3022,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [1403, 1],
        [303, 1],
      ],
    },
    { Id: 3023, OptionWeight: [[1, 1]], EventWeight: [[1404, 1]] },
    {
      Id: 3010,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [421, 1],
        [431, 1],
      ],
    },
    {
      Id: 3011,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [422, 1],
        [432, 1],
      ],
    },
    {
      Id: 3012,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [423, 1],
        [433, 1],
      ],
    },
    {
      Id: 3013,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [424, 1],
        [434, 1],
      ],
    },
    {
      Id: 3014,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [425, 1],
        [435, 1],
      ],
    },
    {
      Id: 3015,
      OptionWeight: [
        [1, 0],
        [2, 1],
      ],
      EventWeight: [
        [426, 1],
        [436, 1],
      ],
    },
  ],
);
