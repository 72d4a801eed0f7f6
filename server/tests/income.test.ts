import { beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { YUAN } from '../../content/units';
import { E_ActGroup, E_ItemId } from '../../content/vocabulary';
import type { ItemBase, SCDailyRecharge, SCPatrolInfo, SCRechargeOrder, SCRoletteTime, SCTaskPage } from '../../src/auto/messages';
import { runningActivities } from '../core/activities';
import { clockTime, now, numberOf, setOffset, weekday } from '../core/clock';
import { once } from '../core/counters';
import { grant, times } from '../core/items';
import { power } from '../core/power';
import { changeStamina, stamina, staminaCap } from '../core/stamina';
import { readTables, row, rows } from '../core/tables';
import { daily, due } from '../rules';
import { give } from '../rules/draws';
import { pay } from '../rules/recharge';
import { Solo } from './Solo';

beforeAll(() => {
  readTables();
  // Only the tests move the clock: in each second that passes, a patrol earns gold.
  vi.useFakeTimers({ toFake: ['Date'] });
});
beforeEach(() => setOffset(0));

test('many early claims of patrol income give as much as a single one', () => {
  const income = (claims: number) => {
    setOffset(0);
    const solo = new Solo(30);
    for (let claim = 1; claim <= claims; claim++) {
      setOffset((claim * 3 * 3600) / claims);
      solo.ask('patrol.get.reward', { PatrolType: 1 });
    }
    return solo.me.items;
  };
  const once = income(1);
  expect(Object.keys(once).length).toBeGreaterThan(3);
  expect(income(15)).toEqual(once);
});

test('fast patrols bring the income of two hours, and at least a fifth more of every item with the month card', () => {
  for (const stage of [2, 30, 60]) {
    const income = (cards: Record<number, number>): number[] => {
      const solo = new Solo(stage);
      solo.me.cards = cards;
      const letters = solo.ask('patrol.get.reward', { PatrolType: 2 }) as { body: { Rewards?: ItemBase[] } }[];
      return letters.flatMap(({ body }) => body.Rewards ?? []).map(({ ItemCount }) => ItemCount);
    };
    const usual = income({});
    expect(usual.length).toBeGreaterThan(3);
    const solo = new Solo(stage);
    solo.ask('patrol.get.reward', { PatrolType: 2 });
    const [patrol] = solo.ask('patrol.info', {}) as { body: SCPatrolInfo }[];
    // The first patrol has been out for four hours.
    expect(patrol?.body).toMatchObject({ remainingTries: 2, PatrolTime: 4 * 3600 });
    expect(usual).toEqual(patrol?.body.TimePatrolReward?.map(({ ItemCount }) => 2 * ItemCount));
    expect(income({ 2: now() + 86_400 })).toEqual(usual.map((count) => Math.ceil((12 * count) / 10)));
  }
});

test('who holds the better month card can send out any number of fast patrols', () => {
  const solo = new Solo(30);
  solo.me.cards = { 2: now() + 86_400 };
  for (let i = 0; i < 4; i++) solo.ask('patrol.get.reward', { PatrolType: 2 });
  expect(solo.ask('patrol.info', {})[0]?.body).toMatchObject({ remainingTries: -1 });
});

test('the wheel stops at its sectors in proportion to their weights', () => {
  const solo = new Solo(59);
  solo.me.rnd = 7;
  solo.me.items[E_ItemId.LuckyWheelTicket] = 5000;
  const sectors = rows('OnlineWheel');
  const stops = new Map(sectors.map(({ Id }) => [Id, 0]));
  for (let i = 0; i < 500; i++) {
    const letters = solo.ask('online.roulette.open', { ActivityId: 'luckyWheel', RoletteTime: 10 }) as { body: Partial<SCRoletteTime> }[];
    for (const id of letters.flatMap(({ body }) => body.RewardId ?? [])) stops.set(id, (stops.get(id) ?? 0) + 1);
  }
  const all = sectors.reduce((sum, { Weight }) => sum + Weight, 0);
  for (const { Id, Weight } of sectors) expect(Math.abs((stops.get(Id) ?? 0) / 5000 - Weight / all), `${Id}`).toBeLessThan(0.02);
});

test('random gifts differ', () => {
  const solo = new Solo(30);
  const offered = Array.from({ length: 20 }, (_, i) => {
    setOffset(i * 7200);
    solo.ask('trigger.random.gift.reward', {});
    const TriggerId = solo.me.offer.id;
    if (TriggerId) solo.ask('trigger.refuse.random.gift.reward', { TriggerId });
    return TriggerId;
  });
  expect(new Set(offered).size).toBeGreaterThan(2);
});

test('a trial hero has the level and stars of the hero in use', () => {
  const solo = new Solo(30);
  const life = (): number => {
    const [letter] = solo.ask('player.attr.temp', { TempId: 4 }) as { body: { attr: { HP: number } } }[];
    return letter?.body.attr.HP ?? 0;
  };
  const before = life();
  solo.me.heroes[solo.me.hero] = { level: 40, star: 2 };
  expect(life()).toBeGreaterThan(1.5 * before);
});

test('heroes who stay at home help with what their levels unlock', () => {
  const { me } = new Solo(30);
  const among = (level: number) => {
    for (const { Id } of rows('HeroBase')) if (Id !== me.hero) me.heroes[Id] = { level, star: 0 };
    return power(me).Power;
  };
  expect(among(50)).toBeGreaterThan(among(1));
});

test.each([
  [1, []],
  [6, []],
  [7, ['欢迎回来']],
])('players who were away for a week get a gift: %i days', (days, titles) => {
  const solo = new Solo(30);
  solo.me.day = numberOf('day') - days;
  daily(solo.me, solo);
  expect(solo.me.mails.map(({ title }) => title)).toEqual(titles);
});

test('every day fills up the tickets for battles', () => {
  const solo = new Solo(59);
  const tickets = [E_ItemId.EndlessTicket, E_ItemId.PvpTicket, E_ItemId.DragonTicket, E_ItemId.TeamTicket];
  solo.me.items = {};
  due(solo.me, solo);
  expect(tickets.filter((ticket) => !solo.me.items[ticket])).toEqual([]);
  // What is left of them is not added.
  const full = { ...solo.me.items };
  solo.me.items[E_ItemId.PvpTicket] = 2;
  due(solo.me, solo);
  expect(solo.me.items[E_ItemId.PvpTicket]).toBe(2);
  setOffset(86_400);
  due(solo.me, solo);
  expect(solo.me.items).toEqual(full);
});

test('goods with a weekly limit are back on Monday, not on the next day', () => {
  const solo = new Solo(59);
  solo.me.items[E_ItemId.DragonCoin] = 1_000_000;
  const monday = clockTime(0, 8 - weekday()) - now();
  const goods = rows('LoongShop').find(({ LimitType }) => LimitType === 1);
  const buyOn = (day: number) => {
    setOffset(monday + day * 86_400);
    solo.ask('dragon.fight.buy', { ShopId: goods?.Id, Num: goods?.LimitCount });
  };
  buyOn(0);
  expect(() => buyOn(6)).toThrow('BUY_LIMIT');
  buyOn(7);
});

test('the points of daily tasks count for a day on one bar, and until Monday on the other', () => {
  const solo = new Solo(30);
  const monday = clockTime(0, 8 - weekday()) - now();
  setOffset(monday);
  for (const points of [E_ItemId.DailyTaskActive, E_ItemId.WeelkyTaskActive]) grant(solo.me, [[points, 20]], 0);
  const bars = [0, 1, 7].map((day) => {
    setOffset(monday + day * 86_400);
    const page = solo.ask('task.page', { Type: 2 }).find(({ route }) => route === 'task.page')?.body as SCTaskPage | undefined;
    return [page?.Progress, page?.WeekProgress];
  });
  expect(bars).toEqual([
    [20, 20],
    [0, 20],
    [0, 0],
  ]);
});

test('a clock that is set back over midnight does not renew daily rewards', () => {
  const { me } = new Solo(30);
  const take = () => once(me, 'gift', 'day');
  setOffset(86_400);
  take();
  setOffset(0);
  expect(take).toThrow('ALREADY_GET');
  setOffset(86_400);
  expect(take).toThrow('ALREADY_GET');
  setOffset(2 * 86_400);
  take();
});

test('stamina that is spent after a long rest does not come back at once', () => {
  const solo = new Solo(30);
  const { me } = solo;
  const n = staminaCap(me);
  me.vit = { n, at: now() - 86_400 };
  changeStamina(me, -5, 0);
  expect(stamina(me).n).toBe(n - 5);
  expect(solo.ask('shop.power', {}).at(-1)?.body).toMatchObject({ MissPower: 5 });
});

test('stamina, patrol income, food and random gifts go on when the clock is set back', () => {
  const solo = new Solo(30);
  setOffset(30 * 86_400);
  due(solo.me, solo);
  solo.ask('patrol.get.reward', { PatrolType: 1 });
  solo.me.vit = { n: 0, at: now() };
  solo.me.offer.next = now();
  setOffset(0);
  due(solo.me, solo);
  solo.ask('trigger.random.gift.reward', {});
  expect(solo.me.offer.next).toBeLessThanOrEqual(now() + 1800);
  setOffset(3600);
  expect(stamina(solo.me).n).toBeGreaterThan(0);
  expect(now() - solo.me.patrolAt).toBeGreaterThanOrEqual(3600);
  solo.me.foods = [];
  setOffset(86_400);
  due(solo.me, solo);
  expect(solo.me.foods.length).toBeGreaterThan(0);
});

test.each([
  ['ten minutes', {}, 10],
  ['eight minutes with the month card', { 1: now() + 86_400 }, 12],
])('a point of stamina comes every %s, also while some is spent', (_, cards, points) => {
  const { me } = new Solo(30);
  me.cards = cards;
  me.vit = { n: 0, at: now() };
  for (let minutes = 25; minutes <= 100; minutes += 25) {
    setOffset(60 * minutes);
    changeStamina(me, -1, 0);
  }
  expect(stamina(me).n).toBe(points - 4);
});

test('what nobody eats in the canteen is gone after some time', () => {
  const solo = new Solo(30);
  const [first, later] = [1, 3].map((days) => {
    setOffset(days * 86_400);
    due(solo.me, solo);
    const letters = solo.ask('island.canteen', {}) as { body: { FoodList?: { CreateTime: number }[] } }[];
    return letters.flatMap(({ body }) => body.FoodList ?? []).map(({ CreateTime }) => CreateTime);
  });
  expect(first?.length).toBeGreaterThan(0);
  expect(later?.length).toBe(first?.length);
  expect(later?.filter((food) => first?.includes(food))).toEqual([]);
});

test('drawn shards are new only when they unlock their core', () => {
  const { me } = new Solo(30);
  const missing = rows('CoreBase').find(({ Id, Hide }) => !Hide && !me.cores[Id]);
  const isNew = [1, 100, 1].map((shards) => give(me, [[missing?.PetShard ?? 0, shards]], 0)[0]?.IsNew);
  expect(isNew).toEqual([0, 1, 0]);
});

test('who has paid for something that is no longer on sale gets diamonds for the price', () => {
  const solo = new Solo(30);
  const order = solo.ask('recharge.create.order', { Channel: 9999, PayId: 21 }).at(-1)?.body as SCRechargeOrder;
  solo.me.firstRecharge[1] = now();
  pay(solo, order.TradeNo, 0);
  expect(solo.me.items[E_ItemId.Diamond]).toBe(YUAN * order.GoodsPrice);
});

test('a hero who comes again brings shards', () => {
  const { me } = new Solo(30);
  grant(me, [[301, 3]], 0);
  expect([Object.keys(me.heroes), me.items]).toEqual([['300', '301'], Object.fromEntries(times(row('HeroBase', 301).ReplaceItem, 2))]);
});

test('a month card that is bought again goes on for another month', () => {
  const solo = new Solo(30);
  for (let i = 0; i < 2; i++) {
    const letters = solo.ask('recharge.create.order', { Channel: 9999, PayId: 11 }) as { body: Partial<SCRechargeOrder> }[];
    pay(solo, letters.find(({ body }) => body.TradeNo)?.body.TradeNo ?? '', 0);
  }
  const told = solo.ask('mail.page', {}).findLast(({ route }) => route === 'privilege.push');
  expect(told?.body).toMatchObject({ Privilege: { PrivilegeId: 1, LeftDays: 60 } });
});

test('each day with a payment has a reward of its own', () => {
  const solo = new Solo(59);
  const { me } = solo;
  const daily = { ActivityId: 'dailyRecharge', DailyType: 1, Group: 1, Days: 2 };
  const ask = <T>(route: string, body: object) => solo.ask(route, body).find((letter) => letter.route === route)?.body as T | undefined;
  setOffset(86_400);
  pay(solo, ask<SCRechargeOrder>('recharge.create.order', { Channel: 9999, PayId: 1 })?.TradeNo ?? '', 0);
  const promised = ask<SCDailyRecharge>('activity.daily.recharge.new', daily)?.List[0]?.Daily[1]?.Reward ?? [];
  const before = { ...me.items };
  ask('activity.daily.recharge.reward.new', daily);
  expect(promised.map(({ ItemId }) => (me.items[ItemId] ?? 0) - (before[ItemId] ?? 0))).toEqual(promised.map(({ ItemCount }) => ItemCount));
});

test('payments that were broken off do not keep anybody from buying for long', () => {
  const solo = new Solo(30);
  const order = () => solo.ask('recharge.create.order', { Channel: 9999, PayId: 1 });
  for (let i = 0; i < 100; i++) order();
  expect(order).toThrow('未支付的订单过多');
  setOffset(86_400);
  order();
});

test('a new level begins with the experience that the last one has left over', () => {
  const { me } = new Solo(30);
  Object.assign(me, { level: 1, exp: 0 });
  grant(me, [[E_ItemId.Exp, row('AccountLevel', 1).Exp + 5]], 0);
  expect([me.level, me.exp]).toEqual([2, 5]);
});

test('at the highest level the experience stays full', () => {
  const { me } = new Solo(30);
  const last = rows('AccountLevel').at(-1);
  me.level = last?.Id ?? 0;
  grant(me, [[E_ItemId.Exp, 1_000_000]], 0);
  expect([me.level, me.exp]).toEqual([last?.Id, last?.Exp]);
});

test('newcomers get their seven days, also on a server that opened long before', () => {
  const { me } = new Solo(30);
  const from = (opened: number) => runningActivities(me, opened).find(({ Group }) => Group === E_ActGroup.SevenDay)?.StartTime;
  expect(from(now() - 100 * 86_400)).toBe(clockTime(0));
  expect(from(now())).toBe(clockTime(0));
});
