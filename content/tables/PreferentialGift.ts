import { E_PackBuyType } from '../vocabulary';
import { code, int, pairs, server, table, text } from './columns';
import { goods } from './goods';
import { product } from './PayList';
import { must, once, priced } from './rules';
import { isDiscount } from './Shop';

/**
 * One row for each special offer.
 */
export const PreferentialGift = table(
  'PreferentialGift',
  {
    Id: int,
    /** 1 daily, 2 weekly, 3 monthly. */
    Type: int,
    /** Has other numbers than the column in Shop. */
    BuyType: code(E_PackBuyType),
    /** Pay id of a pack for Money. */
    PayId: product,
    Name: text,
    /** Discount text; empty = none. */
    Desc: text,
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price of a pack for Items, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases per period; 0 = no limit. */
    LimitCount: server(int),
  },
  [
    { Id: 101, Type: 1, BuyType: 'Free', Name: '每日免费礼包', Reward: goods({ Diamond: 10, EnhanceStone: 40 }), LimitCount: 1 },
    { Id: 102, Type: 1, BuyType: 'Video', Name: '每日视频礼包', Reward: goods({ NormalBoxKey: 1, TrainingBook: 5 }), LimitCount: 1 },
    {
      Id: 103,
      Type: 1,
      BuyType: 'Items',
      Name: '每日材料礼包',
      Reward: goods({ CoreEssence: 60, PromotionStone: 40 }),
      LimitCount: 1,
      Consume: goods({ Diamond: 60 }),
      Desc: '7折',
    },
    {
      Id: 104,
      Type: 1,
      BuyType: 'Money',
      Name: '每日特惠',
      Reward: goods({ Diamond: 60, NormalBoxKey: 1, TrainingBook: 20 }),
      LimitCount: 1,
      PayId: 51,
      Desc: '超值',
    },
    { Id: 201, Type: 2, BuyType: 'Free', Name: '每周免费礼包', Reward: goods({ Diamond: 50, Gacha2: 1 }), LimitCount: 1 },
    { Id: 202, Type: 2, BuyType: 'Video', Name: '每周视频礼包', Reward: goods({ AdvancedCard: 1 }), LimitCount: 1 },
    {
      Id: 203,
      Type: 2,
      BuyType: 'Items',
      Name: '每周宝石礼包',
      Reward: goods({ AdvancedBoxKey: 2, GemDust: 60 }),
      LimitCount: 1,
      Consume: goods({ Diamond: 350 }),
      Desc: '6.5折',
    },
    {
      Id: 204,
      Type: 2,
      BuyType: 'Money',
      Name: '每周特惠',
      Reward: goods({ Diamond: 240, AdvancedCard: 2, CoreBox: 10 }),
      LimitCount: 1,
      PayId: 52,
      Desc: '超值',
    },
    { Id: 301, Type: 3, BuyType: 'Free', Name: '每月免费礼包', Reward: goods({ Diamond: 100, AdvancedBoxKey: 1 }), LimitCount: 1 },
    { Id: 302, Type: 3, BuyType: 'Video', Name: '每月视频礼包', Reward: goods({ WeaponSoul: 1 }), LimitCount: 1 },
    {
      Id: 303,
      Type: 3,
      BuyType: 'Items',
      Name: '每月武器礼包',
      Reward: goods({ WeaponSoul: 2, RefineStone: 30 }),
      LimitCount: 1,
      Consume: goods({ Diamond: 800 }),
      Desc: '8折',
    },
    {
      Id: 304,
      Type: 3,
      BuyType: 'Money',
      Name: '每月特惠',
      Reward: goods({ Diamond: 600, HeroBox: 20, AdvancedBoxKey: 3 }),
      LimitCount: 1,
      PayId: 53,
      Desc: '超值',
    },
  ],
);

once(PreferentialGift, 'BuyType', 'one Video for each Type: its reward is asked for without a name', ({ Type, BuyType }) => {
  return BuyType === E_PackBuyType.Video && Type;
});
must(PreferentialGift, 'Desc', 'the discount on the prices of the shop', isDiscount);
priced(PreferentialGift);
