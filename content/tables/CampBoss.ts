import { int, server, table } from './columns';
import { fixed } from './rules';

/**
 * One row for each phase of the guild boss fight.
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

fixed(CampBoss, [1], 'the first phase');
