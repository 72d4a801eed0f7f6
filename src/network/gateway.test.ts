import { readFileSync } from 'node:fs';
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import type { SCItemPush } from '../auto/messages';
import { Global } from '../boot/Global';
import { BaseCtrl, bindCtrl, facade, setup, uiMgr } from '../framework';
import { type Body, type Entry, Msg_Protocol, Msg_Push_Protocol, parseSchema, Server, StatusCode, serverPush, tessel } from '.';
import { type FakeSystemCtrl, FakeUserCtrl, seen } from './controllers.fixture';
import { PackageType } from './protocol';
import { findType } from './records';
import { StayOnline } from './StayOnline';
import { encode, TestServer } from './server.fixture';

vi.stubGlobal('WebSocket', WebSocket);

@bindCtrl()
class FakeItemCtrl extends BaseCtrl {
  static override CLS_NAME = 'itemCtrl';
  static readonly heard: [controller: FakeItemCtrl, push: SCItemPush][] = [];

  @serverPush(Msg_Push_Protocol.ItemPush)
  SC_ItemPush(push: SCItemPush): void {
    FakeItemCtrl.heard.push([this, push]);
  }
}

let server: TestServer;
const refuse = (Message: string) => ({ status: { Code: StatusCode.Failed, Message } });
const connect = (type?: number): Promise<boolean> => new Promise((done) => void Server.init(server.url, done, type));
/** Sends a request. Resolves to the answer, or after a failure to the status. */
const ask = <E extends Entry>(entry: E, body?: Body<E>): Promise<unknown> =>
  new Promise((resolve) => Server.request(entry, body, resolve, resolve));

beforeAll(() => {
  setup.showLog = false;
  Global.protoRoot = parseSchema(readFileSync('build/public/bundle/protos/Proto.txt', 'utf8'));
});

beforeEach(async () => {
  server = await TestServer.start();
  const routes = [...Object.values(Msg_Protocol).map((e) => e.Req), ...Object.values(Msg_Push_Protocol).map((e) => e.Res)];
  server.routes = Object.fromEntries(routes.map((route, i) => [route, i + 1]));
  // Long time-outs, so that requests are late only in tests that want it.
  Object.assign(tessel.Consts.TimeOut, { CONNECT: 600_000, REQUEST: 600_000 });
  Object.assign(seen, { marks: [], messages: [], ended: [], relogins: 0 });
  await connect();
});

afterEach(async () => {
  vi.useRealTimers();
  await server.stop();
});

test('the entry of a request determines its message types', async () => {
  const type = findType(Global.protoRoot, 'SCShopBuy');
  server.answer = (_, body) => ({ body: type && encode(type, { NormalShop: { ShopId: body[1] } }) });
  const answer = await new Promise<number | undefined>((resolve) => {
    // @ts-expect-error a misspelt field
    Server.request(Msg_Protocol.Shop_Buy, { ShopIdd: 5 });
    Server.request(Msg_Protocol.Shop_Buy, { ShopId: 31 }, ({ NormalShop }) => resolve(NormalShop?.ShopId));
  });
  expect(answer).toBe(31);
  expect(seen.marks.sort()).toEqual(['+shop.buy', '+shop.buy', '-shop.buy', '-shop.buy']);
});

test('the log tells of requests, but not the names and tokens in them', async () => {
  const logged = vi.spyOn(console, 'log').mockImplementation(() => {});
  setup.showLog = true;
  await ask(Msg_Protocol.Login_Login, { OpenId: 'acorn-7', GameSystem: 'h5' });
  setup.showLog = false;
  const text = logged.mock.calls.flat().join();
  logged.mockRestore();
  expect(text).toContain('h5');
  expect(text).not.toContain('acorn-7');
});

test.each([
  ['GOLD_NOT_ENOUGH', '金币不足'],
  ['Max_Star', ' 最高星级'],
  ['MAX_STAR', 'MAX_STAR'],
  ['constructor', 'constructor'],
])('the refusal %s is shown as %s', async (code, text) => {
  server.answer = () => refuse(code);
  expect(await ask(Msg_Protocol.Hero_StarUp, { HeroId: 300 })).toMatchObject({ Message: code });
  expect(seen.messages).toEqual([text]);
});

test('after a time-out, reading requests are repeated four times, and spending ones never', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  tessel.Consts.TimeOut.REQUEST = 20;
  server.answer = () => null;
  const results = Promise.all([ask(Msg_Protocol.Login_getTime), ask(Msg_Protocol.Hero_StarUp, { HeroId: 300 })]);
  const sent = (route: string): number => server.requests.filter((one) => one === route).length;
  for (let times = 1; times <= 5; times++) {
    while (sent('login.get.time') < times) await new Promise(setImmediate);
    const pong = new Promise((heard) => tessel.once(tessel.Consts.Events.BEFORE_RECV, heard));
    vi.advanceTimersByTime(10);
    await pong;
    vi.advanceTimersByTime(10);
  }
  expect(await results).toMatchObject([{ Code: StatusCode.Timeout }, { Code: StatusCode.Timeout }]);
  expect([sent('login.get.time'), sent('hero.star.up')]).toEqual([5, 1]);
  expect(seen.messages).toEqual(['网络超时，请稍后再试！']);
});

test('after a lost connection there is one new login, then each open request is sent once more', async () => {
  let loggedIn: object | null = null;
  server.answer = (route) => {
    if (route === 'login.login') loggedIn = server.link;
    return loggedIn === server.link ? {} : refuse('LOGIN_REQUIRED');
  };
  server.drop();
  await expect.poll(() => Server.isConnect).toBe(false);
  await Promise.all([ask(Msg_Protocol.Hero_StarUp, { HeroId: 300 }), ask(Msg_Protocol.Hero_List)]);
  expect(server.connections).toBe(2);
  expect(server.requests.toSorted()).toEqual(['hero.list', 'hero.list', 'hero.star.up', 'hero.star.up', 'login.login']);
  expect(seen.isHere).toBe(true);
});

test.each([
  ['before the next answer', 3, 0],
  ['before the next request', 0, 3],
])('the session goes on if the connection breaks after each new login, %s', async (_, late, early) => {
  let loggedIn: object | null = null;
  let [breaks, losses] = [late, early];
  const relogin = vi.spyOn(FakeUserCtrl.prototype, 'Relogin').mockImplementation((done, failed) => {
    const goOn = async (): Promise<void> => {
      if (losses) {
        losses -= 1;
        server.drop();
        await expect.poll(() => Server.isConnect).toBe(false);
      }
      done();
    };
    Server.request(Msg_Protocol.Login_Login, { OpenId: 'me' }, goOn, failed);
  });
  server.answer = (route) => {
    if (route === 'login.login') loggedIn = server.link;
    else if (loggedIn !== server.link) return refuse('LOGIN_REQUIRED');
    else if (breaks) {
      breaks -= 1;
      server.drop();
      return null;
    }
    return {};
  };
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  let answer: unknown;
  void ask(Msg_Protocol.Hero_List).then((list) => {
    answer = list;
  });
  await expect.poll(() => answer ?? show.mock.calls[0]).toBeDefined();
  show.mockRestore();
  relogin.mockRestore();
  expect(answer).toEqual({ HeroInfoList: [] });
});

test('a page that is still coming is requested again only after its answer', async () => {
  await ask(Msg_Protocol.Hero_List);
  server.answer = (route) => (route === 'hero.list' ? null : refuse('BUSY'));
  for (let i = 0; i < 3; i++) await ask(Msg_Protocol.Hero_StarUp, { HeroId: 300 });
  const lists = () => server.received.filter(({ info }) => info.Route === server.routes['hero.list']);
  expect(lists()).toHaveLength(2);
  server.answer = () => ({});
  const { Route = 0, Id = 0 } = lists()[1]?.info ?? {};
  server.send(PackageType.Response, Route, Id, { status: { Code: StatusCode.Success, Message: '' } });
  await expect.poll(lists).toHaveLength(3);
});

test('a page that could not come is requested again after each answer until it is there, and once more on a new day', async () => {
  const list = vi.fn();
  server.answer = (route) => (route === 'hero.list' ? null : {});
  Server.request(Msg_Protocol.Hero_List, null, list);
  const isSent = (times: number): Promise<unknown> =>
    expect.poll(() => server.requests.filter((route) => route === 'hero.list')).toHaveLength(times);
  for (const times of [1, 2]) {
    await isSent(times);
    tessel.abandon();
    if (times === 2) server.answer = () => ({});
    await ask(Msg_Protocol.Login_getTime);
  }
  await expect.poll(() => list.mock.calls).toHaveLength(1);
  Server.renew();
  await expect.poll(() => list.mock.calls).toHaveLength(2);
});

test('a refused upgrade renews the page of its own core only', async () => {
  const [first, second] = [vi.fn(), vi.fn()];
  Server.request(Msg_Protocol.Core_Detail, { CoreId: 1 }, first);
  Server.request(Msg_Protocol.Core_Detail, { CoreId: 2 }, second);
  await expect.poll(() => second.mock.calls).toHaveLength(1);
  server.answer = (route) => (route === 'core.upgrade' ? refuse('GOLD_NOT_ENOUGH') : {});
  await ask(Msg_Protocol.Core_Upgrade, { CoreId: 1 });
  await expect.poll(() => first.mock.calls).toHaveLength(2);
  await ask(Msg_Protocol.Login_getTime);
  expect(second).toHaveBeenCalledOnce();
});

test('who comes back to the game after a lost connection is logged in as somebody who is there', async () => {
  const page = Object.assign(new EventTarget(), { hidden: false });
  vi.stubGlobal('document', page);
  seen.isHere = false;
  await ask(Msg_Protocol.Login_Login, { OpenId: 'me' });
  server.answer = (route) => (seen.relogins || route === 'login.login' ? {} : refuse('LOGIN_REQUIRED'));
  const lost = new Promise((heard) => tessel.once(tessel.Consts.Events.DISCONNECTED, heard));
  server.drop();
  await lost;
  page.dispatchEvent(new Event('visibilitychange'));
  await expect.poll(() => seen.relogins).toBe(1);
  expect(seen.isHere).toBe(true);
  Server.leave();
  vi.stubGlobal('document', undefined);
});

test('a lost connection is restored without a request, and the clock is set', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'performance', 'Date'] });
  const sent = (route: string): number => server.requests.filter((one) => one === route).length;
  await ask(Msg_Protocol.Login_Login, { OpenId: 'me' });
  await ask(Msg_Protocol.Hero_List);
  const { SC_Test_getTime } = facade.getInst('SystemCtrl') as unknown as FakeSystemCtrl;
  SC_Test_getTime.mockClear();
  vi.setSystemTime(Date.now() + 26 * 3_600_000);
  vi.advanceTimersByTime(1000);
  await expect.poll(() => [sent('login.get.time'), SC_Test_getTime.mock.calls.length > 0]).toEqual([1, true]);

  let link: object | null = null;
  server.answer = (route) => {
    if (route === 'login.login') link = server.link;
    return link === server.link ? {} : refuse('LOGIN_REQUIRED');
  };
  const lost = new Promise((heard) => tessel.once(tessel.Consts.Events.DISCONNECTED, heard));
  server.drop();
  await lost;
  // After a while without a connection all pages are out of date.
  vi.setSystemTime(Date.now() + 20_000);
  vi.advanceTimersByTime(999);
  expect(server.connections).toBe(1);
  vi.advanceTimersByTime(1);
  seen.marks.length = 0;
  await expect.poll(() => ['login.login', 'login.get.time', 'hero.list'].map(sent)).toEqual([2, 3, 2]);
  expect([seen.messages, seen.marks, seen.isHere]).toEqual([[], [], false]);
  Server.leave();
});

test('a lost connection is restored after a moment, unless the player has gone back to the login page', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const lose = async (): Promise<void> => {
    const lost = new Promise((resolve) => tessel.once(tessel.Consts.Events.DISCONNECTED, resolve));
    server.drop();
    await lost;
  };
  await ask(Msg_Protocol.Login_Login, { OpenId: 'me' });
  await lose();
  vi.advanceTimersByTime(1000);
  await expect.poll(() => Server.isConnect).toBe(true);
  Server.leave();
  await lose();
  vi.advanceTimersByTime(60_000);
  for (let i = 0; i < 20; i++) await new Promise(setImmediate);
  expect(server.connections).toBe(2);
});

test('a connection that often breaks after a login is restored as soon as one that breaks once', async () => {
  vi.useFakeTimers();
  const ask = vi.fn(async () => true);
  const stayOnline = new StayOnline(ask, () => true);
  for (let i = 0; i < 5; i++) {
    stayOnline.start();
    stayOnline.lost();
  }
  vi.advanceTimersByTime(1000);
  expect(ask).toHaveBeenCalledOnce();
  // As long as the device's clock is right, there is nothing to ask.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(ask).toHaveBeenCalledOnce();
  stayOnline.stop();
});

test('a connection that has been lost for minutes is back as soon as the device has a network again', async () => {
  vi.useFakeTimers();
  const device = new EventTarget();
  for (const name of ['addEventListener', 'removeEventListener'] as const) vi.stubGlobal(name, device[name].bind(device));
  const tries = vi.fn(async () => false);
  const stayOnline = new StayOnline(tries, () => false);
  stayOnline.start();
  stayOnline.lost();
  await vi.advanceTimersByTimeAsync(300_000);
  const before = tries.mock.calls.length;
  const after = (): number => {
    device.dispatchEvent(new Event('online'));
    return tries.mock.calls.length - before;
  };
  // After the first tries one every half minute.
  expect([before > 10, before < 20, after()]).toEqual([true, true, 1]);
  stayOnline.stop();
  expect(after()).toBe(1);
  for (const name of ['addEventListener', 'removeEventListener']) vi.stubGlobal(name, undefined);
});

test('in the background a lost connection stays lost until the player looks at the game or waits for an answer', async () => {
  vi.stubGlobal('document', { hidden: true });
  server.drop();
  await expect.poll(() => Server.isConnect).toBe(false);
  const unasked = new Promise((resolve) => Server.request(Msg_Protocol.Login_CrossDay, null, resolve, resolve, { wait: false }));
  expect([await unasked, server.connections]).toEqual([{ Code: StatusCode.Error, Message: 'not connected' }, 1]);
  await ask(Msg_Protocol.Hero_List);
  expect([server.connections, seen.messages]).toEqual([2, []]);
  vi.stubGlobal('document', undefined);
});

test('if a repeated login is refused, the login page opens', async () => {
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  server.answer = () => refuse('LOGIN_REQUIRED');
  void ask(Msg_Protocol.Hero_List);
  await expect.poll(() => show.mock.calls).toHaveLength(1);
  expect(seen.marks.filter((mark) => mark.startsWith('-')).sort()).toEqual(['-hero.list', '-login.login']);
  expect(server.requests).toEqual(['hero.list', 'login.login', 'login.login', 'login.login']);
  expect(show).toHaveBeenCalledExactlyOnceWith('UI_ConfirmDlg', expect.objectContaining({ txt: '登录已失效，请重新登录' }));
  show.mockRestore();
});

test('a request that waits for a new login fails with it, the loading mask closes, and a page comes after the next answer', async () => {
  const status = { Code: StatusCode.Timeout, Message: 'no login' };
  const relogin = vi.spyOn(FakeUserCtrl.prototype, 'Relogin').mockImplementation((_, failed) => failed(status));
  server.answer = () => refuse('LOGIN_REQUIRED');
  expect(await ask(Msg_Protocol.Hero_List)).toEqual(status);
  expect(seen.marks).toEqual(['+hero.list', '-hero.list']);
  relogin.mockRestore();
  server.answer = () => ({});
  await ask(Msg_Protocol.Login_getTime);
  await expect.poll(() => server.requests).toEqual(['hero.list', 'login.get.time', 'hero.list']);
});

test('a push reaches the controllers of its own session once', async () => {
  const type = findType(Global.protoRoot, 'SCItemPush');
  const push = async (): Promise<FakeItemCtrl | undefined> => {
    const before = FakeItemCtrl.heard.length;
    server.send(PackageType.Push, server.routes['item.push'] ?? 0, 1, { body: type && encode(type, {}) });
    await ask(Msg_Protocol.Hero_List);
    expect(FakeItemCtrl.heard.length - before).toBeLessThan(2);
    return FakeItemCtrl.heard[before]?.[0];
  };
  await connect();
  const first = await push();
  expect(first).toBeInstanceOf(FakeItemCtrl);
  // Pushes for the former player must not reach the controllers of the next one.
  facade.reset();
  expect(await push()).toBe(first);
  await connect();
  expect(await push()).toBe(facade.getInst('itemCtrl'));
  await connect(0);
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(await push()).toBeUndefined();
  errors.mockRestore();
});

test('without a connection a request fails at once, and the loading mask closes', async () => {
  await server.stop();
  await expect.poll(() => Server.isConnect).toBe(false);
  expect(await ask(Msg_Protocol.Hero_List)).toMatchObject({ Message: 'not connected' });
  expect(seen.marks).toEqual(['+hero.list', '-hero.list']);
  expect(seen.messages).toEqual(['网络连接已断开，请检查网络']);
  server = await TestServer.start();
});

test('a silent connection is replaced, and reading requests are repeated over the new one', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  server.answersPings = false;
  server.answer = () => (server.connections > 1 ? {} : null);
  const answer = ask(Msg_Protocol.Login_getTime);
  await expect.poll(() => server.requests).toHaveLength(1);
  vi.advanceTimersByTime(tessel.Consts.TimeOut.REQUEST);
  expect(await answer).toMatchObject({ Timestamp: 0 });
  expect(server.connections).toBe(2);
});

test('the loading mask closes after ten seconds, even without an answer', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  await ask(Msg_Protocol.Login_getTime);
  vi.advanceTimersByTime(10_000);
  expect(seen.messages).toEqual([]);
  seen.marks.length = 0;
  server.answer = () => null;
  void ask(Msg_Protocol.Login_getTime);
  vi.advanceTimersByTime(9_000);
  expect(seen.marks).toEqual(['+login.get.time']);
  vi.advanceTimersByTime(1_000);
  vi.useRealTimers();
  expect(seen).toMatchObject({ marks: ['+login.get.time', '-login.get.time'], messages: ['网络不稳定，请稍候'] });
});

test('a kick closes the loading mask, and its notice opens again with the next request', async () => {
  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  const failed = vi.fn();
  server.answer = () => null;
  Server.request(Msg_Protocol.Hero_List, null, undefined, failed);
  await expect.poll(() => server.requests).toContain('hero.list');
  server.send(PackageType.Kick, 0, 0, { status: { Code: 0, Message: '其他用户登录' } });
  await expect.poll(() => seen.marks).toEqual(['+hero.list', '-hero.list']);
  expect(show).toHaveBeenCalledTimes(1);
  Server.request(Msg_Protocol.Hero_List, null, undefined, failed);
  await expect.poll(() => show.mock.calls).toHaveLength(2);
  expect([seen.marks.length, server.connections, failed.mock.calls]).toEqual([4, 1, []]);
  show.mockRestore();
});

/** Presses the only button of each notice that is shown. */
const pressNotices = () =>
  vi.spyOn(uiMgr, 'show').mockImplementation(async (...[, notice]) => {
    (notice as unknown as { cancleCb(): void }).cancleCb();
    return true;
  });

test.each([
  ['角色已被冻结', '您的账号已被冻结', 'session'],
  ['请更新版本', '当前版本过低，请重启游戏，更新最新版本', 'game'],
])('the refusal %s ends the session', async (code, txt, ended) => {
  const show = pressNotices();
  server.answer = () => refuse(code);
  void ask(Msg_Protocol.Hero_List);
  await expect.poll(() => show.mock.calls).toEqual([['UI_ConfirmDlg', expect.objectContaining({ txt })]]);
  expect(seen).toMatchObject({ marks: ['+hero.list', '-hero.list'], messages: [], ended: ['battle', ended] });
  show.mockRestore();
});

test.each([
  ['其他用户登录', '您的账号已在其他地方登录'],
  ['server is closing', '与服务器断开连接'],
])('the reason for the end of a session is shown: %s', async (Message, txt) => {
  const show = pressNotices();
  await ask(Msg_Protocol.Hero_List);
  server.send(PackageType.Kick, 0, 0, { status: { Code: 0, Message } });
  await expect.poll(() => show.mock.calls).toEqual([['UI_ConfirmDlg', expect.objectContaining({ txt })]]);
  expect(seen.ended).toEqual(['battle', 'session']);
  show.mockRestore();
});
