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
  [],
);
