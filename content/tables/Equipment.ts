import { int, server, table, text } from './columns';

/**
 * One row for each equipment piece kind.
 */
export const Equipment = table(
  'Equipment',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** Slot, 1 hat to 6 shoes. */
    Type: int,
    /** Stage, from 1. */
    Stage: int,
    /** 1 to 7. */
    Quality: int,
    Atk: server(int),
  },
  [],
);
