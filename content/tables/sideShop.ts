import { E_BuyType } from '../vocabulary';
import { code, int, ints, pairs, server, text } from './columns';

/** Columns of the shops of the guild and of the dragon. */
export const sideShop = {
  Id: int,
  /** Name of the goods. */
  Name: text,
  /** Only Items and Free are usable. */
  BuyType: code(E_BuyType),
  /** Period of LimitCount and page of its label: 0 a day, 1 a week, 2 for good. */
  LimitType: int,
  /** Second value = level needed; empty = none. */
  Condition: ints,
  /** Goods, pairs [item id, count]. */
  Reward: server(pairs('Item')),
  /** Price, pairs [item id, count]. */
  Consume: server(pairs('Item')),
  /** Purchases; 0 = no limit. */
  LimitCount: server(int),
};
