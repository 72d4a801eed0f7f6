import { readFileSync } from 'node:fs';
import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { createContext, runInContext } from 'node:vm';
import { transformWithOxc } from 'vite';
import { afterAll, beforeAll, beforeEach, describe, expect, test, vi } from 'vitest';
import { app, currentScene, GameNode, loadScene, registerScene, step } from '../engine';
import { setup } from '../framework/setup';
import { AndroidChannel } from './AndroidChannel';
import { registerBootScene } from './bootScene';
import { DebugChannel } from './Channel';
import { DebugChannelConfig, findMistakes } from './ChannelConfig';
import { DevelopmentChannel } from './DevelopmentChannel';
import { Global } from './Global';
import { HotUpdate } from './HotUpdate';
import { Http } from './Http';
import { readParams } from './LoadScene2';
import type { NativeHost } from './NativeHost';
import type { Order } from './PlatformSDK';
import { insist, trouble } from './trouble';

setup.showLog = false;

const folderOf = (path: string): string => path.slice(0, path.lastIndexOf('/'));

/** A native host that keeps its files in a map. */
class FakeHost implements NativeHost {
  readonly files = new Map<string, string>();
  readonly folders = new Set<string>();
  readonly calls: string[][] = [];
  readonly writablePath = '/data/';
  readonly searchPaths = [];
  restarts = 0;
  exists = (path: string) => this.files.has(path);
  createFolder(path: string): void {
    for (let folder = path; folder; folder = folderOf(folder)) this.folders.add(folder);
  }
  readText = (path: string) => this.files.get(path) ?? '';
  write = (path: string, data: string | Uint8Array) => {
    if (!this.folders.has(folderOf(path))) throw new Error(`no folder for ${path}`);
    this.files.set(path, typeof data === 'string' ? data : new TextDecoder().decode(data));
  };
  move(from: string, to: string): void {
    this.write(to, this.readText(from));
    this.files.delete(from);
  }
  remove(path: string): void {
    for (const list of [this.files, this.folders])
      for (const name of list.keys()) if (name === path || name.startsWith(`${path}/`)) list.delete(name);
  }
  resourcePath = async (name: string) => name;
  callStatic = (...args: string[]) => void this.calls.push(args);
  restart = () => void this.restarts++;
}

let server: Server;
let url: string;
/** Responses by path. A number is a status code; null means no response. */
let pages: Record<string, string | number | null>;
let asked: string[];

beforeAll(async () => {
  server = createServer((request, response) => {
    const path = new URL(request.url ?? '', 'http://host').pathname;
    const page = pages[path] === undefined ? 404 : pages[path];
    asked.push(path);
    if (typeof page === 'number') response.writeHead(page).end();
    else if (page !== null) response.end(page);
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  url = `http://127.0.0.1:${(server.address() as AddressInfo).port}`;
});

beforeEach(() => {
  pages = {};
  asked = [];
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

describe('requests for documents', () => {
  const get = (path: string) => new Promise((resolve) => Http.get(url, path, '', (error, text) => resolve([error, text])));

  test.each([
    ['/text', ['/text', 'hello'], [null, 'hello']],
    ['/empty', ['/empty', 204], [null, '']],
    ['/lost', ['/text', 'hello'], ['4:404', null]],
  ])('%s', async (path, [known, page], outcome) => {
    pages = { [known as string]: page as string };
    expect(await get(path)).toEqual(outcome);
  });

  test('requests end when the server is silent or missing, or when a callback fails', async () => {
    pages = { '/silent': null, '/text': 'no json' };
    Http.timeOut = 30;
    expect(await get('/silent')).toEqual(['connet timeout!', null]);
    Http.timeOut = 5000;
    expect(await new Promise((resolve) => Http.download('http://127.0.0.1:1', '', '', resolve))).toBe('4:0');
    const error = await new Promise((resolve) =>
      Http.get(url, '/text', '', (fault, text) => (fault ? resolve(fault) : JSON.parse(text ?? ''))),
    );
    expect(error).toBeInstanceOf(SyntaxError);
  });

  test('a large file may take longer than a document, as long as more of it comes', async () => {
    vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
    const { readable, writable } = new TransformStream();
    const sender = writable.getWriter();
    vi.stubGlobal('fetch', async (_: string, { signal }: { signal: AbortSignal }) => {
      signal.onabort = () => sender.abort(signal.reason);
      return new Response(readable);
    });
    const size = new Promise((resolve) => Http.download('', '', '', (error, bytes) => resolve(error ?? bytes?.length)));
    for (let i = 0; i < 3; i++) {
      await vi.advanceTimersByTimeAsync(4000);
      void sender.write(new Uint8Array(1));
    }
    void sender.close();
    expect(await size).toBe(3);
    vi.unstubAllGlobals();
    vi.useRealTimers();
  });
});

describe('hot update', () => {
  const hot = '/data/custom_search_path/hotupdate';
  const manifest = (version: string, files: object): string => JSON.stringify({ version, files });
  const update = async (host: FakeHost, from = url, release = '1.0.0'): Promise<boolean> => {
    const done = vi.fn();
    vi.stubGlobal('nativeHost', host);
    await HotUpdate.checkUpdate(from, release, done);
    expect(done.mock.calls.length + host.restarts).toBe(1);
    return host.restarts === 1;
  };

  test('downloads files that are newer than the app and restarts; the next start finds nothing new', async () => {
    const host = new FakeHost();
    pages = {
      '/hotupdate.json': manifest('1.0.2', { a: '1.0.0', 'x/b.js': '1.0.1', c: '1.0.2' }),
      '/history/1.0.1/x/b.js': 'B',
      '/history/1.0.2/c': 'C',
    };
    expect(await update(host)).toBe(true);
    expect(Object.fromEntries(host.files)).toEqual({
      [`${hot}/x/b.js`]: 'B',
      [`${hot}/c`]: 'C',
      [`${hot}/hotupdate.json`]: pages['/hotupdate.json'],
    });
    host.restarts = 0;
    asked = [];
    expect(await update(host)).toBe(false);
    expect(asked).toEqual(['/hotupdate.json']);
    // A newer app brings newer files, which old downloads would hide.
    expect(await update(host, url, '1.0.1')).toBe(true);
    expect([...host.files.keys()]).toEqual([`${hot}/c`, `${hot}/hotupdate.json`]);
    host.restarts = 0;
    expect(await update(host, url, '1.0.1')).toBe(false);
  });

  test.each(['../a', '/etc/a', 'a\\b', 'a//b', './a', 'hotupdate.json'])('fetches nothing if the manifest names %s', async (path) => {
    pages = { '/hotupdate.json': manifest('1.0.1', { [path]: '1.0.1' }) };
    expect(await update(new FakeHost())).toBe(false);
    expect(asked).toEqual(['/hotupdate.json']);
  });

  const failures: [string, Record<string, string>][] = [
    ['a file is missing', { '/hotupdate.json': manifest('1.0.1', { a: '1.0.1', b: '1.0.1' }), '/history/1.0.1/a': 'A' }],
    ['a file is empty', { '/hotupdate.json': manifest('1.0.1', { a: '1.0.1' }), '/history/1.0.1/a': '' }],
    ['a file is the front page', { '/hotupdate.json': manifest('1.0.1', { a: '1.0.1' }), '/history/1.0.1/a': '<!doctype html>' }],
    ['the manifest is missing', {}],
    ['the manifest is none', { '/hotupdate.json': '<html>' }],
    ['it names a strange version', { '/hotupdate.json': manifest('1.0.1', { a: '../1' }) }],
  ];

  test.each(failures)('changes nothing when %s', async (_, given) => {
    const host = new FakeHost();
    pages = given;
    expect(await update(host)).toBe(false);
    expect([...host.files.keys()].filter((path) => path.startsWith(hot))).toEqual([]);
  });

  test.each([
    ['one file cannot be put in its place', 1],
    ['the app ends in the middle', 99],
  ])('keeps the files of the last update when %s', async (_, failures) => {
    const host = new FakeHost();
    pages = { '/hotupdate.json': manifest('1.0.1', { a: '1.0.1' }), '/history/1.0.1/a': 'A1' };
    await update(host);
    const before = Object.fromEntries(host.files);
    const files = { added: '1.0.2', a: '1.0.2', b: '1.0.2' };
    pages = {
      '/hotupdate.json': manifest('1.0.2', files),
      ...Object.fromEntries(Object.keys(files).map((name) => [`/history/1.0.2/${name}`, '2'])),
    };
    host.restarts = 0;
    const { move } = host;
    let left = failures;
    host.move = (from, to) => {
      if (to.endsWith('/b')) left = Math.min(left, failures);
      if ((to.endsWith('/b') || left < failures) && left-- > 0) throw new Error('the disk is full');
      move.call(host, from, to);
    };
    expect(await update(host)).toBe(false);
    host.move = move;
    pages = {};
    // If the old files could not be restored, the next start restores them and restarts once more.
    expect(await update(host)).toBe(failures > 1);
    expect(Object.fromEntries([...host.files].filter(([path]) => path.startsWith(hot)))).toEqual(before);
  });

  test('a full device gets the update when there is room again', async () => {
    const host = new FakeHost();
    pages = { '/hotupdate.json': manifest('1.0.1', { 'a#1': '1.0.1' }), '/history/1.0.1/a%231': 'A1' };
    const { write } = host;
    host.write = (path, data) => {
      write(path, path.endsWith('replacing.json') ? '[["a' : data);
      if (path.endsWith('replacing.json')) throw new Error('the disk is full');
    };
    const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
    expect(await update(host)).toBe(false);
    expect([...host.files.keys()]).toEqual(['/data/custom_search_path/replacing.json']);
    host.write = write;
    expect(await update(host)).toBe(true);
    expect(host.files.get(`${hot}/a#1`)).toBe('A1');
    errors.mockRestore();
  });

  test('accepts scripts only over a secure connection', async () => {
    expect(await update(new FakeHost(), 'http://update.example.com')).toBe(false);
  });

  test.each([
    ['1.0', '1.0.0', -1],
    ['1.0.0', '1.0', 0],
    ['1.2', '1.10', -8],
  ])('version %s against %s', (a, b, result) => expect(HotUpdate.versionCompareHandle(a, b)).toBe(result));
});

test("the boot scene uses the channel's configuration, reports the first start once, and opens the main scene when everything is loaded", async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const kept = new Map<string, string>();
  const track = vi.fn();
  const sdk = {
    track,
    getStorage: (key: string) => kept.get(key) ?? '0',
    setStorage: (key: string, value: string) => void kept.set(key, value),
  };
  const channel = Object.assign(new DebugChannel(), { sdk });
  vi.stubGlobal('chnl', channel);
  registerScene('MainScene', () => new GameNode());
  const script = vi.fn(async () => {}).mockRejectedValueOnce(new Error('lost'));
  for (const outcome of ['failed', 'entered']) {
    const outcomes: string[] = [];
    registerBootScene({
      loadScript: script,
      loadScenes: async () => {},
      onEntered: () => outcomes.push('entered'),
      onFailed: () => outcomes.push('failed'),
    });
    loadScene('LoadScene2');
    const goOn = () => {
      step(1 / 60);
      return outcomes;
    };
    await expect.poll(goOn).toEqual([outcome]);
  }
  expect(currentScene()?.name).toBe('MainScene');
  expect(Global.channel).toBe(channel);
  expect(track).toHaveBeenCalledExactlyOnceWith('active_log', { node_id: 10, node_name: 'Launch' });
  errors.mockRestore();
});

test('the configuration of a channel may leave out switches, but no addresses, and each value needs its type', () => {
  const { SHOW_LOG: _, game_bundle: __, socketUrl, ...rest } = new DebugChannelConfig();
  expect(findMistakes({ ...rest, socketUrl })).toEqual([]);
  expect(findMistakes({ ...rest, SERVER_TAG: '98', IGNORE_PRIVATE: 1, config: { url: '', version: 1 } })).toEqual([
    'SERVER_TAG',
    'IGNORE_PRIVATE',
    'config.protoUrl',
    'config.version',
    'socketUrl',
  ]);
});

test('the bridge to the Android app', () => {
  const host = new FakeHost();
  const { sdk } = new AndroidChannel(host);
  const ready = vi.fn();
  sdk.init(ready);
  expect(ready).toHaveBeenCalledOnce();
  const loggedOut = vi.fn();
  sdk.login(() => {}, loggedOut);
  for (let i = 0; i < 2; i++) sdk.logoutCallback();
  expect(loggedOut).toHaveBeenCalledOnce();
  sdk.doSwitchAccount();
  sdk.userCenter();
  sdk.loadReward();
  sdk.showReward();
  expect(host.calls.map(([, method, , ...given]) => [method, ...given])).toEqual([
    ['login'],
    ['switchAccount'],
    ['userCenter'],
    ['loadReward', 'reward-video'],
    ['showReward', 'reward-video'],
  ]);
  const login = vi.fn();
  sdk.login(login);
  sdk.loginCallback('me');
  sdk.loginCallback('me');
  expect(login).toHaveBeenCalledExactlyOnceWith('me');

  const [first, second] = [vi.fn(), vi.fn()];
  sdk.isRewardLoad(first);
  sdk.isRewardLoad(second);
  sdk.rewardCallBack('4,no fill');
  sdk.rewardCallBack('9');
  expect(first.mock.calls).toEqual([
    ['4', 'no fill'],
    ['9', ''],
  ]);
  expect(second).not.toHaveBeenCalled();
  expect(host.calls.slice(-2).map(([, method]) => method)).toEqual(['isRewardLoad', 'isRewardLoad']);
  sdk.setStorage('server', '2');
  expect(sdk.getStorage('server')).toBe('2');

  const player = { player_id: '7', player_name: '橡果', player_lv: '3' };
  sdk.pay({
    ...player,
    trade_no: 'T1',
    good_id: 6,
    good_name: '钻石',
    good_price: 6,
    server_id: 1,
    vip_lv: 2,
    ext: '{"act_id":""}',
    sandbox: 0,
  });
  const [, method, signature, payment] = host.calls.at(-1) ?? [];
  expect([method, signature]).toEqual(['payWithZR', '(Ljava/lang/String;)V']);
  expect(payment).toBe(
    '{"playerId":"7","playerName":"橡果","playerLevel":"3","serverId":"1","goodsId":"6","goodsName":"钻石","payAmount":"6","gameOrderId":"T1","notifyExt":"{\\"act_id\\":\\"\\"}","vipLevel":"2","paySignType":"6"}',
  );
});

test.each([
  ['http://host/?openId=abc&skill_skip=1#top', { openId: 'abc', skill_skip: '1#top' }],
  ['http://host/', {}],
  ['http://host/?a=1=2&b&a=3&__proto__=x?c=4', { a: '3', b: undefined, ['__proto__']: 'x' }],
])('parameters of %s', (address, params) => {
  expect(Object.entries(readParams(address))).toEqual(Object.entries(params));
});

/** The notice over the page, its text and its buttons. */
function openNotice() {
  const element = () => ({ textContent: '', hidden: true, onclick: () => {} });
  const [notice, words, first, second] = [element(), element(), element(), element()];
  const querySelector = (at: string) => (at.endsWith('p') ? words : at.endsWith('+ button') ? second : first);
  vi.stubGlobal('document', { getElementById: () => notice, querySelector });
  return { notice, words, first, second };
}

test('a page without a platform tells that there is no customer service, and that the player has left the game', () => {
  const { notice, words, first } = openNotice();
  const stop = vi.spyOn(app, 'stop').mockImplementation(() => {});
  const { sdk } = new DebugChannel();
  sdk.customService?.();
  expect([notice.hidden, words.textContent]).toEqual([false, '客服暂未开通，敬请期待']);
  first.onclick();
  expect(notice.hidden).toBe(true);
  sdk.exitGame?.();
  expect([stop.mock.calls.length, notice.hidden, words.textContent, first.textContent]).toEqual([1, false, '已退出游戏', '重新进入']);
  stop.mockRestore();
  vi.unstubAllGlobals();
});

test('the page for test purchases names goods and price, and its last button pays nothing', () => {
  interface Element {
    textContent: string;
    children: Element[];
    onclick(): void;
  }
  const page: Element[] = [];
  const createElement = () => {
    const element = {
      textContent: '',
      children: [] as Element[],
      onclick() {},
      append: (...parts: Element[]) => element.children.push(...parts),
    };
    return Object.assign(element, { remove: () => page.splice(page.indexOf(element), 1) });
  };
  vi.stubGlobal('document', { createElement, body: { append: (element: Element) => page.push(element) } });
  const told = vi.spyOn(trouble, 'tell').mockImplementation(() => {});
  const post = vi.spyOn(Http, 'post').mockImplementation((...[, , , , done]) => done('4:0', null));
  const press = (text: string): string[] => {
    new DevelopmentChannel().sdk.pay({ good_name: '钻石', good_price: 6, trade_no: 'T1' } as Order);
    const lines = page[0]?.children[1]?.children ?? [];
    lines.find(({ textContent }) => textContent === text)?.onclick();
    expect(page).toEqual([]);
    return lines.map(({ textContent }) => textContent);
  };
  expect(press('取消')).toEqual(['钻石 ¥6', '支付', '稍后到账', '重复通知', '取消']);
  expect(post).not.toHaveBeenCalled();
  press('稍后到账');
  expect(post.mock.lastCall?.slice(1, 4)).toEqual(['/pay', '', 'trade_no=T1&notices=1&delay=10']);
  expect(told).toHaveBeenCalledExactlyOnceWith('支付结果未确认，如未到账请重新购买');
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

test('a notice that has covered a question gives way to it again, unless the page has to be loaded again', async () => {
  const { notice, first, second } = openNotice();
  const asked = trouble.ask();
  trouble.tell('支付结果未确认');
  first.onclick();
  expect([notice.hidden, first.textContent]).toEqual([false, '重试']);
  first.onclick();
  expect([await asked, notice.hidden]).toEqual([true, true]);
  trouble.tell('支付结果未确认');
  first.onclick();
  expect(notice.hidden).toBe(true);
  // Nobody can give up what the game cannot do without.
  const warning = vi.spyOn(console, 'warn').mockImplementation(() => {});
  for (const hasWayBack of [true, false]) {
    const load = vi.fn(async () => Promise.reject(new Error('lost')));
    const end = insist('loading', load, hasWayBack).catch(String);
    await vi.waitFor(() => expect([load.mock.calls.length, notice.hidden, second.hidden]).toEqual([1, false, !hasWayBack]));
    if (!hasWayBack) continue;
    second.onclick();
    expect([await end, notice.hidden]).toEqual(['Error: loading: given up', true]);
  }
  warning.mockRestore();
  trouble.stop('游戏已更新', '重新进入');
  void trouble.ask();
  trouble.end();
  expect([notice.hidden, first.textContent]).toEqual([false, '重新进入']);
  vi.unstubAllGlobals();
});

test('browsers of 2022 get the functions that they lack', async () => {
  const old = createContext({});
  runInContext(
    "for (const name of ['at', 'findLast', 'findLastIndex', 'toReversed', 'toSorted', 'toSpliced']) delete Array.prototype[name]; delete Object.hasOwn",
    old,
  );
  const file = 'src/boot/olderBrowsers.ts';
  runInContext((await transformWithOxc(readFileSync(file, 'utf8'), file)).code, old);
  const results = runInContext(
    `const list = [3, 1, 2];
    const small = (n) => n < 3;
    JSON.stringify([
      [list.at(0), list.at(-1), list.findLast(small), list.findLastIndex(small), list.findLast((n) => n > 3)],
      [list.toReversed(), list.toSorted(), list.toSorted((a, b) => b - a), list.toSpliced(1, 1, 7, 8), list],
      [Object.hasOwn({ a: 1 }, 'a'), Object.hasOwn({}, 'toString'), structuredClone({ a: [1] }), Object.keys(list)],
    ])`,
    old,
  );
  expect(JSON.parse(results)).toEqual([
    [3, 2, 2, 2, null],
    [
      [2, 1, 3],
      [1, 2, 3],
      [3, 2, 1],
      [3, 7, 8, 2],
      [3, 1, 2],
    ],
    [true, false, { a: [1] }, ['0', '1', '2']],
  ]);
});
