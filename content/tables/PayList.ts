import { YUAN } from '../units';
import { code, int, server, table, text } from './columns';
import { must, rowsOf } from './rules';

/** Pay id, price, name. */
const products: [number, number, string][] = [
  ...[6, 30, 68, 128, 328, 648].map((price, index): [number, number, string] => [index + 1, price, `${YUAN * price}钻石`]),
  [11, 30, '月卡'],
  [12, 68, '至尊月卡'],
  [21, 6, '首充礼包一'],
  [22, 30, '首充礼包二'],
  [23, 98, '首充礼包三'],
  [31, 12, '签到豪礼'],
  [41, 30, '宝石通行证'],
  [42, 30, '宠物通行证'],
  [43, 68, '等级基金'],
  [44, 30, '英雄通行证'],
  [51, 3, '每日特惠'],
  [52, 12, '每周特惠'],
  [53, 30, '每月特惠'],
  [61, 30, '金猪罐'],
  [71, 30, '寻宝通行证'],
  [72, 6, '翻牌礼包'],
  [81, 6, '御剑飞升礼包'],
  [82, 6, '龙焰破穹礼包'],
  [83, 6, '冰晶礼赞礼包'],
  [84, 6, '雷霆之怒礼包'],
  [85, 6, '风卷云翔礼包'],
  [86, 6, '暗影秘宝礼包'],
];

/** A column with pay ids; 0 = none. */
export const product = code({ None: 0, ...Object.fromEntries(products.map(([id, , name]) => [name, id])) });

export const priceOf = (payId: number): number => products.find(([id]) => id === payId)?.[1] ?? 0;

/**
 * One row for each paid product and channel.
 *
 * - the debug channel is 9999: ids from 9999001; pay ids below 1000
 */
export const PayList = table(
  'PayList',
  {
    Id: int,
    /** Price text. */
    PriceLang: text,
    /** Price charged, sent as GoodsPrice. */
    Price: server(int),
    /** Product name, sent as GoodsName. */
    Name: server(text),
  },
  // The development channel, in yuan. No money is charged.
  products.map(([id, price, name]) => ({ Id: 9999000 + id, PriceLang: `¥${price}`, Price: price, Name: name })),
);

/** The pay ids of everything that is sold. All levels of a pass share one. */
const sold = (): number[] => [
  ...[
    ...rowsOf('DiamondPay'),
    ...rowsOf('PrivilegeCard'),
    ...rowsOf('FirstRecharge'),
    ...rowsOf('Permit').filter(({ Level }) => Level === 1),
    ...rowsOf('PreferentialGift'),
    ...rowsOf('Activity'),
    ...rowsOf('FreeReward'),
    ...rowsOf('FlipCardGift'),
  ].map(({ PayId }) => PayId),
  ...rowsOf('PiggyBank').map(({ PayList }) => PayList),
  ...rowsOf('FlipCardPass').flatMap(({ Id, PayId1 }) => (Id === 1 ? PayId1 : [])),
];

must(PayList, 'Id', 'one product: an order carries only the pay id', ({ Id }) => sold().filter((id) => id === Id % 1000).length === 1);
must(PayList, 'Price', 'a price', ({ Price }) => Price);
