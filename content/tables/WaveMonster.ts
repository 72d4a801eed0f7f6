import { int, ref, table } from './columns';

/**
 * One row for each spawn of a wave.
 */
export const WaveMonster = table(
  'WaveMonster',
  {
    Id: int,
    /** Monster row. */
    MonsterId: ref('Monster'),
    /** Number of spawns; 0 = until the wave ends. */
    Nums: int,
    /** Monsters per spawn. */
    Count: int,
    /** Ms. */
    WaveTime: int,
    /** Ms before the first spawn. */
    WaitTime: int,
    /** Ms between spawns; above 0. */
    InverTime: int,
    /** WaveGroup row; 0 = none. */
    WaveGroup: ref('WaveGroup'),
  },
  [],
);
