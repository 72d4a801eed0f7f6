import { int, pairs, server, table } from './columns';

/**
 * One row for each account level.
 */
export const AccountLevel = table(
  'AccountLevel',
  {
    Id: int,
    /** Experience of that level; full value of the bar. */
    Exp: int,
    /** Items for reaching the level, pairs [item id, count]; sent as LevelUpReward. */
    Reward: server(pairs('Item')),
  },
  // Each level takes slightly longer than the one before. Every fifth gives twice as much. The stamina lasts through a player's
  // first session.
  Array.from({ length: 80 }, (_, i) => {
    const level = i + 1;
    return {
      Id: level,
      Exp: Math.round((60 + 45 * level + 4 * level ** 2) / 10) * 10,
      Reward: [
        [2, level % 5 ? 20 : 50],
        [1, 500 + 250 * level],
        [3, level <= 12 ? 20 : 5],
      ],
    };
  }),
);
