import { E_ItemId } from '../../content/vocabulary';
import type { RewardBase, SCThreeDrawGet, SCThreeDrawPage } from '../../src/auto/messages';
import {
  count,
  counter,
  int,
  itemList,
  type Kept,
  limit,
  now,
  type Pairs,
  type Player,
  pick,
  Reason,
  Refusal,
  type Rules,
  random,
  row,
  Section,
  sectionOf,
  spend,
  Task,
  times,
  Video,
} from '../core';
import { give } from './draws';

const slotCount = 3;
const mostTimes = 3;
const luckOfDraw = 10;
/** Qualities of items. When the player's luck has reached a threshold, one slot has at least this quality. */
const epic = 4;
const legend = 5;
/** `Type` of the client's automatic draws. */
const automatic = 2;
const automaticKey = 'wheel:auto';
/** `Status` of a slot that was drawn. */
const drawnSlot = 2;

interface Wheel {
  /** Item and count of each slot; empty before the first visit. */
  slots: Pairs;
  /** Items of the slots that were drawn. */
  drawn: number[];
  luck: number;
  multiple: number;
  renewAt: number;
  /** True after a draw. Giving up the slots once sets it back. */
  mayGiveUp: boolean;
}

export const fields = {
  wheel: (): Wheel => ({ slots: [], drawn: [], luck: 0, multiple: 1, renewAt: 0, mayGiveUp: false }),
};
declare module '../core/Player' {
  interface Player extends Kept<typeof fields> {}
}

export const routes = {
  'three.draw.page': (p) => page(p),

  'three.draw.get'(p, { Type }): SCThreeDrawGet {
    const wheel = wheelOf(p);
    const { Consume, MaxDrawTime } = settings();
    if (Type === automatic) limit(p, automaticKey, 'day', MaxDrawTime, 1, 'TIMES_NOT_ENOUGH');
    spend(p, times(Consume, wheel.multiple), Reason.ThreeDrawCost);
    const open = wheel.slots.filter(([item = 0]) => !wheel.drawn.includes(item));
    const won = pick(p, open) ?? [];
    const [LotteryId = 0] = won;
    const GetReward = give(p, times([won], wheel.multiple), Reason.ThreeDrawReward);
    count(p, Task.Draw2);
    const LotteryPoolOld = pool(wheel);
    wheel.luck += luckOfDraw * wheel.multiple;
    wheel.mayGiveUp = true;
    wheel.drawn.push(LotteryId);
    const isLast = open.length === 1;
    if (isLast) renew(p);
    return { ...page(p), isNewPool: isLast ? 1 : 0, LotteryPoolOld, LotteryId, GetReward };
  },

  'three.draw.change.multiple'(p, { Multiple }) {
    wheelOf(p).multiple = int(Multiple, 1, mostTimes);
    return page(p);
  },

  'three.draw.give.up'(p) {
    const wheel = wheelOf(p);
    if (!wheel.mayGiveUp) throw new Refusal('请先召唤一次');
    wheel.mayGiveUp = false;
    renew(p);
    return page(p);
  },

  'three.draw.refresh'(p) {
    spend(p, [[E_ItemId.Diamond, settings().RefreshCost]], Reason.ThreeDrawCost);
    renew(p);
    return page(p);
  },
} satisfies Rules;

export const videos = { [Video.Draw2Refresh]: renew };

const settings = () => row('Draw2', 1);

/** The player's wheel, with new slots if the time of the old ones is over, or too far ahead because the clock was set back. */
function wheelOf(p: Player): Wheel {
  const left = p.wheel.renewAt - now();
  if (left <= 0 || left > settings().RefreshTime) renew(p);
  return p.wheel;
}

/** Draws new slots. Enough luck brings one of at least epic or legend quality; legend uses the luck up. */
function renew(p: Player): void {
  const { wheel } = p;
  const { LuckyVal, DropId, RefreshTime } = settings();
  const [some = 0, much = 0] = LuckyVal;
  const least = wheel.luck >= much ? legend : wheel.luck >= some ? epic : 0;
  if (least === legend) wheel.luck = 0;
  const rest = [...row('Drop', DropId).Reward];
  const take = (quality: number): number[] => {
    const good = rest.filter(([item = 0]) => row('Item', item).Quality >= quality);
    const slot = pick(p, good, ([, , weight = 0]) => weight) ?? [];
    rest.splice(rest.indexOf(slot), 1);
    return slot.slice(0, 2);
  };
  const slots = [take(least)];
  while (slots.length < slotCount) slots.splice(Math.floor(random(p) * (slots.length + 1)), 0, take(0));
  wheel.slots = slots;
  wheel.drawn = [];
  wheel.renewAt = now() + RefreshTime;
}

const pool = ({ slots, drawn, multiple }: Wheel): RewardBase[] =>
  slots.map(([item = 0, amount = 0], i) => ({
    Award: itemList([[item, amount * multiple]]),
    Status: drawn.includes(item) ? drawnSlot : 0,
    Pos: i,
    Id: i,
  }));

function page(p: Player): SCThreeDrawPage {
  const wheel = wheelOf(p);
  const { Consume, ShopId, MaxDrawTime } = settings();
  return {
    Lucky: wheel.luck,
    Multiple: wheel.multiple,
    LotteryPool: pool(wheel),
    GetPool: wheel.drawn,
    NextRefreshTime: wheel.renewAt - now(),
    LotteryCost: itemList(times(Consume, wheel.multiple)),
    ShopId,
    JumpShop: sectionOf(p, Section.DrawItems).find((entry) => entry.ShopId === ShopId),
    DrawTime: counter(p, automaticKey, 'day'),
    MaxDrawTime,
  };
}
