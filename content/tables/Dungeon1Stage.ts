import { int, pairs, refs, table, text, texts } from './columns';
import { challengeRegion } from './growth';
import { Stage } from './Stage';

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
  Array.from({ length: 20 }, (_, index) => {
    const region = challengeRegion(index + 1);
    const last = Stage.rows[12 * region - 1];
    return { Id: index + 1, Stage: index + 1, Name: `第${index + 1}层`, Map: last?.Map, MonsterGroupPool: last?.MonsterGroupPool };
  }),
);
