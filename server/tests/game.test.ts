import { once } from 'node:events';
import { mkdir, mkdtemp, writeFile } from 'node:fs/promises';
import type { IncomingMessage } from 'node:http';
import { networkInterfaces, tmpdir } from 'node:os';
import path from 'node:path';
import Database from 'libsql';
import { afterAll, beforeAll, describe, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { E_GlobalConfigKey, E_Switch } from '../../content/vocabulary';
import type { ItemBase } from '../../src/auto/messages';
import { E_RankType } from '../../src/modules/Rank/E_Rank';
import { hostOf, isOwnPage } from '../callers';
import { type Account, Entry, entryOf, type Guild, grant, type Player, Reason, Red, Task, type World } from '../core';
import { row, rows, setting, settings } from '../core/tables';
import { Link } from '../Link';
import { fields, routes } from '../rules';
import { Store } from '../Store';
import { startServer } from '../server';
import { Client, join } from './Client';
import { removeRecords } from './removeRecords';
import { ServerProcess } from './ServerProcess';
import { TestServer } from './TestServer';

const day = 86400;
const won = { Result: 1, Progress: 100, MaxProgress: 100, Blood: 10000, MonsterKill: 99_999, Codex: [100, 305] };
let server: TestServer;
/** Milliseconds that `battle.level.data` has taken. */
let worked = 0;

beforeAll(async () => {
  Object.assign(routes, {
    // Throws after it has changed the record.
    'core.battle'(p: Player) {
      grant(p, [[1, 1000]], 0);
      p.team.length = 0;
      delete p.lastReward;
      throw new Error('half way, on purpose');
    },
    // Takes far longer than a player can save up.
    'battle.level.data'() {
      worked += 900;
    },
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Turns would measure a busy machine, or the other tests in this process. Here the server always has a processor.
  vi.spyOn(process, 'cpuUsage').mockReturnValue({ user: 1e12, system: 0 });
  server = await TestServer.start();
});
afterAll(() => server.stop());

const itemsOf = (client: Client) =>
  new Map(client.pushed('item.push').flatMap((push) => push.LeftItemList.map((item) => [item.ItemId, item.ItemCount])));

test('a full server still lets its own players in', () => {
  expect([{}, { 4: 1 }].map((characters) => entryOf({ characters } as Account, 4))).toEqual([Entry.Full, Entry.Open]);
});

test('a new player wins the first stage, and the record is kept after a restart', async () => {
  const gate = await server.gate();
  await gate.ask('account.login', { OpenId: ' newcomer ' });
  // As a phone writes it.
  expect(await gate.ask('account.login', { OpenId: 'Newcomer' })).toMatchObject({ OpenId: 'newcomer' });
  const { ServerList } = await gate.ask('account.get.server', { OpenId: 'newcomer' });
  expect(ServerList[0]?.ServerUrl).toBe(`ws://localhost:${server.port}/game/1`);
  expect(await gate.ask('account.enter.server', { OpenId: 'newcomer', ServerId: 1 })).toMatchObject({ Result: 1 });
  expect(await gate.ask('account.enter.server', { OpenId: 'newcomer', ServerId: 3 })).toMatchObject({ Result: 2 });
  expect(await gate.ask('account.enter.server', { OpenId: 'newcomer', ServerId: 4 })).toMatchObject({ Result: 3 });
  const { MyLastServer, ServerList: all } = await gate.ask('account.get.server', { OpenId: 'newcomer' });
  expect([MyLastServer, all.map(({ MainTainStatus }) => MainTainStatus)]).toEqual([1, [1, 1, 2, 1]]);
  // Nor can they be entered past the gate.
  for (const [id, why] of [
    [3, '服务器维护中'],
    [4, '停止创建角色'],
  ] as const) {
    const closed = await Client.connect(`ws://localhost:${server.port}/game/${id}`);
    await expect(closed.ask('login.login', { OpenId: 'newcomer' })).rejects.toThrow(why);
  }

  const a = await server.join('newcomer');
  const time = await a.ask('login.get.time');
  expect(time.CorssDayTimeStamp).toBeGreaterThan(time.Timestamp);
  const stage = await a.ask('battle.level.start', { StageId: 1 });
  expect(stage.AreaList).toHaveLength(stage.StageLength);
  expect(stage.AreaList[0]?.MinorPoolConfig).toBe(1);
  expect(stage.AreaList.at(-1)?.BossConf).toEqual([stage.BoosConf?.Mosnters[0], 10000, 10000]);
  expect((await a.ask('player.attr.info')).attr?.CoreList).toHaveLength(4);
  a.frames.length = 0;
  const { Reward } = await a.ask('battle.level.result', { StageId: 1, ...won });
  // What the result shows comes before it, and what opens dialogs after it.
  const answer = a.heard.indexOf('battle.level.result');
  expect([a.heard.slice(0, answer).sort(), a.heard.slice(answer + 1).sort()]).toEqual([
    ['equip.add.push', 'exp.push', 'item.push', 'item.push'],
    ['red.push', 'scene.push', 'task.push'],
  ]);
  const [result, welcome] = a.pushed('item.push');
  const things = (items: readonly ItemBase[] = []) => items.map(({ ItemId, ItemCount }) => [ItemId, ItemCount]).sort();
  expect(things(result?.LeftItemList)).toEqual(things(Reward));
  expect(welcome?.LeftItemList.find((item) => item.ItemId === 98)?.ItemCount).toBe(1);

  const home = await a.ask('main.scene');
  expect(home.UserInfo).toMatchObject({ MaxStage: 1, Level: 1 });
  // Reported monsters and kills count only as far as the stage can have them.
  expect(home.UnlockMonster).toEqual([100]);
  expect((await server.state('newcomer')).counts.all?.n[Task.MonsterKill]).toBeLessThan(1000);
  expect(home.UnlockScene).toContain(8);
  expect(home.EquipPart?.EquipPart).toHaveLength(6);
  // The same end reported again gives no second reward.
  expect(await a.ask('battle.level.result', { StageId: 1, ...won })).toMatchObject({ Reward });

  await server.restart();
  const b = await server.join('newcomer');
  const again = await b.ask('main.scene');
  expect(again.ItemList).toEqual(home.ItemList);
  expect(again.UserInfo).toEqual(home.UserInfo);

  // The same start again costs no more stamina, until the battle has ended.
  const stamina = async (): Promise<number> => (await server.state('newcomer')).vit.n;
  const before = await stamina();
  for (let i = 0; i < 2; i++) await b.ask('battle.level.start', { StageId: 1 });
  expect(await stamina()).toBe(before - 5);
  await b.ask('battle.level.result', { StageId: 1, Progress: 0, MaxProgress: 1 });
  await b.ask('battle.level.start', { StageId: 1 });
  expect(await stamina()).toBe(before - 10);
});

test('records that were saved before a field was added get the field at the login', async () => {
  const a = await server.join('veteran');
  const { UserInfo } = await a.ask('main.scene');
  const now = await server.state('veteran');
  const founder = await server.join('full-founder');
  await founder.ask('guild.create', { GuildName: '老营地', Notice: '', GuildFlag: 1, GuildFlag2: 1, AutoJoin: 1 });
  await founder.ask('guild.boss.start');
  await founder.ask('guild.boss.end', { Damage: 3_000_000 });
  await server.restart(async (data) => {
    const store = new Store(data);
    for (const id of store.all('player').keys()) {
      const p = store.change('player', id) as Player;
      const { guildId } = p;
      for (const name of [...Object.keys(fields), 'best', 'mails', 'cards']) delete p[name as 'fight'];
      p.guildId = guildId;
    }
    for (const id of store.all('guild').keys()) delete (store.change('guild', id) as Partial<Guild>).damage;
    delete (store.change('world', 0) as Partial<World>).switches;
    store.save();
    await store.close();
  });
  const b = await server.join('veteran');
  expect((await b.ask('main.scene')).UserInfo).toEqual(UserInfo);
  expect(Object.keys(await server.state('veteran')).sort()).toEqual(Object.keys(now).sort());
  // What was counted for it before still opens the guild's chests.
  expect((await (await server.join('full-founder')).ask('guild.boss.page')).GuildDamage).toBe(3_000_000);
});

test('lists leave out players who have been away for long, but these can be found, keep their names, and can return', async () => {
  for (const name of ['sleeper', 'full-asleep']) await (await server.join(name)).leave();
  const [{ userId }, { userId: recent }] = [await server.state('sleeper'), await server.state('full-asleep')];
  await server.restart(async (data) => {
    const store = new Store(data);
    const p = store.change('player', userId) as Player;
    Object.assign(p, { name: '睡美人', maxStage: 60, seen: p.seen - 60 * day, friends: undefined });
    (store.change('player', recent) as Player).seen -= 20 * day;
    store.save();
    store.letGo();
    const there = [...store.all('player').keys()];
    expect([there.includes(userId), there.includes(recent)]).toEqual([false, true]);
    expect(store.get('player', userId)?.maxStage).toBe(60);
    await store.close();
  });
  const b = await server.join('full-awake');
  const ranked = async () => (await b.ask('island.rank.page', { Type: E_RankType.Stage })).RankList.map(({ PlayerId }) => PlayerId);
  expect(await ranked()).not.toContain(String(userId));
  const [someone] = (await b.ask('friend.recommend.friends')).FriendList;
  for (const NewName of [someone?.UserName, '睡美人\u3164'])
    await expect(b.ask('main.change.name', { NewName, UseType: 2 })).rejects.toThrow('该昵称已被使用');
  expect((await b.ask('friend.look.friend', { PlayerId: '睡美人' })).FriendList).toMatchObject([{ FriendUserId: userId, MaxStage: 60 }]);
  expect(await ranked()).not.toContain(String(userId));
  await (await server.join('sleeper')).ask('friend.add.friend', { PlayerId: '100001' });
  expect(await ranked()).toContain(String(userId));
});

test('a server that runs for long does not keep players in memory who have left', async () => {
  vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
  const sweep = vi.spyOn(Store.prototype, 'makeRoom');
  await server.restart();
  await (await server.join('leaver')).leave();
  const { userId } = await server.state('leaver');
  const isKept = (): boolean => {
    vi.advanceTimersByTime(600_000);
    const store = sweep.mock.contexts[0] as Store;
    return [...store.all('player').keys()].includes(userId);
  };
  expect(isKept()).toBe(true);
  await server.command({ clock: 31 * day });
  expect(isKept()).toBe(false);
  await server.command({ clock: 0 });
  sweep.mockRestore();
  vi.useRealTimers();
  await server.restart();
});

test('players who had won all main tasks are offered the ones that were added, and only once', async () => {
  await server.veteran('finished');
  const offeredAfter = async (id: number) => {
    await server.restart(async (data) => {
      const store = new Store(data);
      const [userId] = [...store.all('player')].find(([, { openId }]) => openId === 'finished') ?? [0];
      (store.change('player', userId) as Player).mainTask = { id, base: 0 };
      store.save();
      await store.close();
    });
    return (await (await server.join('finished')).ask('main.scene')).TaskInfo?.Id;
  };
  const last = rows('GuideTask').at(-1)?.Id ?? 0;
  expect([await offeredAfter(0), await offeredAfter(last + 1)]).toEqual([37, 0]);
});

describe('refused without effect', () => {
  const huge = 2_147_483_647;
  test.each([
    ['battle.level.start', { StageId: -1 }, 'CONF_NOT_FOUND'],
    ['battle.level.result', { StageId: 2, ...won }, '期间开始了别的战斗'],
    ['battle.check.reward', { StageId: 1, Progress: 200, MaxProgress: 100 }, 'PARAMS_ERROR'],
    ['chapter.choose', { StartIndex: 1, Limit: huge }, 'PARAMS_ERROR'],
    ['chapter.get.reward', { Stage: 59 }, 'CAN_NOT_GET_REWARD'],
    ['item.choose.box', { ItemId: 1, ChooseId: 0, ItemCount: 1 }, 'ITEM_ERROR'],
    ['item.choose.box', { ItemId: 51, ChooseId: 0, ItemCount: -5 }, 'PARAMS_ERROR'],
    ['item.choose.box', { ItemId: 51, ChooseId: 99, ItemCount: 1 }, 'PARAMS_ERROR'],
    ['item.choose.box', { ItemId: 51, ChooseId: 0, ItemCount: 1 }, '不足'],
    ['item.fragment', { ItemId: 50, MergeCount: huge }, 'PARAMS_ERROR'],
    ['main.change.avatar', { NewAvatar: 999 }, 'IS_UNLOCK'],
    ['main.change.name', { NewName: '阿橡', UseType: 2 }, 'GEM_NOT_ENOUGH'],
    ['main.change.super.hero', { HeroIdList: [12345] }, 'DATA_NOT_FOUND'],
    ['mail.reward', { MailId: '7' }, 'DATA_NOT_FOUND'],
    ['task.get.reward', { Id: -1 }, 'CONF_NOT_FOUND'],
    ['task.get.pot.reward', { Id: 4 }, 'CAN_NOT_GET_REWARD'],
    ['island.codex.reward', { monsterId: 100 }, 'IS_UNLOCK'],
    ['island.get.food', { CreateTime: 5 }, 'FOOD_EXPIRED'],
    ['friend.agree.friend', { PlayerIdList: ['100001'] }, '该申请已失效'],
    ['friend.give.friend', { PlayerIdList: ['100001'] }, '对方已不是你的好友'],
    ['friend.receive.gift', { UserIdList: [100001] }, 'ALREADY_GET'],
    ['video.get.reward', { VideoType: 108 }, 'CAN_NOT_GET_REWARD'],
    ['video.get.reward', { VideoType: 106 }, '功能未开启'],
    ['island.tavern', undefined, '功能未开启'],
    ['core.battle', undefined, '服务器错误'],
  ] as const)('%s %j', async (route, body, why) => {
    const a = await server.join('poor-refused');
    // The first request of the day gives tickets. It must not count as an effect of the refused one.
    await a.ask('login.get.time');
    const { seen: _, ...before } = await server.state('poor-refused');
    const heard = a.heard.length;
    await expect(a.ask(route as never, body as never)).rejects.toThrow(why);
    expect(await server.state('poor-refused')).toMatchObject(before);
    await a.ask('login.get.time');
    expect(a.heard.slice(heard)).toEqual(['login.get.time']);
    await a.leave();
  });
});

test('without test mode, test routes and commands are refused', async () => {
  const data = await mkdtemp(path.join(tmpdir(), 'server-'));
  const strict = await startServer({ port: 0, data });
  const a = await join(strict.port, 'full-cheat');
  const { UserInfo, ConfigList } = await a.ask('main.scene');
  expect(UserInfo?.Level).toBe(1);
  // The page hides the testers' desk.
  expect(ConfigList).toContainEqual(expect.objectContaining({ systemKey: E_Switch.Testers, ConfigValue: '2' }));
  await expect(a.ask('test.add.item', { Items: [{ ItemId: 1, ItemCount: 1 }] })).rejects.toThrow('仅测试模式可用');
  await expect(a.ask('battle.level.start', { StageId: 2 })).rejects.toThrow('IS_UNLOCK');
  await a.ask('battle.level.start', { StageId: 1 });
  await expect(a.ask('battle.level.result', { StageId: 1, ...won })).rejects.toThrow('战斗结果异常');
  expect((await fetch(`http://localhost:${strict.port}/test`, { method: 'POST' })).status).toBe(404);
  // A flood of new accounts is stopped; known players can still log in. On a busy computer the server takes some more meanwhile.
  const flood = Array.from({ length: 1100 }, (_, i) => a.ask('login.login', { OpenId: `flood-${i}` }));
  await expect(Promise.all(flood)).rejects.toThrow('新玩家过多');
  await join(strict.port, 'full-cheat');
  await strict.close();
  removeRecords(data);
});

const outside = Object.values(networkInterfaces())
  .flatMap((list = []) => list)
  .find(({ family, internal }) => family === 'IPv4' && !internal)?.address;
test.skipIf(!outside)('other machines reach the server only if HOST allows it, and can never give test commands', async () => {
  await expect(fetch(`http://${outside}:${server.port}/`)).rejects.toThrow();
  const data = await mkdtemp(path.join(tmpdir(), 'server-'));
  const open = await startServer({ port: 0, data, testMode: true, host: '0.0.0.0' });
  const guest = await Client.connect(`ws://${outside}:${open.port}/game/1`);
  await guest.ask('login.login', { OpenId: 'full-guest' });
  await expect(guest.ask('test.add.item', { Items: [{ ItemId: 1, ItemCount: 1 }] })).rejects.toThrow('仅测试模式可用');
  const command = { method: 'POST', headers: { 'Content-Type': 'application/json' }, body: '{}' };
  expect((await fetch(`http://${outside}:${open.port}/test`, command)).status).toBe(403);
  await open.close();
  removeRecords(data);
});

test('a server that stops stores the last minutes of players who are online', async () => {
  const a = await server.join('last-minutes');
  const { seen } = await server.state('last-minutes');
  await server.command({ clock: 120 });
  await server.restart();
  await a.leave();
  expect((await server.state('last-minutes')).seen).toBeGreaterThanOrEqual(seen + 120);
  await server.command({ clock: 0 });
});

test('requests need a login, and a second login ends the first', async () => {
  const stranger = await server.gate();
  await expect(stranger.ask('main.scene')).rejects.toThrow('功能未开启');
  const a = await server.join('twice');
  const b = await server.join('twice');
  await expect(a.ask('mail.page')).rejects.toThrow();
  expect(a.kicked).toBe('其他用户登录');
  await b.ask('mail.page');
});

test('a device that is back online does not end the session on the one that the player has taken meanwhile', async () => {
  const moves: number[] = [];
  const login = async (Visit: number, IsBack = 0): Promise<Client> => {
    const client = await Client.connect(`ws://localhost:${server.port}/game/1`);
    moves.push((await client.ask('login.login', { OpenId: 'two-devices', Visit, IsBack })).Moves);
    return client;
  };
  await (await login(1)).leave();
  await (await login(1, 1)).leave();
  const phone = await login(2);
  await expect(login(1, 1)).rejects.toThrow('其他用户登录');
  await phone.ask('mail.page');
  await phone.leave();
  await (await login(2, 1)).ask('mail.page');
  await login(1);
  expect(moves).toEqual([1, 1, 2, 2, 3]);
});

test('silent connections are closed, and those without a login; players who only look on stay', async () => {
  const watching = await server.join('watching');
  const start = Date.now();
  const clock = vi.spyOn(Date, 'now');
  const lookAfter = (seconds: number) => {
    clock.mockReturnValue(start + seconds * 1000);
    return watching.ask('login.get.time');
  };
  for (const seconds of [50, 100]) await lookAfter(seconds);
  const others = [await server.gate(), await server.join('silent')];
  let seconds = 100;
  // The clock goes on, because on a busy computer the silent one sends another ping before the server looks.
  const areOpen = async () => {
    seconds += 50;
    await lookAfter(seconds);
    return others.some(({ isOpen }) => isOpen);
  };
  await expect.poll(areOpen).toBe(false);
  clock.mockRestore();
});

test('when too much waits for all clients together, those who do not read are cut', async () => {
  const deaf = await Promise.all(Array.from({ length: 20 }, (_, i) => server.join(`deaf-${i}`)));
  const waiting = vi.spyOn(Link.prototype, 'unsent', 'get').mockReturnValue(7 * 2 ** 20);
  await expect.poll(() => deaf.some(({ isOpen }) => isOpen)).toBe(false);
  // What waited for them no longer counts.
  const other = await server.join('not-deaf');
  waiting.mockClear();
  await expect.poll(() => waiting.mock.calls.length).toBeGreaterThan(3);
  await other.ask('login.get.time');
  waiting.mockRestore();
});

test('while several players keep the server busy, another one from the same address is served at once', async () => {
  const busy = await Promise.all(['busy-1', 'busy-2', 'busy-3'].map((name) => server.join(name)));
  const other = await server.join('not-busy');
  // Ten minutes after the logins, which take long on a busy computer, everybody has saved up time again.
  const start = performance.now() + 600_000;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => start + worked);
  const work = () => busy.map((one) => one.ask('battle.level.data', {}));
  await Promise.all(work());
  let served = 0;
  for (const answer of work())
    answer.then(
      () => served++,
      () => {},
    );
  await other.ask('login.get.time');
  expect(served).toBeLessThan(3);
  for (const one of busy) await one.leave();
  clock.mockRestore();
});

test('players hear of a change only when it is on the disk', async () => {
  const a = await server.join('patient');
  let flush = () => {};
  const written = new Promise<void>((resolve) => {
    flush = resolve;
  });
  const disk = vi.spyOn(Store.prototype as unknown as { planSync(): void }, 'planSync').mockImplementation(function (this: Store) {
    this.written = written;
  });
  const answer = a.ask('main.change.guid', { NewGuid: -1 });
  await expect.poll(() => disk.mock.calls.length).toBeGreaterThan(0);
  await fetch(`http://localhost:${server.port}/`);
  expect(a.heard).not.toContain('main.change.guid');
  flush();
  await answer;
  disk.mockRestore();
});

test('while nothing can be saved, players are told so, and their records stay as they were', async () => {
  const a = await server.join('unlucky');
  const disk = vi.spyOn(Database.prototype, 'exec').mockImplementation(() => {
    throw new Error('database or disk is full');
  });
  const change = () => a.ask('main.change.guid', { NewGuid: -1 });
  for (let i = 0; i < 3; i++) await expect(change()).rejects.toThrow('服务器无法保存数据');
  const told = vi.mocked(console.error).mock.calls.filter(([text]) => String(text).startsWith('Nothing can be saved'));
  expect(told).toHaveLength(1);
  disk.mockRestore();
  expect((await server.state('unlucky')).guide).not.toBe(-1);
  await change();
  expect((await server.state('unlucky')).guide).toBe(-1);
});

test.each<[string, Record<string, string>, boolean]>([
  ['the page itself', { origin: 'http://localhost:9105', host: 'localhost:9105' }, true],
  ['the page on a phone', { origin: 'http://192.168.1.5:9105', host: '192.168.1.5:9105' }, true],
  ['the page of npm run dev', { origin: 'http://localhost:5173', host: 'localhost:9105' }, true],
  ['a foreign page', { origin: 'https://evil.example' }, false],
  ['a foreign page in a frame', { origin: 'null' }, false],
  ['a foreign page whose name has the address of this machine', { origin: 'http://evil.example', host: 'evil.example' }, false],
  ['another page of this machine', { origin: 'http://localhost:3000' }, false],
])('a connection from %s', async (_, headers, isOpened) => {
  const socket = new WebSocket(`ws://localhost:${server.port}/game/1`, { headers });
  const opened = await new Promise((resolve) => socket.on('open', () => resolve(true)).on('error', () => resolve(false)));
  socket.terminate();
  expect(opened).toBe(isOpened);
});

test('the operator reads once which page was refused, and what to set if it is the own one', async () => {
  await server.restart();
  const log = vi.mocked(console.error).mockClear();
  for (let i = 0; i < 2; i++) await expect(server.gate('https://game.example')).rejects.toThrow();
  expect(log.mock.calls).toEqual([[expect.stringMatching(/https:\/\/game.example was refused.* set DOMAIN/)]]);
});

test.each([
  ['the name and port', 'game.example:8443'],
  ['the name only', 'game.example'],
  ['the address of the server', '127.0.0.1:9105'],
])('behind a proxy that passes on %s, the server knows its page', (_, host) => {
  const from = (origin: string) => ({ headers: { host, origin } }) as IncomingMessage;
  expect(hostOf(from('https://game.example:8443'), 'Game.example')).toBe('game.example:8443');
  expect(isOwnPage(from('https://game.example:8443'), 'Game.example')).toBe(true);
  expect(isOwnPage(from('https://evil.example:8443'), 'Game.example')).toBe(false);
});

test.each([
  ['the name', 'game.example'],
  ['the whole address', 'https://game.example/'],
])('HOST opens the server to other machines; DOMAIN is %s of the proxy, whose page gets addresses there', async (_, DOMAIN) => {
  const data = await mkdtemp(path.join(tmpdir(), 'server-'));
  const behind = await ServerProcess.start(data, 0, undefined, { DOMAIN, HOST: '0.0.0.0' });
  try {
    if (outside) {
      await fetch(`http://${outside}:${behind.port}/`);
      await expect.poll(() => behind.told.join('')).toContain(`On a phone in the same network: http://${outside}:${behind.port}\n`);
    }
    const gate = await Client.connect(`ws://localhost:${behind.port}/`, 'https://game.example');
    const { ServerList } = await gate.ask('account.get.server', { OpenId: 'newcomer' });
    expect(ServerList[0]?.ServerUrl).toBe('wss://game.example/game/1');
  } finally {
    await behind.kill();
    removeRecords(data);
  }
});

test('a page that came by https gets addresses of secure connections', async () => {
  const gate = await server.gate(`https://localhost:${server.port}`);
  const { ServerList } = await gate.ask('account.get.server', { OpenId: 'newcomer' });
  expect(ServerList[0]?.ServerUrl).toBe(`wss://localhost:${server.port}/game/1`);
});

test('after a lost connection the totals of items and stamina are pushed again', async () => {
  const a = await server.join('full-lost');
  await a.ask('main.scene');
  await server.command({ fault: { openId: 'full-lost', route: 'patrol.get.reward', do: 'dropAfter' } });
  await a.ask('patrol.info', { StageId: 1 });
  await expect(a.ask('patrol.get.reward', { PatrolType: 2 })).rejects.toThrow('connection closed');
  const b = await server.join('full-lost');
  await b.ask('patrol.info', { StageId: 1 });
  expect(itemsOf(b).get(1)).toBeGreaterThan(10_000);
  await b.ask('patrol.info', { StageId: 1 });
  const stamina = (settings(E_GlobalConfigKey.PowerRestoreDuration)[0] ?? 0) - 5;
  expect(b.pushed('vit.push').map(({ Power }) => Power)).toEqual([stamina]);
});

test('with time come stamina, patrol income, food and the changes of a new day', async () => {
  const a = await server.join('full-time');
  await a.ask('patrol.get.reward', { PatrolType: 2 });
  await a.ask('task.get.reward', { Id: 1 });
  await expect(a.ask('task.get.reward', { Id: 1 })).rejects.toThrow('ALREADY_GET');
  const tired = (await a.ask('main.scene')).UserInfo?.Power ?? 0;

  await server.command({ clock: 2 * day });
  try {
    expect((await a.ask('main.scene')).UserInfo?.Power).toBe(tired + 5);
    const patrol = await a.ask('patrol.info', { StageId: 1 });
    expect(patrol.remainingTries).toBe(3);
    const rate = patrol.TimePatrolReward[0]?.ItemCount ?? 0;
    expect(patrol.rewards[0]?.ItemCount).toBe(rate * setting(E_GlobalConfigKey.MaxPatrolTime));
    const { FoodCount, CanteenFood, FoodList } = await a.ask('island.canteen');
    expect(CanteenFood).toBe(FoodList.reduce((sum, { FoodValue }) => sum + FoodValue, 0));
    expect(FoodCount).toBeGreaterThan(0);
    expect(FoodCount).toBeLessThanOrEqual(setting(E_GlobalConfigKey.CanteenFoodMax));
    await a.ask('island.get.food', { CreateTime: 1 });
    expect((await a.ask('island.canteen')).FoodCount).toBe(0);
    await a.ask('task.get.reward', { Id: 1 });
  } finally {
    await server.command({ clock: 0 });
  }
});

test('chests, the main task, unlock gifts and levels are rewarded once', async () => {
  const a = await server.join('claims');
  await a.ask('battle.level.start', { StageId: 1 });
  await a.ask('battle.level.result', { StageId: 1, ...won });
  expect((await a.ask('chapter.get.reward', { Stage: 1 })).AwardIndex).toEqual([0, 1, 2]);
  await expect(a.ask('chapter.get.reward', { Stage: 1 })).rejects.toThrow('CAN_NOT_GET_REWARD');
  const next = await a.ask('task.main.task.reward');
  expect(next).toMatchObject({ Id: 2, Status: 0 });
  await expect(a.ask('task.main.task.reward')).rejects.toThrow('CAN_NOT_GET_REWARD');
  expect((await a.ask('main.unlock.gift')).AwardIndex).toEqual([8]);
  expect((await a.ask('mail.page')).MailInfo).toHaveLength(1);
  await a.ask('mail.reward', { MailId: '-1' });
  await a.ask('mail.delete');
  expect((await a.ask('mail.page')).MailInfo).toHaveLength(0);

  await a.ask('test.add.item', { Items: [{ ItemId: 4, ItemCount: row('AccountLevel', 1).Exp + row('AccountLevel', 2).Exp }] });
  expect(a.pushed('exp.push').at(-1)).toMatchObject({ Level: 3, LevelUpReward: [{ ItemId: 2 }, { ItemId: 1 }, { ItemId: 3 }] });
  expect(a.pushed('item.push').map(({ ChangeReason }) => ChangeReason)).toContain(Reason.LevelUpReward);
  await a.ask('battle.level.start', { StageId: 2 });
  await a.ask('battle.level.result', { StageId: 2, ...won });
  // The first patrol has been out for four hours.
  expect((await a.ask('patrol.get.reward', { PatrolType: 1 })).Rewards[0]?.ItemCount).toBeGreaterThan(1000);
  const before = itemsOf(a).get(1) ?? 0;
  await a.ask('patrol.get.reward', { PatrolType: 1 });
  expect(itemsOf(a).get(1)).toBe(before);
});

test('players can befriend each other, and simulated players answer requests', async () => {
  const [a, b] = [await server.join('friend-a'), await server.join('friend-b')];
  const id = String((await server.state('friend-b')).userId);
  const own = String((await server.state('friend-a')).userId);
  expect((await a.ask('friend.look.friend', { PlayerId: id })).FriendList).toHaveLength(1);
  await expect(a.ask('friend.add.friend', { PlayerId: own })).rejects.toThrow('无法添加该玩家');
  await a.ask('friend.add.friend', { PlayerId: id });
  await expect.poll(() => b.pushed('red.push').length).toBe(1);
  // To ask a player who has asked before is to agree. No request is left, so the dot goes out.
  await b.ask('friend.add.friend', { PlayerId: own });
  await expect.poll(() => b.pushed('red.push').at(-1)?.OffSystemId).toEqual([Red.FriendAdd]);
  expect(await a.ask('friend.give.friend', { PlayerIdList: [id] })).toMatchObject({ LeftGiftTime: 9 });
  await expect(a.ask('friend.give.friend', { PlayerIdList: [id] })).rejects.toThrow('ALREADY_GET');
  await b.ask('friend.receive.gift', { UserIdList: [Number(own)] });
  expect(b.pushed('vit.push').at(-1)?.Power).toBe((settings(E_GlobalConfigKey.PowerRestoreDuration)[0] ?? 0) + 5);

  const someone = (await a.ask('friend.recommend.friends')).FriendList.find((other) => other.FriendUserId < 100_201);
  await a.ask('friend.add.friend', { PlayerId: someone?.FriendPlayerId });
  await server.command({ clock: 130 });
  const friends = (await a.ask('friend.list')).FriendList.map((friend) => friend.FriendPlayerId);
  await server.command({ clock: 0 });
  expect(friends).toContain(someone?.FriendPlayerId);
  const stranger = friends.find((friend) => friend !== id) ?? '';
  await b.ask('friend.block.friend', { PlayerId: stranger });
  await expect(b.ask('friend.add.friend', { PlayerId: stranger })).rejects.toThrow('请先将对方移出黑名单');
  await b.ask('login.delete.user');
  await expect.poll(() => b.kicked).toBe('角色已删除');
  expect((await a.ask('friend.list')).FriendList).toHaveLength(1);
  expect((await a.ask('friend.look.friend', { PlayerId: id })).FriendList).toEqual([]);
  expect((await (await server.join('friend-b')).ask('main.scene')).UserInfo?.MaxStage).toBe(0);
});

test('players who only look on learn that somebody wants to be their friend', async () => {
  const a = await server.join('full-onlooker');
  const asking = async () => (await a.ask('friend.add.list')).FriendList.length;
  expect(await asking()).toBe(0);
  await server.command({ clock: 600 });
  await expect.poll(() => a.pushed('red.push').flatMap(({ SystemId }) => SystemId)).toContain(Red.FriendAdd);
  expect(await asking()).toBe(1);
  // The dot stays until the answer.
  await a.ask('test.add.item', { Items: [{ ItemId: 1, ItemCount: 1 }] });
  expect(a.pushed('red.push').flatMap(({ OffSystemId }) => OffSystemId)).toEqual([]);
  await server.command({ clock: 0 });
});

test('a long request in several frames is carried out once', async () => {
  const a = await server.join('full-long');
  await a.ask('test.add.item', { Items: Array(20_000).fill({ ItemId: 2, ItemCount: 1 }) });
  expect(itemsOf(a).get(2)).toBe(30_000);
});

test('open ids that the database cannot tell apart are refused', async () => {
  const gate = await server.gate();
  for (const OpenId of ['', 'x'.repeat(65), 'veteran\0', 'veteran\n1'])
    await expect(gate.ask('account.login', { OpenId })).rejects.toThrow('PARAMS_ERROR');
});

test('requests that are too long end the connection', async () => {
  const stranger = await server.gate();
  await expect(stranger.ask('account.login', { OpenId: 'x'.repeat(5000) })).rejects.toThrow('connection closed');
  const a = await server.join('full-endless');
  await expect(a.ask('main.change.super.hero', { HeroIdList: Array(100_000).fill(300) })).rejects.toThrow('connection closed');
});

test('who sends nonsense does not end the server for others', async () => {
  const socket = new WebSocket(`ws://localhost:${server.port}/`).on('error', () => {});
  await once(socket, 'open');
  socket.send(Buffer.alloc(100_000));
  await once(socket, 'close');
  await expect(once(new WebSocket(`ws://localhost:${server.port}/nowhere`), 'open')).rejects.toThrow();
  await server.join('undisturbed');
});

test('a long answer arrives complete', async () => {
  const a = await server.join('full-collector');
  await a.ask('test.add.item', { Items: [{ ItemId: 110101, ItemCount: 1000 }] });
  expect((await a.ask('main.scene')).EquipList.length).toBeGreaterThan(1000);
});

test('files are served compressed and cached, and no path leads outside their folder', async () => {
  const get = (path: string, headers = {}) => fetch(`http://localhost:${server.port}${path}`, { headers });
  const table = await get('/config/config.proto', { 'Accept-Encoding': 'br' });
  expect(await table.text()).toContain('message Cfg');
  expect(table.headers.get('content-encoding')).toBe('br');
  // Browsers accept Brotli only over secure connections, so not from a phone in the same network.
  expect((await get('/config/config.proto', { 'Accept-Encoding': 'gzip' })).headers.get('content-encoding')).toBe('gzip');
  const etag = table.headers.get('etag') ?? '';
  expect((await get('/config/config.proto', { 'If-None-Match': etag })).status).toBe(304);
  // Browsers may keep a file for ever only if its address names the version that they have got.
  const addresses = ['', `/remote/${JSON.parse(etag)}`, '/remote/1234abcd'].map((start) => `${start}/config/config.proto`);
  const kept = await Promise.all(addresses.map(async (path) => (await get(path)).headers.get('cache-control')?.includes('immutable')));
  expect(kept).toEqual([false, true, false]);
  for (const path of ['/..%2f..%2fpackage.json', '/%2e%2e/tables.json', '/config', '/.git/config', '/%00', '/%'])
    expect((await get(path)).status).toBe(404);
});

test.each([
  ['players get the files of the running one', false, 'running'],
  ['designers get their changes at once', true, 'the next'],
])('while the next version is built, %s', async (_, testMode, expected) => {
  const page = await mkdtemp(path.join(tmpdir(), 'server-'));
  const file = path.join(page, 'index.html');
  await writeFile(file, 'running');
  await mkdir(path.join(page, 'assets'));
  await writeFile(path.join(page, 'assets/code-1a2b.js'), '');
  const one = await startServer({ port: 0, data: path.join(page, 'data'), page, testMode });
  const shown = async () => (await fetch(`http://localhost:${one.port}/`)).text();
  await shown();
  // Names of code change with it, so browsers need not ask again.
  expect((await fetch(`http://localhost:${one.port}/assets/code-1a2b.js`)).headers.get('cache-control')).toContain('immutable');
  await writeFile(file, 'the next');
  expect(await shown()).toBe(expected);
  await one.close();
  removeRecords(page);
});

test('a server that waits for the port serves what was built for it, not what is built meanwhile', async () => {
  const page = await mkdtemp(path.join(tmpdir(), 'server-'));
  const file = path.join(page, 'index.html');
  await writeFile(file, 'complete');
  const old = await startServer({ port: 0, data: path.join(page, 'old') });
  const onWait = () => void writeFile(file, '').then(old.close);
  const next = await startServer({ port: old.port, data: path.join(page, 'next'), page, onWait });
  expect(await (await fetch(`http://localhost:${next.port}/`)).text()).toBe('complete');
  await next.close();
  removeRecords(page);
});
