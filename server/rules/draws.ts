import { E_OpenId, PET_DRAW } from '../../content/vocabulary';
import type { ItemPush, TreasureShop } from '../../src/auto/messages';
import {
  count,
  counter,
  draw,
  grant,
  ItemType,
  int,
  itemList,
  type Kept,
  limit,
  type Pairs,
  type Player,
  pick,
  Reason,
  Refusal,
  type Rules,
  row,
  rows,
  Section,
  sectionOf,
  spend,
  Task,
  times,
  Video,
} from '../core';

/** `Draw` rows of the draws for heroes. Requests number them from 1. */
const heroes = [3, 4];
const groups: Partial<Record<number, number[]>> = { 2: heroes, 3: [PET_DRAW] };
/** The two boxes, by their `Draw` row. The reason code makes the client show the box opening. */
const boxes: Partial<Record<number, { reason: number; task: number }>> = {
  1: { reason: Reason.TavernBoxAdd, task: Task.TresureCommonGacha },
  2: { reason: Reason.TavernHighBoxAdd, task: Task.TresureAdvancedGacha },
};
/** Value of `useItem` for paying with tickets or keys instead of diamonds. */
const withTickets = 1;

export const fields = {
  /** Item id of the shard that the player has chosen as wish; 0 = none. */
  wish: 0,
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'island.tavern2': (p, { Group }) => ({
    Tavern: (groups[Group] ?? []).map((id) => ({
      ...drawInfo(p, id),
      DrawTimes: counter(p, drawKey(id)),
      DrawPet: id === PET_DRAW ? p.wish : 0,
    })),
    DrawItems: sectionOf(p, Section.DrawItems),
  }),

  'island.tavern.hero'(p, { Type, Count, UseItem }) {
    const id = heroes[int(Type, 1, heroes.length) - 1] ?? 0;
    pay(p, id, Count, UseItem, Reason.TavernHeroDeduct);
    count(p, drawKey(id), Count, 'all');
    const drawn = draw(p, row('Draw', id).DropId, Count);
    const owned = new Set(Object.keys(p.heroes).map(Number));
    const repeated: { HeroId: number; ReplaceItem: Pairs }[] = [];
    const received = drawn.flatMap(([item = 0, amount = 0]): Pairs => {
      if (row('Item', item).Type !== ItemType.Hero || !owned.has(item)) {
        owned.add(item);
        return [[item, amount]];
      }
      const { ReplaceItem } = row('HeroBase', item);
      repeated.push({ HeroId: item, ReplaceItem });
      return ReplaceItem;
    });
    // The replacement is granted, not the repeated hero: the draw shows it, and no other dialog opens before.
    grant(p, received, Reason.TavernHeroAdd);
    count(p, id === heroes[0] ? Task.TavernCommonGacha : Task.TavernAdvancedGacha, Count);
    return {
      RewardList: itemList(received),
      DropItemList: itemList(drawn),
      HeroConfList: repeated.map(({ HeroId, ReplaceItem }) => ({ HeroId, ReplaceItem: itemList(ReplaceItem) })),
      heroList: drawn.flatMap(([item = 0]) => (row('Item', item).Type === ItemType.Hero ? item : [])),
    };
  },

  'shop.treasure.open'(p, { Type, Count, UseReplace }) {
    if (Type === PET_DRAW) return { RewardList: drawPets(p, Count, UseReplace) };
    pay(p, Type, Count, UseReplace, Reason.TavernBoxDeduct);
    openBox(p, Type, Count);
    // The content of the boxes is pushed as items.
    return { RewardList: [] };
  },

  'shop.change.draw.pet'(p, { Confid }) {
    if (Confid && !row('Draw', PET_DRAW).WishReward.some(([shard]) => shard === Confid)) throw new Refusal('PARAMS_ERROR');
    p.wish = Confid;
  },
} satisfies Rules;

export const videos = {
  [Video.ShopBoxNormal]: (p: Player) => openBox(p, 1, 1),
  [Video.ShopBoxAdvanced]: (p: Player) => openBox(p, 2, 1),
};

/** Prices of a draw, and how often it is possible today. */
function drawInfo(p: Player, id: number): TreasureShop {
  const { Consume, ReplaceItem, LimitCount, ShopId } = row('Draw', id);
  const LeftTimes = LimitCount - counter(p, drawKey(id), 'day');
  return { Consume: itemList(Consume), ReplaceItem: itemList(ReplaceItem), LeftTimes, ShopId };
}

export const boxList = (p: Player): TreasureShop[] => Object.keys(boxes).map((id) => drawInfo(p, Number(id)));

function openBox(p: Player, id: number, times: number): void {
  const box = boxes[id];
  if (!box) throw new Refusal('PARAMS_ERROR');
  grant(p, draw(p, row('Draw', id).DropId, times), box.reason);
  count(p, box.task, times);
}

/** Draws shards of cores. Every `WishNum` draws add the wished shard. Without a wish they add a random one of `WishReward`. */
function drawPets(p: Player, times: number, useItem: number): ItemPush[] {
  if (!p.unlocked.includes(E_OpenId.Gacha)) throw new Refusal('IS_UNLOCK');
  const { DropId, WishNum, WishReward } = row('Draw', PET_DRAW);
  const before = counter(p, drawKey(PET_DRAW));
  pay(p, PET_DRAW, times, useItem, Reason.GoodDrawCost);
  count(p, drawKey(PET_DRAW), times, 'all');
  const gains = [...draw(p, DropId, times)];
  const granted = Math.floor((before + times) / WishNum) - Math.floor(before / WishNum);
  for (let i = 0; i < granted; i++) gains.push(WishReward.find(([shard]) => shard === p.wish) ?? pick(p, WishReward) ?? []);
  count(p, Task.Gacha2, times);
  return give(p, gains, Reason.GoodDrawReward);
}

/** Grants the drawn items. `IsNew` marks an item not held before, and shards that have unlocked their core. */
export function give(p: Player, gains: Pairs, reason: number): ItemPush[] {
  return gains.map(([ItemId = 0, ItemCount = 0]) => {
    const core = rows('CoreBase').find(({ PetShard }) => PetShard === ItemId)?.Id;
    const isKnown = () => (core ? p.cores[core] !== undefined : p.items[ItemId] !== undefined);
    const before = isKnown();
    grant(p, [[ItemId, ItemCount]], reason);
    return { ItemId, ItemCount, Param: '', IsNew: !before && isKnown() ? 1 : 0 };
  });
}

const drawKey = (id: number): string => `draw:${id}`;

function pay(p: Player, id: number, n: number, useItem: number, reason: number): void {
  if (n !== 1 && n !== 10) throw new Refusal('PARAMS_ERROR');
  const { Consume, ReplaceItem, LimitCount } = row('Draw', id);
  limit(p, drawKey(id), 'day', LimitCount, n, 'TIMES_NOT_ENOUGH');
  spend(p, times(useItem === withTickets ? ReplaceItem : Consume, n), reason);
}
