import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each one-off reward beside the month cards.
 *
 * - 1 once the month cards are open, 2 for who holds both
 */
export const TrafficReward = table(
  'TrafficReward',
  {
    Id: int,
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Reward: goods({ Diamond: 100, NormalBoxKey: 1 }) },
    { Id: 2, Reward: goods({ AdvancedCard: 2, Diamond: 200 }) },
  ],
);
