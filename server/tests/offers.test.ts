import { afterAll, beforeAll, beforeEach, expect, test } from 'vitest';
import { Task } from '../core';
import type { Player } from '../core/Player';
import { fillTables, readTables, rows } from '../core/tables';
import { Store } from '../Store';
import { TestServer } from './TestServer';

/** Rows for the tests, so that the tests do not depend on what the designers offer. */
const offers = {
  Activity: [{ Id: 1, ActivityId: 'sevenDays', ActivityType: 1, Group: 6, Days: 7, PayId: 0 }],
  RookieDiary: [
    { Id: 1, Name: '', Jump: 0, Day: 1, Order: 1, TaskType: 10, Value: 1, Points: 20, Reward: [[1, 10]] },
    { Id: 2, Name: '', Jump: 0, Day: 2, Order: 1, TaskType: 10, Value: 1, Points: 20, Reward: [[1, 10]] },
  ],
  RookieDiaryBox: [
    { Id: 1, IsShow: 1, Pos: 20, Reward: [[2, 5]] },
    { Id: 2, IsShow: 1, Pos: 40, Reward: [[2, 7]] },
  ],
  RandomGift: [{ Id: 3, Group: 1, Type: 1, Consume: [[2, 10]], Reward: [[1, 500]], RefuseReward: [[1, 7]] }],
  CDKEY: [{ Id: 1, Code: 'ACORN TEA', Reward: [[2, 100]] }],
  LevelsGift: [{ Id: 9, Value: 1, Reward: [[1, 900]], Consume: [[2, 30]], LimitCount: 1 }],
  PrivilegeCard: [{ Id: 1, PayId: 1, Days: 30, Reward: [], DailyReward: [], PrivilegeContent: [[3, 20]], Desc: [] }],
};

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
beforeEach(async () => {
  readTables();
  // Tables are frozen.
  fillTables(structuredClone(offers));
  await server.command({ clock: 0 });
});
afterAll(() => server.stop());

test('tasks of the first seven days can be claimed from their day on, and unclaimed rewards come by mail', async () => {
  const a = await server.join('full-diary');
  const activity = (await a.ask('main.scene')).ActivityList[0];
  expect(activity).toMatchObject({ ActivityId: 'sevenDays', ActivityStat: 1 });
  const own = { ActivityId: 'sevenDays' };
  await expect(a.ask('task.seven.day.page', { ActivityId: 'other' })).rejects.toThrow('活动已结束');
  await expect(a.ask('task.get.seven.day.box.reward', { ...own, Id: 1 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  await expect(a.ask('task.get.seven.day.reward', { ...own, Id: 2 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await a.ask('task.get.seven.day.reward', { ...own, Id: 1 })).toMatchObject({ TotalPoint: 20, Days: 1 });
  const page = await a.ask('task.get.seven.day.box.reward', { ...own, Id: 1 });
  expect(page.ProgressAwards[0]?.Status).toBe(2);

  const mails = async () => (await a.ask('mail.page')).MailInfo.map(({ Reward }) => Reward);
  const before = await mails();
  // The points of the unclaimed task reach the second box.
  const left = [10, 7].map((ItemCount, i) => ({ ItemId: i + 1, ItemCount }));
  for (const day of [6, 7, 8]) {
    await server.command({ clock: day * 86_400 });
    expect((await mails()).slice(before.length)).toEqual(day === 6 ? [] : [left]);
  }
});

test('a random gift is offered when it is due, also after a time offline; it can be claimed once, and the next time is announced', async () => {
  const a = await server.join('full-gift');
  await a.ask('main.scene');
  await a.ask('trigger.random.gift.reward');
  expect(a.pushed('random.gift.push').at(-1)?.GiftInfo?.Id).toBe(0);
  await server.command({ clock: 1900 });
  await a.ask('trigger.random.gift.reward');
  expect(a.pushed('random.gift.push').at(-1)?.GiftInfo?.Id).toBe(3);
  await expect(a.ask('video.get.reward', { VideoType: 113 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  await a.ask('trigger.get.random.gift.reward', { TriggerId: 3 });
  const next = a.pushed('random.gift.push').at(-1);
  expect(next?.GiftInfo?.Id).toBe(0);
  expect(next?.NextRandGiftTime).toBeGreaterThan(Date.now() / 1000 + 7000);
  await expect(a.ask('trigger.get.random.gift.reward', { TriggerId: 3 })).rejects.toThrow('DATA_NOT_FOUND');
  await a.leave();
  const forVideo = [{ Id: 4, Group: 1, Type: 2, Consume: [], Reward: [[1, 500]], RefuseReward: [] }];
  fillTables({ RandomGift: forVideo });
  await server.command({ clock: 20_000 });
  const later = await server.join('full-gift');
  await later.ask('main.scene');
  expect(later.pushed('random.gift.push').at(-1)?.GiftInfo?.Id).toBe(4);
  await expect(later.ask('trigger.get.random.gift.reward', { TriggerId: 4 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  await later.ask('video.get.reward', { VideoType: 113 });
});

test('a gift code works once, and a lost stage offers a gift until it is bought', async () => {
  const a = await server.join('full-code');
  await a.ask('main.verify.code', { Code: 'Acorn tea ' });
  await expect(a.ask('main.verify.code', { Code: 'ACORN TEA' })).rejects.toThrow('ALREADY_GET');
  await expect(a.ask('main.verify.code', { Code: 'OAK' })).rejects.toThrow('兑换码无效');
  await a.ask('battle.level.start', { StageId: 1 });
  const half = { StageId: 1, Result: 0, Progress: 5000, MaxProgress: 10000, Blood: 0, MonsterKill: 3, Codex: [] };
  const preview = await a.ask('battle.check.reward', { StageId: 1, Progress: 5000, MaxProgress: 10000 });
  expect(await a.ask('battle.level.result', half)).toMatchObject({ LevelPassGift: { ShopId: 9 }, Reward: preview.Reward });
  await a.ask('battle.level.start', { StageId: 1 });
  await a.ask('battle.level.result', { ...half, Progress: 0 });
  // The result dialog waits for this push, also when it is empty.
  expect(a.pushed('item.push').at(-1)?.LeftItemList).toEqual([]);
  await a.ask('trigger.level.reward', { TriggerId: 9 });
  await a.ask('battle.level.start', { StageId: 1 });
  expect((await a.ask('battle.level.result', half)).LevelPassGift).toBeNull();
  await a.ask('video.get.reward', { VideoType: 108 });
  await expect(a.ask('video.get.reward', { VideoType: 108 })).rejects.toThrow('CAN_NOT_GET_REWARD');
});

test('a chain of free gifts starts when its function is unlocked, and another one a week later', async () => {
  const chain = { ActivityType: 16, Group: 12, Days: 7, PayId: 0 };
  fillTables({
    Activity: [1, 2].map((id) => ({ Id: id, ActivityId: `chain${id}`, ...chain }) as { Id: number }),
    FreeReward: [1, 2].map((id) => ({ Id: id, ActivityId: `chain${id}`, Type: 1, Reward: [] }) as { Id: number }),
    FunctionEnabled: [{ Id: 25, UnlockType: [[2, 2]] } as { Id: number }],
  });
  const a = await server.join('chain');
  const running = async () => (await a.ask('main.scene')).ActivityList.map(({ ActivityId }) => ActivityId);
  expect(await running()).toEqual([]);
  await a.ask('test.add.item', { Items: [{ ItemId: 4, ItemCount: 1000 }] });
  expect(a.pushed('activity.push').map(({ ActivityList }) => ActivityList[0]?.ActivityId)).toEqual(['chain1']);
  expect(await running()).toEqual(['chain1']);
  await server.command({ clock: 7 * 86400 });
  expect(await running()).toEqual(['chain2']);
});

test('guild tasks are for members, and their points unlock the chests', async () => {
  const a = await server.join('full-member');
  await expect(a.ask('guild.task.page')).rejects.toThrow('请先加入营地');
  for (let battle = 0; battle < 3; battle++) {
    await a.ask('battle.level.start', { StageId: 1 });
    await a.ask('battle.level.result', { StageId: 1, Result: 1, Progress: 100, MaxProgress: 100, Blood: 10000, MonsterKill: 3 });
  }
  const { Id } = rows('CampTask').find(({ TaskType }) => TaskType === Task.LevelBattle) ?? { Id: 0 };
  await expect(a.ask('guild.get.reward', { Id })).rejects.toThrow('CAN_NOT_GET_REWARD');

  await server.restart(async (data) => {
    const store = new Store(data);
    for (const id of store.all('player').keys()) (store.change('player', id) as Player).guildId = 1;
    store.save();
    await store.close();
  });
  const b = await server.join('full-member');
  await expect(b.ask('guild.get.pot.reward', { Id: 1 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect(await b.ask('guild.get.reward', { Id })).toMatchObject({ Type: 4, Progress: 20 });
  expect((await b.ask('guild.get.pot.reward', { Id: 1 })).ProgressAwards.map(({ Status }) => Status)).toEqual([2, 0, 0, 0]);
  await expect(b.ask('guild.get.reward', { Id })).rejects.toThrow('ALREADY_GET');
});
