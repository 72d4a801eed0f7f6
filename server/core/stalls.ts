import type { DragonShop, SCShopBuy } from '../../src/auto/messages';
import type { Period } from './clock';
import { Reason } from './codes';
import { counter, limit } from './counters';
import { grant, itemList, spend, times } from './items';
import type { Player } from './Player';
import { int } from './Refusal';
import { type Row, row, rows } from './tables';

/** Tables of shops that take a coin of their own. */
type Stall = 'LoongShop' | 'CampShop';

/** By `LimitType`: in which time an entry may be bought so often. */
const periods: readonly Period[] = ['day', 'week', 'all'];
const mostAtOnce = 999;

const keyOf = (stall: Stall, id: number): string => `${stall}:${id}`;
const periodOf = ({ LimitType }: Row<Stall>): Period => periods[LimitType] ?? 'day';

function entry(p: Player, stall: Stall, goods: Row<Stall>, Index: number): DragonShop {
  return {
    ShopId: goods.Id,
    Reward: itemList(goods.Reward),
    Consume: itemList(goods.Consume),
    BuyCount: counter(p, keyOf(stall, goods.Id), periodOf(goods)),
    LimitCount: goods.LimitCount,
    Index,
    Condition: [...goods.Condition],
  };
}

/** What is sold, and how much of it the player has had. */
export const stallPage = (p: Player, stall: Stall): { ShopList: DragonShop[] } => ({
  ShopList: rows(stall).map((goods, i) => entry(p, stall, goods, i)),
});

/** Sells `Num` of an entry and answers how it stands now. */
export function buyFrom(p: Player, stall: Stall, ShopId: number, Num: number): SCShopBuy {
  const goods = row(stall, ShopId);
  int(Num, 1, mostAtOnce);
  limit(p, keyOf(stall, ShopId), periodOf(goods), goods.LimitCount, Num);
  spend(p, times(goods.Consume, Num), Reason.ShopBuy);
  grant(p, times(goods.Reward, Num), Reason.ShopBuy);
  const { Condition: _, ...NormalShop } = entry(p, stall, goods, rows(stall).indexOf(goods));
  return { NormalShop };
}
