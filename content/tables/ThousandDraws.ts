import { int, pairs, server, table } from './columns';
import { goods } from './goods';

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
  // Ten times 20, 30 and 50: a thousand draws, as the title promises.
  Array.from({ length: 30 }, (_, index) => ({
    Id: index + 1,
    Stage: 2 * (index + 1),
    Reward: goods({ Draw2Ticket: [20, 30, 50][Math.floor(index / 10)] as number }),
  })),
);
