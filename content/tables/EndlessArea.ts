import { WHOLE } from '../units';
import { int, intRows, pairs, ref, refs, table } from './columns';
import { linesOf } from './lines';

/** Ten lines with a boss, repeated. `lines.ts` explains the letters. */
const course = [...'bcebdfcg.Z'];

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
      Distance: index < 20 ? 11 * index : 100 * index,
      // Most lines have doors, because the hero starts without cards and gains no experience. There is no door behind a boss.
      EventPool: index % 10 > 0 && index % 10 < 7 ? 3005 : 0,
      BossId: boss,
      MinorConfig,
      // Heroes who have just unlocked the run fall after some 500 metres, those of the last stages after 1,200.
      AtkCF: Math.round(WHOLE * (1 + (index / 30) ** 3)),
      HPCF: Math.round(WHOLE * (1 + (index / 15) ** 4)),
    };
  }),
);
