import { WHOLE } from '../units';
import { int, intRows, pairs, ref, refs, table } from './columns';
import { linesOf } from './lines';

/** Ten lines with a boss, repeated. `lines.ts` explains the letters. */
const course = [...'bcebdfg.Z.'];
/**
 * Their doors, many, because the hero starts without cards and gains no experience. Most give a card in passing: a choice of
 * three, which stops the run, comes twice. There is no door behind a boss.
 */
const doors = [0, 3005, 3001, 3001, 3005, 3001, 3001, 3001, 0, 0];

/**
 * One row for each area line of endless runs; the server sends them, the client reads them in its local-data mode.
 *
 * - Distance on the lines 1, 11, 21 to 91 decides where a run starts, and on the start line + 1 the distance shown
 */
export const EndlessArea = table(
  'EndlessArea',
  {
    Id: int,
    /** Run distance at which the line begins. */
    Distance: int,
    /** Prop rows. */
    PropId: refs('Prop'),
    /** One count range for each PropId. */
    PropNum: intRows,
    /** EventPool row; 0 = no doors. */
    EventPool: ref('EventPool'),
    /** EndlessMonster row; 0 = no boss. */
    BossId: ref('EndlessMonster'),
    /** MonsterGroup rows; 0 = none. */
    MonsterGroupId: refs('MonsterGroup'),
    /** Attack factor, 1/10000. */
    AtkCF: int,
    /** Life factor, 1/10000. */
    HPCF: int,
    /** Pairs [EndlessMonster row, count]. */
    MinorConfig: pairs('EndlessMonster'),
  },
  Array.from({ length: 100 }, (_, index) => {
    const { MinorConfig = [], BossConfig: [boss] = [] } = linesOf(1 + Math.floor(index / 20))[course[index % 10] ?? ''] ?? {};
    return {
      Id: index + 1,
      // Runs begin on line 11 at the latest, because heroes need the cards of the way: nobody reaches the distances of later starts.
      Distance: index < 20 ? 11 * index : 1000 * index,
      EventPool: doors[index % 10],
      BossId: boss,
      MinorConfig,
      // Heroes who have just unlocked the run fall after some 500 metres, those of the last stages after 1,200.
      AtkCF: Math.round(WHOLE * (1 + (index / 30) ** 3)),
      HPCF: Math.round(WHOLE * (1 + (index / 16) ** 4)),
    };
  }),
);
