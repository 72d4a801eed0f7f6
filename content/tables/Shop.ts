import { E_RewardVideoReason as Reason } from '../enums';
import { E_BuyType, E_ItemId } from '../vocabulary';
import { code, int, pairs, ref, server, table, text } from './columns';
import { goods } from './goods';
import { fixed, must, priced, rowsOf } from './rules';
import { videosADay } from './VideoAd';

/**
 * One row for each entry of the ordinary shops.
 *
 * - 30 and 31 stamina, 40 and 41 endless tickets, 60 and 61 dragon tickets: first the video, then the purchase
 * - only the first pairs of Reward and Consume are shown and charged
 * - section 3 sells keys and tickets for boxes and draws, whose rows name the entry
 */
export const Shop = table(
  'Shop',
  {
    Id: int,
    /** Name of the goods. */
    Name: text,
    BuyType: code(E_BuyType),
    /** Divided by 1000 for display; 0 = none. */
    Discount: int,
    /** Section: material, gold, draw items, stamina, endless, dragon. */
    Type: server(int),
    /** Position in the section. */
    Index: server(int),
    /** Goods, pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Price, pairs [item id, count]. */
    Consume: server(pairs('Item')),
    /** Purchases a day; 0 = no limit. */
    LimitCount: server(int),
    /** Function without which the goods are useless for many days; they appear when it opens. */
    OpenId: server(ref('FunctionEnabled')),
  },
  [
    { Id: 1, Name: '每日补给', BuyType: 'Free', Type: 1, Index: 1, Reward: goods({ EnhanceStone: 50 }), LimitCount: 1 },
    {
      Id: 2,
      Name: '强化石',
      BuyType: 'Items',
      Type: 1,
      Index: 2,
      Reward: goods({ EnhanceStone: 200 }),
      Consume: goods({ Diamond: 40 }),
      LimitCount: 3,
    },
    {
      Id: 3,
      Name: '升品石',
      BuyType: 'Items',
      Type: 1,
      Index: 3,
      Reward: goods({ PromotionStone: 60 }),
      Consume: goods({ Diamond: 60 }),
      LimitCount: 3,
    },
    {
      Id: 4,
      Name: '训练手册',
      BuyType: 'Items',
      Type: 1,
      Index: 4,
      Reward: goods({ TrainingBook: 20 }),
      Consume: goods({ Diamond: 60 }),
      LimitCount: 3,
    },
    {
      Id: 5,
      Name: '核心精华',
      BuyType: 'Items',
      Type: 1,
      Index: 5,
      Reward: goods({ CoreEssence: 80 }),
      Consume: goods({ Diamond: 60 }),
      LimitCount: 3,
    },
    {
      Id: 6,
      Name: '洗练石',
      BuyType: 'Items',
      Type: 1,
      Index: 6,
      Reward: goods({ RefineStone: 20 }),
      Consume: goods({ Diamond: 60 }),
      LimitCount: 2,
    },
    {
      Id: 7,
      Name: '宝石粉',
      BuyType: 'Items',
      Type: 1,
      Index: 7,
      Reward: goods({ GemDust: 40 }),
      Consume: goods({ Diamond: 40 }),
      LimitCount: 2,
      OpenId: 47,
    },
    {
      Id: 8,
      Name: '天赋书',
      BuyType: 'Items',
      Type: 1,
      Index: 8,
      Reward: goods({ TalentBook: 5 }),
      Consume: goods({ Diamond: 80 }),
      LimitCount: 2,
    },
    {
      Id: 9,
      Name: '材料自选箱',
      BuyType: 'Items',
      Type: 1,
      Index: 9,
      Reward: goods({ MaterialBox: 1 }),
      Consume: goods({ Diamond: 48 }),
      LimitCount: 2,
      Discount: 8000,
    },
    { Id: 10, Name: '免费金币', BuyType: 'Free', Type: 2, Index: 1, Reward: goods({ Gold: 3000 }), LimitCount: 1 },
    {
      Id: 11,
      Name: '视频金币',
      BuyType: 'Video',
      Type: 2,
      Index: 2,
      Reward: goods({ Gold: 10000 }),
      LimitCount: videosADay(Reason.ShopGold),
    },
    {
      Id: 12,
      Name: '一袋金币',
      BuyType: 'Items',
      Type: 2,
      Index: 3,
      Reward: goods({ Gold: 20000 }),
      Consume: goods({ Diamond: 50 }),
      LimitCount: 5,
    },
    {
      Id: 13,
      Name: '一箱金币',
      BuyType: 'Items',
      Type: 2,
      Index: 4,
      Reward: goods({ Gold: 120000 }),
      Consume: goods({ Diamond: 250 }),
      LimitCount: 3,
    },
    {
      Id: 21,
      Name: '普通宝箱钥匙',
      BuyType: 'Items',
      Type: 3,
      Index: 1,
      Reward: goods({ NormalBoxKey: 1 }),
      Consume: goods({ Diamond: 15 }),
    },
    {
      Id: 22,
      Name: '高级宝箱钥匙',
      BuyType: 'Items',
      Type: 3,
      Index: 2,
      Reward: goods({ AdvancedBoxKey: 1 }),
      Consume: goods({ Diamond: 240 }),
    },
    {
      Id: 23,
      Name: '英雄召唤券',
      BuyType: 'Items',
      Type: 3,
      Index: 3,
      Reward: goods({ AdvancedCard: 1 }),
      Consume: goods({ Diamond: 240 }),
    },
    { Id: 24, Name: '自然召唤券', BuyType: 'Items', Type: 3, Index: 4, Reward: goods({ Draw2Ticket: 1 }), Consume: goods({ Diamond: 30 }) },
    { Id: 25, Name: '扭蛋券', BuyType: 'Items', Type: 3, Index: 5, Reward: goods({ Gacha2: 1 }), Consume: goods({ Diamond: 150 }) },
    {
      Id: 30,
      Name: '免费体力',
      BuyType: 'Video',
      Type: 4,
      Index: 1,
      Reward: goods({ Energy: 10 }),
      LimitCount: videosADay(Reason.FreeEnergy),
    },
    {
      Id: 31,
      Name: '体力',
      BuyType: 'Items',
      Type: 4,
      Index: 2,
      Reward: goods({ Energy: 30 }),
      Consume: goods({ Diamond: 50 }),
      LimitCount: 3,
    },
    {
      Id: 40,
      Name: '无尽门票',
      BuyType: 'Video',
      Type: 5,
      Index: 1,
      Reward: goods({ EndlessTicket: 1 }),
      LimitCount: videosADay(Reason.EndlessTicket),
    },
    {
      Id: 41,
      Name: '无尽门票',
      BuyType: 'Items',
      Type: 5,
      Index: 2,
      Reward: goods({ EndlessTicket: 1 }),
      Consume: goods({ Diamond: 50 }),
      LimitCount: 2,
    },
    {
      Id: 60,
      Name: '巨龙门票',
      BuyType: 'Video',
      Type: 6,
      Index: 1,
      Reward: goods({ DragonTicket: 1 }),
      LimitCount: videosADay(Reason.DragonTicket),
    },
    {
      Id: 61,
      Name: '巨龙门票',
      BuyType: 'Items',
      Type: 6,
      Index: 2,
      Reward: goods({ DragonTicket: 1 }),
      Consume: goods({ Diamond: 50 }),
      LimitCount: 2,
    },
  ],
);

fixed(Shop, [30, 31, 40, 41, 60, 61], 'dialogs show them');
must(Shop, 'BuyType', 'a video only in the rows 11, 30, 40 and 60, whose reasons are known', ({ Id, BuyType }) => {
  return (BuyType === E_BuyType.Video) === [11, 30, 40, 60].includes(Id);
});
priced(Shop);

/** Diamonds for a piece of an item. NaN if the shop does not sell it. */
function priceOf(item: number): number {
  const goods = rowsOf('Shop').find(({ Reward: [piece], Consume: [cost] }) => piece?.[0] === item && cost?.[0] === E_ItemId.Diamond);
  return (goods?.Consume[0]?.[1] ?? 0) / (goods?.Reward[0]?.[1] ?? 0);
}

/** Whether an offer for diamonds with a text such as "8折" costs so many tenths of what its goods cost here. */
export function isDiscount({ Desc, Reward, Consume: [cost] }: { Desc: string; Reward: number[][]; Consume: number[][] }): boolean {
  const tenths = (10 * (cost?.[1] ?? 0)) / Reward.reduce((sum, [item = 0, count = 0]) => sum + count * priceOf(item), 0);
  const named = Number(/([\d.]+)折/.exec(Desc)?.[1]);
  return cost?.[0] !== E_ItemId.Diamond || !(Math.abs(tenths - named) > 0.1);
}
