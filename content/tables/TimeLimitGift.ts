import { int, pairs, server, table, text } from './columns';
import { goods } from './goods';
import { must } from './rules';
import { isDiscount } from './Shop';

/**
 * One row for each limited-time offer.
 */
export const TimeLimitGift = table(
  'TimeLimitGift',
  {
    Id: int,
    Desc: text,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases in a round. */
    LimitCount: server(int),
  },
  [
    { Id: 1, Desc: '扭蛋券 8折', Reward: goods({ Gacha2: 1 }), Consume: goods({ Diamond: 120 }), LimitCount: 3 },
    { Id: 2, Desc: '英雄召唤券 8折', Reward: goods({ AdvancedCard: 1 }), Consume: goods({ Diamond: 190 }), LimitCount: 2 },
    { Id: 3, Desc: '核心碎片自选箱', Reward: goods({ CoreBox: 5 }), Consume: goods({ Diamond: 150 }), LimitCount: 2 },
    { Id: 4, Desc: '金币换训练手册', Reward: goods({ TrainingBook: 20 }), Consume: goods({ Gold: 20000 }), LimitCount: 2 },
  ],
);

must(TimeLimitGift, 'Consume', 'a price', ({ Consume }) => Consume.length);
must(TimeLimitGift, 'Desc', 'the discount on the prices of the shop', isDiscount);
