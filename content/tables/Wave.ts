import { int, ref, refs, server, table } from './columns';

/**
 * One row for each wave of the pet challenge.
 */
export const Wave = table(
  'Wave',
  {
    Id: int,
    /** Dungeon2Stage row. */
    Stage: server(ref('Dungeon2Stage')),
    /** Wave number, from 1. */
    Wave: server(int),
    /** WaveMonster rows. */
    WaveMonster: server(refs('WaveMonster')),
    /** Attack factor, 1/10000. */
    AtkCF: server(int),
    /** Life factor, 1/10000. */
    HPCF: server(int),
  },
  [],
);
