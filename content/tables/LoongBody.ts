import { int, intRows, server, table } from './columns';

/**
 * One row for each group of dragon segments, from head to tail.
 *
 * - the battle takes the sent LoongBody as the group's place in the chain: ids 1, 2, 3 without gaps, one set for all dragons
 */
export const LoongBody = table(
  'LoongBody',
  {
    Id: int,
    /** Lowest life. */
    Hp1: server(int),
    /** Highest life. */
    Hp2: server(int),
    /** Chest dropped; 0 = none. */
    BoxType: server(int),
    /** Pairs [ElementResistance row, value in 1/10000]. */
    ElementResistance: server(intRows),
  },
  [],
);
