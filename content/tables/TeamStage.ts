import { int, intRows, pairs, picture, ref, refs, server, table, text, texts } from './columns';

/**
 * One row for each team-battle stage.
 */
export const TeamStage = table(
  'TeamStage',
  {
    Id: int,
    /** Equal to Id. */
    Stage: int,
    /** Title. */
    Name: text,
    /** Picture name under /img/chapter/. */
    Icon: picture('chapter/', true),
    /** Background names. */
    Map: texts,
    /** Pokedex rows of the preview. */
    MonsterPreview: refs('Pokedex'),
    /** Stage row whose Area and MonsterGroupPool the server sends. */
    StageId: server(ref('Stage')),
    /** Pairs [ElementResistance row, value in 1/10000]. */
    MapResistance: server(intRows),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
