import { int, pairs, server, table } from './columns';
import { type Goods, goods } from './goods';

/** Free and paid reward, by day. */
const days: [Goods, Goods][] = [
  [{ Diamond: 40 }, { NormalBoxKey: 2 }],
  [{ TrainingBook: 15 }, { Diamond: 80 }],
  [{ NormalBoxKey: 3 }, { CoreEssence: 80 }],
  [{ CoreEssence: 60 }, { AdvancedCard: 1 }],
  [{ Diamond: 40 }, { PromotionStone: 80 }],
  [{ Gacha2: 1 }, { Diamond: 120 }],
  [{ AdvancedCard: 1 }, { AdvancedBoxKey: 2 }],
];

/**
 * One row for each day of the sign-in gifts.
 */
export const SignReward = table(
  'SignReward',
  {
    Id: int,
    /** Price of signing late, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
    /** Pairs [item id, count]. */
    PayReward: server(pairs('Item')),
  },
  days.map(([free, paid], index) => ({
    Id: index + 1,
    Consume: goods({ Diamond: 30 }),
    FreeReward: goods(free),
    PayReward: goods(paid),
  })),
);
