import { grounds, int, ints, pairs, picture, ref, refs, server, signed, table, text } from './columns';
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
    Name: text,
    /** Picture name under /img/chapter/. */
    Icon: picture('chapter/', true),
    /** Background names. */
    Map: grounds,
    /** Colours of ground and mist, as in Stage. */
    Light: ints,
    /** Pokedex rows of the preview. */
    MonsterPreview: refs('Pokedex'),
    /** Stage row with the same ground, monsters and stamina costs. */
    StageId: ref('Stage'),
    /** Pairs [ElementResistance row, value in 1/10000]. */
    MapResistance: server(signed(pairs('ElementResistance'))),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** For the player whose hero helped to win, pairs [item id, count]. */
    HelpReward: server(pairs('Item')),
    /** Hp factor of all monsters, 1/10000 of that in the stage. */
    LifeCF: server(int),
  },
  Array.from({ length: 12 }, (_, index) => {
    const id = index + 1;
    const stage = Stage.rows[5 * id - 1];
    return {
      ...{ Id: id, Stage: id, StageId: 5 * id },
      ...{ Name: stage?.Name, Icon: stage?.Icon, Map: stage?.Map, Light: stage?.Light, MonsterPreview: stage?.MonsterPreview },
      // One element does less damage and another one more, so two different heroes are useful.
      MapResistance: [
        [1 + (index % 6), 3000],
        [1 + ((index + 3) % 6), -2000],
      ],
      Reward: [...goods({ Gold: 1500 + 1200 * id, PromotionStone: 10 + 8 * id }), [pieceId((index % 6) + 1, pieceStage(5 * id), 3), 1]],
      HelpReward: goods({ Gold: 500 + 400 * id, PromotionStone: 2 + id }),
      // More hp, because two heroes fight.
      LifeCF: 14000,
    };
  }),
);
