import { int, intRows, pairs, ref, refs, table } from './columns';
import { monsterAttack, monsterLife } from './growth';
import { linesOf } from './lines';

/** Ten lines and a boss, again and again; `lines.ts` tells what the letters mean. */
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
    // Where the main road stands that is as hard.
    const stage = 1 + 0.5 * index;
    return {
      Id: index + 1,
      Distance: 9 * index,
      // Nobody brings cards or gains experience here: runs begin on any first line of ten. A boss wants no gate behind him.
      EventPool: index % 10 > 0 && index % 10 < 7 ? 3005 : 0,
      BossId: boss,
      MinorConfig,
      AtkCF: monsterAttack(stage),
      HPCF: monsterLife(stage),
    };
  }),
);
