import { int, server, table } from './columns';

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
  // Attack grows more slowly, like the hp of players who reach the later phases.
  // The strongest players reach the 17th one.
  Array.from({ length: 20 }, (_, index) => ({ Id: index + 1, AtkCF: 1 + Math.round(index / 2), HPCF: Math.round(1.6 ** index) })),
);
