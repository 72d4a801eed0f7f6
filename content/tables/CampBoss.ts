import { int, server, table } from './columns';

/**
 * One row for each phase of the guild boss fight.
 *
 * - phase 1 exists
 */
export const CampBoss = table(
  'CampBoss',
  {
    Id: int,
    /** Attack factor, a plain factor and not 1/10000. */
    AtkCF: server(int),
    /** Life factor, a plain factor and not 1/10000. */
    HPCF: server(int),
  },
  [],
);
