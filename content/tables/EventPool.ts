import { int, intRows, table } from './columns';

/** One door with this event. */
const single = (Id: number, event: number) => ({ Id, OptionWeight: [[1, 1]], EventWeight: [[event, 1]] });
/** Two doors, one for each event. */
const both = (Id: number, left: number, right: number) => ({
  Id,
  OptionWeight: [
    [1, 0],
    [2, 1],
  ],
  EventWeight: [
    [left, 1],
    [right, 1],
  ],
});
/** Two doors whose events are drawn by weight. */
const drawn = (Id: number, ...events: [event: number, weight: number][]) => ({ Id, OptionWeight: [[2, 1]], EventWeight: events });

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
      ...drawn(2001, [411, 10], [412, 10], [413, 10], [414, 10], [415, 10], [416, 10], [401, 20], [402, 10], [405, 10]),
      OptionWeight: [[1, 1]],
    },
    drawn(3001, [301, 70], [302, 30]),
    drawn(3002, [401, 30], [402, 20], [403, 30], [404, 20]),
    both(3003, 201, 202),
    drawn(3004, [301, 50], [403, 25], [1001, 25]),
    single(3005, 501),
    single(3006, 701),
    both(3007, 901, 201),
    single(3008, 902),
    single(3009, 800),
    drawn(3016, [1001, 50], [1002, 50]),
    single(3017, 1301),
    single(3018, 601),
    both(3019, 1201, 1202),
    both(3020, 1402, 203),
    single(3021, 1401),
    both(3022, 1403, 303),
    single(3023, 1404),
    // The pet's doors, one pool for each star.
    ...[0, 1, 2, 3, 4, 5].map((star) => both(3010 + star, 421 + star, 431 + star)),
  ],
);
