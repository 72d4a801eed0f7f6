import { int, intRows, pair, pairs, ref, refs, table } from './columns';
import { challengeAttack, challengeFloors, challengeLife, challengeRegion, challengeStage } from './growth';
import { lettersOf, linesOf } from './lines';
import { slimeOf } from './Monster';

/** Two cards on every fourth line, the boss on the last one. `lines.ts` explains the letters. */
const course = 'bcdGbecGdfeGcgfGd..Z';

/** Main stage with the strength of the first floor: a little easier than the stages that players fight when the challenge opens. */
const FIRST = 20;

/**
 * One row for each area line of the talent challenge.
 */
export const Dungeon1Area = table(
  'Dungeon1Area',
  {
    Id: int,
    /** Dungeon1Stage row. */
    Stage: ref('Dungeon1Stage'),
    /** Line number, from 1; sent as AreaId. */
    Area: int,
    /** Prop rows placed on the line. */
    PropId: refs('Prop'),
    /** One count range for each PropId, [min, max] or [n]. */
    PropNum: intRows,
    /** EventPool row; 0 = no doors. */
    EventPool: ref('EventPool'),
    /** MonsterGroup rows, one is drawn; 0 = none. */
    MonsterGroupId: refs('MonsterGroup'),
    /** Pairs [Monster row, number] added to the pool and spread over the line. */
    MinorConfig: pairs('Monster'),
    /** MonsterPool row; 0 = none. */
    MinorPoolConfig: ref('MonsterPool'),
    /** Number of single monsters spread over the line. */
    MinorNumConfig: int,
    /** Attack factor of the line, 1/10000; 0 = 10000. */
    AreaMinorAtkCF: int,
    /** Life factor of the line, 1/10000; 0 = 10000. */
    AreaMinorHpCF: int,
    /** [Monster row, attack factor, life factor]; empty = no boss. */
    BossConfig: pair('Monster'),
    /** MonsterSkill rows of the boss's drops. */
    DeadDrop: refs('MonsterSkill'),
  },
  challengeFloors.flatMap((floor) => {
    const known = linesOf(challengeRegion(floor));
    return lettersOf(course).map((kind, line) => ({
      Id: 100 * floor + line + 1,
      Stage: floor,
      Area: line + 1,
      AreaMinorAtkCF: Math.round(0.95 * challengeAttack(challengeStage(floor, FIRST))),
      AreaMinorHpCF: Math.round(0.8 * challengeLife(challengeStage(floor, FIRST))),
      ...known[kind],
      MinorConfig: known[kind]?.MinorConfig?.map(([id = 0, count = 0]) => [slimeOf(id), count]),
      DeadDrop: [],
    }));
  }),
);
