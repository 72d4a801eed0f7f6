import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fixed } from './rules';

/**
 * One row for each flip-count target.
 *
 * - the last one is shown large
 */
export const FlipCardTarget = table(
  'FlipCardTarget',
  {
    Id: int,
    /** Flips needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Value: 5, Reward: goods({ NormalBoxKey: 1 }) },
    { Id: 2, Value: 15, Reward: goods({ Diamond: 50 }) },
    { Id: 3, Value: 30, Reward: goods({ Gacha2: 1 }) },
    { Id: 4, Value: 50, Reward: goods({ AdvancedBoxKey: 1 }) },
    { Id: 5, Value: 80, Reward: goods({ AdvancedCard: 2 }) },
    { Id: 6, Value: 120, Reward: goods({ CoreBox: 20, Diamond: 200 }) },
  ],
);

fixed(FlipCardTarget, [1], 'the first target');
