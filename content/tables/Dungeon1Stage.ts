import { int, pairs, refs, table, text, texts } from './columns';

/**
 * One row for each stage of the talent challenge.
 */
export const Dungeon1Stage = table(
  'Dungeon1Stage',
  {
    Id: int,
    /** Equal to Id. */
    Stage: int,
    /** Title. */
    Name: text,
    /** Background names. */
    Map: texts,
    /** Monster rows of the level. */
    MonsterGroupPool: refs('Monster'),
    /** First clear, pairs [item id, count]. */
    Reward1: pairs('Item'),
    /** Later clears and sweeps, pairs [item id, count]. */
    Reward2: pairs('Item'),
  },
  [],
);
