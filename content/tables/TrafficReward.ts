import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { only } from './rules';

/**
 * One row for each one-off reward beside the month cards.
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

// The first row is available when the month cards are unlocked, the second when the player owns both.
only(TrafficReward, [1, 2], 'a place in the dialog for each');
