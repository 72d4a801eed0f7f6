import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fault } from './rules';

/**
 * One row for each free-draw reward.
 */
export const ThousandDraws = table(
  'ThousandDraws',
  {
    Id: int,
    /** Stage that must be won. */
    Stage: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  Array.from({ length: 30 }, (_, index) => ({
    Id: index + 1,
    Stage: 2 * (index + 1),
    Reward: goods({ Draw2Ticket: [20, 30, 50][Math.floor(index / 10)] as number }),
  })),
);

ThousandDraws.rules.push(() => {
  const draws = ThousandDraws.rows.reduce((sum, { Reward = [] }) => sum + (Reward[0]?.[1] ?? 0), 0);
  return draws === 1000 ? [] : [fault('ThousandDraws', 0, 'Reward', draws, 'a thousand draws in total, as the title promises')];
});
