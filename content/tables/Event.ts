import { int, ints, table } from './columns';

/**
 * One row for each door event.
 *
 * - 801, 802 and 803 replace a trial event (Type 8) when 30001, 40001 or 50001 is the most strengthened core
 * - types 1 and 11 give an empty door
 */
export const Event = table(
  'Event',
  {
    Id: int,
    /** E_EventType, 1 to 14. */
    Type: int,
    /** By Type: kind 1 life, 2 experience, 3 energy (2); bonus in 1/10000 (4, 10); kind of choice (5); wheel counts (7); trial kind; [price kind, price] (9); speed (12); card ids (13); Prop row (14). */
    EventValue1: ints,
    /** By Type: amount in 1/10000 (2); attribute ids, empty = a learnt system, [-1] = one of the line-up (4); skill ids likewise (10); wheel weights (7); TryPlay row; [gain kind, gain] (9); attack speed (12). */
    EventValue2: ints,
    /** By Type: 1 = redrawn from the same core (3); kind of bonus, empty = 2 (10); number of gains (9). */
    EventValue3: ints,
  },
  [],
);
