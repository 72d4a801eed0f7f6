import { int, pairs, picture, ref, refs, server, table, text, texts } from './columns';
import { pieceId, pieceStage } from './Equipment';
import { goods } from './goods';
import { Stage } from './Stage';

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
    /** Stage row whose ground and monsters these are, and whose stamina it costs. */
    StageId: ref('Stage'),
    /** Pairs [ElementResistance row, value in 1/10000]. */
    MapResistance: server(pairs('ElementResistance')),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** For the player whose hero helped to win, pairs [item id, count]. */
    HelpReward: server(pairs('Item')),
    /** Life of everybody there, 1/10000 of that of the stage below. */
    LifeCF: server(int),
  },
  Array.from({ length: 12 }, (_, index) => {
    const id = index + 1;
    const stage = Stage.rows[5 * id - 1];
    return {
      ...{ Id: id, Stage: id, StageId: 5 * id },
      ...{ Name: stage?.Name, Icon: stage?.Icon, Map: stage?.Map, MonsterPreview: stage?.MonsterPreview },
      // One element does little, another one much: two heroes have to bring both.
      MapResistance: [
        [1 + (index % 6), 3000],
        [1 + ((index + 3) % 6), -2000],
      ],
      Reward: [...goods({ Gold: 1500 + 1200 * id, PromotionStone: 10 + 8 * id }), [pieceId((index % 6) + 1, pieceStage(5 * id), 3), 1]],
      HelpReward: goods({ Gold: 500 + 400 * id, PromotionStone: 2 + id }),
      // Two strike at them.
      LifeCF: 25000,
    };
  }),
);
