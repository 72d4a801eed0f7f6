import { MOST_AT_ONCE } from '../../content/limits';
import type { ActivityInfo, DragonShop, NormalShop, SCShopBuy } from '../../src/auto/messages';
import type { Period } from './clock';
import { Reason } from './codes';
import { counter, limit, type Span } from './counters';
import { grant, itemList, spend, times } from './items';
import type { Player } from './Player';
import { int } from './Refusal';
import { type Row, row, rows, rowsWith } from './tables';

/** Tables of the ordinary shop, the offers of an activity, and shops with a currency of their own. */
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

/** Periods of the purchase limit, by `LimitType`. */
const periods: readonly Period[] = ['day', 'week', 'all'];

const keyOf = (stall: Stall, id: number): string => `${stall}:${id}`;
/** A row of goods, with columns that only some of the shops have. */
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

/** Goods of a section of the ordinary shop whose function is open, with the number that the player has bought. */
export const sectionOf = (p: Player, section: Section): NormalShop[] =>
  rowsWith('Shop', 'Type', section)
    .filter(({ OpenId }) => !OpenId || p.unlocked.includes(OpenId))
    .map((goods) => entry(p, 'Shop', goods));

/** Goods of a shop with its own currency, with the number that the player has bought. */
export const stallPage = (p: Player, stall: CoinStall): { ShopList: DragonShop[] } => ({
  ShopList: rows(stall).map((goods) => ({ ...entry(p, stall, goods), Condition: [...goods.Condition] })),
});

/** Goods of an activity, with the number that the player has bought in this round. */
export const offersOf = (p: Player, round: ActivityInfo): NormalShop[] =>
  rows('TimeLimitGift').map((goods) => entry(p, 'TimeLimitGift', goods, round));

/** Sells `Num` of an entry and returns the updated entry. */
export function buyFrom(p: Player, stall: Stall, ShopId: number, Num: number, reason = Reason.ShopBuy, round?: ActivityInfo): SCShopBuy {
  const goods = row(stall, ShopId);
  const span = round ?? periodOf(goods);
  int(Num, 1, MOST_AT_ONCE);
  limit(p, keyOf(stall, ShopId), span, goods.LimitCount, Num);
  spend(p, times(goods.Consume, Num), reason);
  grant(p, times(goods.Reward, Num), reason);
  return { NormalShop: entry(p, stall, goods, span) };
}
