import { int, ref, table } from './columns';
import { zombieOf } from './Monster';

interface Spawn {
  /** Number of the monster within its region. */
  monster: number;
  Nums: number;
  Count?: number;
  WaveGroup?: number;
  WaitTime: number;
}

export const waves = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
const waveSpawn = (region: number, wave: number, index: number): number => 1000 * region + 10 * wave + index;

/** Small monsters from the start, later heavy ones, elites from the seventh wave on, and the boss in the last. */
function spawns(wave: number): Spawn[] {
  const [light, plain, heavy, elite, otherElite, boss] = [1, 2, 3, 11, 12, 21] as const;
  const list: Spawn[] = [
    { monster: light, Nums: 4, Count: Math.min(6, 3 + Math.floor(wave / 3)), WaitTime: 500 },
    { monster: plain, Nums: 3, WaveGroup: wave % 2 ? 2 : 3, WaitTime: 1500 },
  ];
  if (wave >= 4) list.push({ monster: heavy, Nums: 2, Count: 3, WaitTime: 2500 });
  if (wave === 6 || wave === 9) list.push({ monster: light, Nums: 1, WaveGroup: 1, WaitTime: 8000 });
  if (wave >= 7 && wave < 10) list.push({ monster: wave % 2 ? elite : otherElite, Nums: 1, Count: 1, WaitTime: 3500 });
  if (wave === 10) list.push({ monster: boss, Nums: 1, Count: 1, WaitTime: 4000 });
  return list;
}

/** Ids of the rows of a wave. */
export const spawnsOf = (region: number, wave: number): number[] => spawns(wave).map((_, index) => waveSpawn(region, wave, index));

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
  [1, 2, 3, 4, 5].flatMap((region) =>
    waves.flatMap((wave) =>
      spawns(wave).map(({ monster, ...spawn }, index) => ({
        Id: waveSpawn(region, wave, index),
        MonsterId: zombieOf(1000 * region + monster),
        InverTime: 2500,
        ...spawn,
      })),
    ),
  ),
);
