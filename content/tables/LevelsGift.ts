import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each stage gift.
 *
 * - offered after a lost stage
 */
export const LevelsGift = table(
  'LevelsGift',
  {
    Id: int,
    /** Stage to which it belongs. */
    Value: int,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases. */
    LimitCount: server(int),
  },
  // Materials that help with the stage.
  Array.from({ length: 12 }, (_, index) => {
    const step = index + 1;
    return {
      Id: step,
      Value: 5 * step,
      Reward: goods({ EnhanceStone: 100 + 60 * step, TrainingBook: 10 + 5 * step, PromotionStone: 20 + 15 * step }),
      Consume: goods({ Diamond: 60 + 20 * step }),
      LimitCount: 1,
    };
  }),
);
