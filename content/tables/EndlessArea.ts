import { int, intRows, ref, refs, table } from './columns';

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
    MinorConfig: intRows,
  },
  [],
);
