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
  Array.from({ length: 14 }, (_, index) => {
    const factor = Math.round(1.6 ** index);
    return { Id: index + 1, AtkCF: factor, HPCF: factor };
  }),
);

fixed(CampBoss, [1], 'the first phase');
