import { int, ref, refs, server, table } from './columns';
import { challengeFloors, challengeRegion, challengeStage, monsterAttack, monsterLife } from './growth';
import { spawnsOf, waves } from './WaveMonster';

/**
 * Share of the main stage's strength. The hero has ten cards at the start and cannot escape. The boss of the last wave
 * is strong by himself.
 */
const attack = (wave: number): number => (wave === waves.length ? 0.28 : 0.7);
const life = (wave: number): number => (0.28 + 0.055 * wave) * (wave === waves.length ? 0.8 : 1);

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
  challengeFloors.flatMap((floor) =>
    waves.map((wave) => ({
      Id: 100 * floor + wave,
      Stage: floor,
      Wave: wave,
      WaveMonster: spawnsOf(challengeRegion(floor), wave),
      AtkCF: Math.round(monsterAttack(challengeStage(floor)) * attack(wave)),
      HPCF: Math.round(monsterLife(challengeStage(floor)) * life(wave)),
    })),
  ),
);
