import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { must, rowsOf } from './rules';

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

// Reported for the first row only.
must(ThousandDraws, 'Reward', 'a thousand draws in all rows together, as the title promises', ({ Id }) => {
  return Id > 1 || rowsOf('ThousandDraws').reduce((sum, { Reward: [draws] }) => sum + (draws?.[1] ?? 0), 0) === 1000;
});
