import { afterAll, afterEach, beforeAll, expect, test } from 'vitest';
import { CUT } from '../../content/limits';
import { E_CampPosition, E_GlobalConfigKey, E_ItemId } from '../../content/vocabulary';
import { clockTime, Happened, now, Red, simulatedIds } from '../core';
import { settings } from '../core/tables';
import type { Client } from './Client';
import { TestServer } from './TestServer';

const { Normal, JingYing, SubBoss, Boss } = E_CampPosition;
const HOUR = 3600;

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start();
});
afterEach(() => server.command({ clock: 0 }));
afterAll(() => server.stop());

const found = (who: Client, GuildName: string, AutoJoin = 0) =>
  who.ask('guild.create', { GuildName, Notice: '', GuildFlag: 3, GuildFlag2: 2, AutoJoin });
const enrich = (who: Client) => who.ask('test.add.item', { Items: [{ ItemId: E_ItemId.Gold, ItemCount: 1_000_000 }] });
const idOf = async (openId: string): Promise<number> => (await server.state(openId)).userId;

test('a guild can be founded, and accepted players are still members after a new login', async () => {
  const [a, b, poor] = [await server.join('full-a'), await server.join('full-b'), await server.join('poor-c')];
  await expect(found(poor, '空口袋')).rejects.toThrow('GEM_NOT_ENOUGH');
  await expect(found(a, '龙与咖啡')).rejects.toThrow('该营地名已被使用');
  await expect(found(a, '👩\u200D💻营地')).rejects.toThrow('营地名含有无法使用的字符');
  const { GuildId } = await found(a, '橡果探险队');
  expect((await server.state('full-a')).items[E_ItemId.Diamond]).toBe(10_000 - (settings(E_GlobalConfigKey.CampCreateCost)[1] ?? 0));

  // Other players see the new guild before all whose leaders no longer play. Tests found fewer than ten.
  const seen = (await b.ask('guild.list', { Page: 0, PageSize: 10 })).GuildInfoList.map((guild) => guild.GuildId);
  expect(seen).toContain(GuildId);
  expect((await b.ask('guild.find', { FindValue: '探险' })).GuildInfoList).toMatchObject([{ GuildId, ApplyStatus: 0 }]);
  expect(await b.ask('guild.apply', { GuildId })).toMatchObject({ AutoJoin: 0 });
  expect((await b.ask('guild.find', { FindValue: String(GuildId) })).GuildInfoList).toMatchObject([{ GuildId, ApplyStatus: 1 }]);
  await expect.poll(() => a.pushed('red.push').flatMap(({ SystemId }) => SystemId)).toContain(Red.GuildApplication);
  expect((await a.ask('guild.application.list', { Page: 0, PageSize: 20 })).Applications).toMatchObject([{ UserId: await idOf('full-b') }]);
  await a.ask('guild.handle.application', { HandelUserId: 0, Status: 1 });
  await expect.poll(() => b.pushed('guild.push')).toMatchObject([{ PushReason: 1 }]);

  await Promise.all([a.leave(), b.leave()]);
  await server.restart();
  const again = await server.join('full-b');
  expect((await again.ask('main.scene')).GuildId).toBe(GuildId);
  expect(await again.ask('guild.info')).toMatchObject({ GuildName: '橡果探险队', MemberCount: 2, Position: Normal });
});

test('each position has the rights in the table, and no others', async () => {
  const names = ['full-member', 'full-elite', 'full-deputy', 'full-leader'];
  const positions = [Normal, JingYing, SubBoss, Boss];
  const clients = [];
  for (const name of [...names, 'full-target', 'full-late']) clients.push(await server.join(name));
  const [, , , leader, ...others] = clients as [Client, Client, Client, Client, Client, Client];
  const { GuildId } = await found(leader, '守规矩', 1);
  for (const one of [...clients.slice(0, 3), ...others]) await (one as Client).ask('guild.apply', { GuildId });
  for (const i of [1, 2]) {
    await leader.ask('guild.change.position', { HandelUserId: await idOf(names[i] as string), Position: positions[i] });
  }
  const [deputy, target, late] = [await idOf('full-deputy'), await idOf('full-target'), await idOf('full-late')];
  const officers = [SubBoss, Boss];
  const rules: [allowed: E_CampPosition[], act: (who: Client, own: E_CampPosition) => Promise<unknown>][] = [
    [officers, (who) => who.ask('guild.update.notice', { FindValue: '八点见' })],
    [[Boss], (who, own) => who.ask('guild.update.name', { FindValue: `新名字${own}` })],
    [[Boss], (who) => who.ask('guild.update.flag', { GuildFlag: 5 })],
    [[Boss], (who) => who.ask('guild.update.flag2', { GuildFlag: 4 })],
    [officers, (who) => who.ask('guild.application.list', { Page: 0, PageSize: 20 })],
    [officers, (who) => who.ask('guild.handle.application', { HandelUserId: 0, Status: 2 })],
    [officers, (who) => who.ask('guild.change.auto', { AutoJoin: 2 })],
    [officers, (who, own) => who.ask('guild.change.position', { HandelUserId: target, Position: own === Boss ? Normal : JingYing })],
    [officers, (who, own) => who.ask('guild.kickmember', { HandelUserId: own === SubBoss ? late : target })],
    [[Boss], (who) => who.ask('guild.kickmember', { HandelUserId: deputy })],
  ];
  for (const [i, [allowed, act]] of rules.entries()) {
    for (const [j, own] of positions.entries()) {
      const outcome = await act(clients[j] as Client, own).then(
        () => 'done',
        ({ message }) => message,
      );
      expect([i, own, outcome]).toEqual([i, own, allowed.includes(own) ? 'done' : '权限不足']);
    }
  }
  expect(await leader.ask('guild.info')).toMatchObject({
    GuildName: `新名字${Boss}`,
    Notice: '八点见',
    GuildFlag: 5,
    GuildFlag2: 4,
    AutoJoin: 0,
  });
});

test('every officer gets a red dot for each application, and loses it when another officer has answered', async () => {
  const [leader, deputy] = [await server.join('full-boss'), await server.join('full-vice')];
  const { GuildId } = await found(leader, '两位营长');
  const answer = async (name: string, Status: number) => leader.ask('guild.handle.application', { HandelUserId: await idOf(name), Status });
  await deputy.ask('guild.apply', { GuildId });
  await answer('full-vice', 1);
  await leader.ask('guild.change.position', { HandelUserId: await idOf('full-vice'), Position: SubBoss });
  await expect.poll(() => deputy.pushed('guild.push').at(-1)).toMatchObject({ PushReason: 2, NewPostion: SubBoss });
  const dots = () => deputy.pushed('red.push').filter(({ SystemId }) => SystemId.includes(Red.GuildApplication)).length;
  for (const [i, name] of ['full-x', 'full-y', 'full-z'].entries()) {
    await (await server.join(name)).ask('guild.apply', { GuildId });
    await expect.poll(dots).toBe(i + 1);
    await answer(name, 1 + (i % 2));
    await expect.poll(() => deputy.pushed('red.push').at(-1)?.OffSystemId).toEqual([Red.GuildApplication]);
  }
  // A member without that right gets none.
  await (await server.join('full-late')).ask('guild.apply', { GuildId });
  const dotsOf = async (name: string) => (await (await server.join(name)).ask('main.scene')).RedList;
  expect(await dotsOf('full-vice')).toContain(Red.GuildApplication);
  expect(await dotsOf('full-x')).not.toContain(Red.GuildApplication);
});

test('a leader is told who joins without approval, but not each time if somebody leaves and joins in a loop', async () => {
  const [a, b] = [await server.join('full-open'), await server.join('full-loop')];
  const { GuildId } = await found(a, '来去自由', 1);
  for (let i = 0; i < 3; i++) {
    await b.ask('guild.apply', { GuildId });
    await b.ask('guild.quit');
  }
  await a.ask('guild.info');
  expect(a.pushed('guild.push')).toHaveLength(1);
});

test('a guild always has a leader, even if the old one deletes his account, and ends when its last member leaves', async () => {
  const [a, b, c] = [await server.join('full-1'), await server.join('full-2'), await server.join('full-3')];
  const { GuildId } = await found(a, '三人行', 1);
  for (const who of [b, c]) await who.ask('guild.apply', { GuildId });
  await a.ask('guild.change.position', { HandelUserId: await idOf('full-2'), Position: Boss });
  expect((await a.ask('guild.info')).Position).toBe(Normal);
  await c.ask('guild.donate', { DonateId: 2 });
  await b.ask('login.delete.user');
  expect(await c.ask('guild.info')).toMatchObject({ Position: Boss, MemberCount: 2 });
  const { Joined, Promoted, Donated, Left } = Happened;
  const told = (await c.ask('guild.log.list')).GuildLogList.map(({ HandelType }) => HandelType);
  expect(told).toEqual([Promoted, Left, Donated, Promoted, Promoted, Joined, Joined]);
  for (const who of [a, c]) await who.ask('guild.quit');
  expect((await a.ask('guild.find', { FindValue: String(GuildId) })).GuildInfoList).toEqual([]);
});

test('only the leader can disband a guild, and all members get a push', async () => {
  const [a, b, c] = [await server.join('full-4'), await server.join('full-5'), await server.join('full-6')];
  const { GuildId } = await found(a, '昙花一现');
  for (const who of [b, c]) await who.ask('guild.apply', { GuildId });
  await a.ask('guild.handle.application', { HandelUserId: await idOf('full-5'), Status: 1 });
  expect(await c.ask('guild.application.history', { Page: 0, PageSize: 50 })).toMatchObject({ Guilds: [{ GuildId }], TotalNum: 1 });
  await expect(b.ask('guild.disband')).rejects.toThrow('权限不足');
  await a.ask('guild.disband');
  for (const who of [a, b]) await expect.poll(() => who.pushed('guild.push').at(-1)?.PushReason).toBe(-1);
  await expect(b.ask('guild.info')).rejects.toThrow('请先加入营地');
  expect((await c.ask('guild.application.history', { Page: 0, PageSize: 50 })).TotalNum).toBe(0);
});

test('members see at once that another one has opened a chest of the guild boss', async () => {
  const [a, b] = [await server.join('full-fighter'), await server.join('full-watcher')];
  const { GuildId } = await found(a, '首领猎人', 1);
  await b.ask('guild.apply', { GuildId });
  b.frames.length = 0;
  await a.ask('guild.boss.start');
  await a.ask('guild.boss.end', { Damage: 3_000_000 });
  await expect.poll(() => b.pushed('red.push').flatMap(({ SystemId }) => SystemId)).toContain(Red.GuildBoss);
});

test('donations, the bargain and the guild shop work for members', async () => {
  // By then all simulated members have donated.
  await server.command({ clock: clockTime(23) - now() });
  const a = await server.join('full-day');
  await enrich(a);
  const { GuildInfoList } = await a.ask('guild.find', { FindValue: '国王的早餐' });
  const before = GuildInfoList[0];
  // Its members have donated before.
  expect(before?.GuildLv).toBeGreaterThan(1);
  await a.ask('guild.apply', { GuildId: before?.GuildId ?? 0 });
  for (let i = 0; i < 3; i++) await a.ask('guild.donate', { DonateId: 2 });
  await expect(a.ask('guild.donate', { DonateId: 2 })).rejects.toThrow('TIMES_NOT_ENOUGH');
  const info = await a.ask('guild.info');
  expect(info.Exp).toBe((before?.Exp ?? 0) + 90);
  expect(info.Members.find(({ UserName }) => UserName.startsWith('玩家'))).toMatchObject({ TodayDonate: 90, DonateUse: 90 });

  await expect(a.ask('guild.bargain.buy')).rejects.toThrow('请先砍一刀');
  const cut = await a.ask('guild.bargain');
  const share = (100 * (cut.BargainLogList[0]?.BargainNum ?? 0)) / cut.MaxPrice;
  expect([share > CUT.least - 1, share < CUT.most + 1]).toEqual([true, true]);
  expect(cut.NowPrice).toBeLessThan(cut.MaxPrice);
  await expect(a.ask('guild.bargain')).rejects.toThrow('ALREADY_GET');
  const { items } = await server.state('full-day');
  await a.ask('guild.bargain.buy');
  expect((await server.state('full-day')).items[E_ItemId.Diamond]).toBe((items[E_ItemId.Diamond] ?? 0) - cut.NowPrice);
  await expect(a.ask('guild.bargain.buy')).rejects.toThrow('ALREADY_GET');
  expect([cut, await a.ask('guild.bargain.page')]).toMatchObject([
    { IsBargain: 1, IsBuy: 0 },
    { IsBargain: 1, IsBuy: 1 },
  ]);

  await a.ask('guild.buy', { ShopId: 4, Num: 1 });
  await expect(a.ask('guild.buy', { ShopId: 8, Num: 1 })).rejects.toThrow('IS_UNLOCK');
  const { TaskInfo } = await a.ask('guild.task.page');
  expect(TaskInfo.filter(({ Status }) => Status === 1)).toHaveLength(3);
});

test('the price of the bargain also falls with the cut of a player who comes late', async () => {
  const a = await server.join('full-evening');
  const { GuildInfoList } = await a.ask('guild.find', { FindValue: '龙与咖啡' });
  await a.ask('guild.apply', { GuildId: GuildInfoList[0]?.GuildId ?? 0 });
  await server.command({ clock: clockTime(23) - now() });
  const { NowPrice, BargainPeople } = await a.ask('guild.bargain.page');
  const cut = await a.ask('guild.bargain');
  expect(cut.BargainPeople).toBe(BargainPeople + 1);
  expect(cut.NowPrice).toBeLessThan(NowPrice);
});

test('members are shown as online only while they play; simulated ones never play at midnight', async () => {
  const a = await server.join('full-midnight');
  const { GuildInfoList } = await a.ask('guild.find', { FindValue: '国王的早餐' });
  await a.ask('guild.apply', { GuildId: GuildInfoList[0]?.GuildId ?? 0 });
  await server.command({ clock: clockTime(0, 1) - now() });
  const online = (await a.ask('guild.info')).Members.filter(({ LastLoginTime }) => LastLoginTime === -1).map(({ UserId }) => UserId);
  expect(online).toContain(await idOf('full-midnight'));
  expect(online.filter((id) => id <= simulatedIds.last)).toEqual([]);
});

test("simulated players apply to a player's guild, and lead other guilds", async () => {
  const [a, b] = [await server.join('full-host'), await server.join('full-guest')];
  await found(a, '门口的灯');
  const closed = (await b.ask('guild.list', { Page: 0, PageSize: 50 })).GuildInfoList.filter(
    (guild) => !guild.AutoJoin && guild.GuildId < 100_101,
  );
  for (const { GuildId } of closed) await b.ask('guild.apply', { GuildId });
  for (let minutes = 4; minutes < 20; minutes += 4) {
    await server.command({ clock: minutes * 60 });
    await a.ask('guild.info');
  }
  expect((await a.ask('guild.application.list', { Page: 0, PageSize: 20 })).Applications.length).toBeGreaterThan(2);
  const { Position, GuildId, Members } = await b.ask('guild.info');
  expect([Position, closed.some((guild) => guild.GuildId === GuildId)]).toEqual([Normal, true]);
  expect(Members.filter((member) => member.Position === Boss)).toHaveLength(1);

  await enrich(b);
  const untilEvening = (22 - new Date().getHours()) * HOUR;
  for (let day = 1; day < 4; day++) {
    await server.command({ clock: day * 24 * HOUR + untilEvening });
    await b.ask('guild.donate', { DonateId: 2 });
  }
  await b.ask('guild.boss.page');
  expect((await b.ask('guild.info')).Position).toBe(JingYing);
  expect((await b.ask('guild.log.list')).GuildLogList.length).toBeGreaterThan(6);
  const { RankList } = await b.ask('guild.boss.rank.page', { Type: 6 });
  expect(RankList.slice(0, 4).map(({ Rank }) => Rank)).toEqual([1, 2, 3, 4]);
  const scores = RankList.map(({ Score }) => Score);
  expect(scores).toEqual(scores.toSorted((x, y) => y - x));
});

test('chests for the damage of other members light the dot of the guild boss when all fights are used up', async () => {
  const [a, b] = [await server.join('full-strong'), await server.join('full-weak')];
  const { GuildId } = await found(a, '一起打首领', 1);
  await b.ask('guild.apply', { GuildId });
  const fight = async (who: Client, Damage: number) => {
    await who.ask('guild.boss.start');
    await who.ask('guild.boss.end', { Damage });
  };
  for (const damage of [1, 1]) await fight(b, damage);
  const isLit = async () => (await (await server.join('full-weak')).ask('main.scene')).RedList.includes(Red.GuildBoss);
  expect(await isLit()).toBe(false);
  const online = await server.join('full-weak');
  await fight(a, 2_000_000);
  // No further chest is reached.
  await fight(a, 1);
  await online.ask('login.get.time');
  expect(online.pushed('red.push')).toMatchObject([{ SystemId: [Red.GuildBoss] }]);
  expect(await isLit()).toBe(true);
  await (await server.join('full-weak')).ask('guild.boss.box.get.one.key', { Type: 2 });
  expect(await isLit()).toBe(false);
});
