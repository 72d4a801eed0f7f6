import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { only } from './rules';

/**
 * One row for each day of the seven-day sign-in.
 */
export const WeekSign = table(
  'WeekSign',
  {
    Id: int,
    /** Login day, 1 to 7. */
    Value: server(int),
    /** Pairs [item id, count]. */
    FreeReward: server(pairs('Item')),
  },
  [
    goods({ Diamond: 100, NormalBoxKey: 2 }),
    [[301, 1]],
    goods({ AdvancedCard: 1, TrainingBook: 30 }),
    goods({ Gacha2: 2, CoreEssence: 60 }),
    goods({ AdvancedBoxKey: 1, EnhanceStone: 200 }),
    goods({ AdvancedCard: 2, PromotionStone: 100 }),
    [[8053, 30], ...goods({ Diamond: 200 })],
  ].map((reward, index) => ({ Id: index + 1, Value: index + 1, FreeReward: reward })),
);

only(WeekSign, [1, 2, 3, 4, 5, 6, 7], 'a place in the dialog for each');
