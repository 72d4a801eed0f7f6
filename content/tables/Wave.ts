import { int, ref, refs, server, table } from './columns';
import { challengeRegion, challengeStage, monsterAttack, monsterLife } from './growth';
import { spawnsOf, waves } from './WaveMonster';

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
  Array.from({ length: 20 }, (_, index) => {
    const floor = index + 1;
    return waves.map((wave) => ({
      Id: 100 * floor + wave,
      Stage: floor,
      Wave: wave,
      WaveMonster: spawnsOf(challengeRegion(floor), wave),
      AtkCF: monsterAttack(challengeStage(floor)),
      HPCF: Math.round(monsterLife(challengeStage(floor)) * (1 + 0.1 * wave)),
    }));
  }).flat(),
);
