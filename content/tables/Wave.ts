import { int, ref, refs, server, table } from './columns';
import { challengeAttack, challengeFloors, challengeLife, challengeRegion, challengeStage } from './growth';
import { spawnsOf, waves } from './WaveMonster';

/** Main stage with the strength of the first floor: a little easier than the stages that players fight when the challenge opens. */
const FIRST = 25;
/** Share of the usual strength, because the hero cannot escape. The boss of the last wave is strong by himself. */
const attack = (wave: number): number => (wave === waves.length ? 0.28 : 0.8);
const life = (wave: number): number => (0.39 + 0.076 * wave) * (wave === waves.length ? 0.8 : 1);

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
  challengeFloors.flatMap((floor) => {
    // The first floors are short: players have long outgrown them when the challenge opens.
    const kinds = [...waves.slice(0, Math.min(waves.length - 1, 2 + floor)), waves.length];
    return kinds.map((wave, i) => ({
      Id: 100 * floor + i + 1,
      Stage: floor,
      Wave: i + 1,
      WaveMonster: spawnsOf(challengeRegion(floor), wave),
      AtkCF: Math.round(challengeAttack(challengeStage(floor, FIRST)) * attack(wave)),
      HPCF: Math.round(challengeLife(challengeStage(floor, FIRST)) * life(wave)),
    }));
  }),
);
