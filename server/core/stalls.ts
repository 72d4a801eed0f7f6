import type { ActivityInfo, DragonShop, NormalShop, SCShopBuy } from '../../src/auto/messages';
import type { Period } from './clock';
import { Reason } from './codes';
import { counter, limit, type Span } from './counters';
import { grant, itemList, spend, times } from './items';
import type { Player } from './Player';
import { int } from './Refusal';
import { type Row, row, rows, rowsWith } from './tables';

/** The ordinary shop, the offers of an activity, and shops that take a coin of their own. */
type Stall = 'Shop' | 'TimeLimitGift' | CoinStall;
type CoinStall = 'LoongShop' | 'CampShop';

/** Sections of the ordinary shop, by the `Type` of its rows. */
export enum Section {
  Material = 1,
  Gold,
  /** Keys and tickets for boxes and draws. */
  DrawItems,
  Stamina,
  Endless,
  Dragon,
}

/** By `LimitType`: in which time an entry may be bought so often. */
const periods: readonly Period[] = ['day', 'week', 'all'];
const mostAtOnce = 999;

const keyOf = (stall: Stall, id: number): string => `${stall}:${id}`;
/** What only some of the shops tell of their goods. */
type Goods = Row<Stall> & { LimitType?: number; Index?: number };
const periodOf = ({ LimitType = 0 }: Goods): Period => periods[LimitType] ?? 'day';

const entry = (p: Player, stall: Stall, goods: Goods, span: Span = periodOf(goods)): NormalShop => ({
  ShopId: goods.Id,
  Reward: itemList(goods.Reward),
  Consume: itemList(goods.Consume),
  BuyCount: counter(p, keyOf(stall, goods.Id), span),
  LimitCount: goods.LimitCount,
  Index: goods.Index ?? rows(stall).indexOf(goods),
});

/** What a section of the ordinary shop sells, and how much of it the player has had. */
export const sectionOf = (p: Player, section: Section): NormalShop[] =>
  rowsWith('Shop', 'Type', section).map((goods) => entry(p, 'Shop', goods));

/** The same of a shop with its own coin. */
export const stallPage = (p: Player, stall: CoinStall): { ShopList: DragonShop[] } => ({
  ShopList: rows(stall).map((goods) => ({ ...entry(p, stall, goods), Condition: [...goods.Condition] })),
});

/** What an activity sells; how much of it the player has had counts for each round. */
export const offersOf = (p: Player, round: ActivityInfo): NormalShop[] =>
  rows('TimeLimitGift').map((goods) => entry(p, 'TimeLimitGift', goods, round));

/** Sells `Num` of an entry and answers how it stands now. */
export function buyFrom(p: Player, stall: Stall, ShopId: number, Num: number, reason = Reason.ShopBuy, round?: ActivityInfo): SCShopBuy {
  const goods = row(stall, ShopId);
  const span = round ?? periodOf(goods);
  int(Num, 1, mostAtOnce);
  limit(p, keyOf(stall, ShopId), span, goods.LimitCount, Num);
  spend(p, times(goods.Consume, Num), reason);
  grant(p, times(goods.Reward, Num), reason);
  return { NormalShop: entry(p, stall, goods, span) };
}
