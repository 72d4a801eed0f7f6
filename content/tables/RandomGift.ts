import { int, pairs, ref, server, table } from './columns';
import { goods } from './goods';
import { must } from './rules';

const offers = [
  { Group: 1, Reward: goods({ Gold: 3000, Diamond: 10 }) },
  { Group: 1, Reward: goods({ EnhanceStone: 60 }) },
  { Group: 2, Type: 1, Consume: goods({ Diamond: 60 }), Reward: goods({ TrainingBook: 30, CoreEssence: 60 }) },
  { Group: 2, Type: 1, Consume: goods({ Gold: 20000 }), Reward: goods({ PromotionStone: 40, GemDust: 20 }) },
  { Group: 3, Type: 2, Reward: goods({ NormalBoxKey: 1, Diamond: 20 }) },
  { Group: 3, Type: 2, Reward: goods({ Gacha2: 1 }) },
  { Group: 3, Type: 2, Reward: goods({ TrainingBook: 20, CoreEssence: 40 }) },
  { Group: 4, Type: 1, Consume: goods({ Diamond: 150 }), Reward: goods({ AdvancedBoxKey: 1, RefineStone: 5 }) },
];

/**
 * One row for each random gift offer.
 */
export const RandomGift = table(
  'RandomGift',
  {
    Id: int,
    /** RandomChat row. */
    Group: server(ref('RandomChat')),
    /** 0 free, 1 for items, 2 for a video. */
    Type: server(int),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Reward for refusing, pairs [item id, count]. It makes up for the offer. */
    RefuseReward: server(pairs('Item')),
  },
  offers.map((offer, index) => ({ Id: index + 1, ...offer, RefuseReward: goods({ Diamond: 5 }) })),
);

must(RandomGift, 'Consume', 'a price for Type 1 only', ({ Type, Consume }) => (Type === 1) === Consume.length > 0);
