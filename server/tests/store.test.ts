import { existsSync, mkdtempSync, readFileSync, renameSync, rmSync, statSync, truncateSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import Database from 'libsql';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import type { Player } from '../core/Player';
import { readTables } from '../core/tables';
import { type Account, newWorld } from '../core/World';
import { Request } from '../Request';
import { Store } from '../Store';
import { join } from './Client';
import { crash } from './crash';
import { removeRecords } from './removeRecords';
import { ServerProcess } from './ServerProcess';

let folder: string;
let store: Store;
function begin(): void {
  folder = mkdtempSync(path.join(tmpdir(), 'store-'));
  store = new Store(folder);
}
beforeEach(begin);
afterEach(async () => {
  await store.close();
  removeRecords(folder);
});

const file = (name: string): string => path.join(folder, name);
const account = (openId: string): Account => ({ openId, server: 1, characters: { 1: 7 } });
const change = (openId: string): Account => store.change('account', openId) as Account;
const everything = () => ["'7", 'a', 'b'].flatMap((openId) => store.get('account', openId) ?? []);
async function reopen(): Promise<void> {
  await store.close();
  store = new Store(folder);
}

test('saved records are kept after a restart, and undone changes are not', async () => {
  for (const name of ['a', 'b', "'7"]) store.add('account', name, account(name));
  store.add('world', 0, newWorld(1));
  store.save();
  change('a').server = 2;
  delete change('a').characters[1];
  store.remove('account', 'b');
  store.save();
  expect(store.get('account', 'b')).toBeUndefined();

  change('a').characters = {};
  delete (change('a') as Partial<Account>).server;
  store.remove('account', 'a');
  store.add('account', 'a', account('another'));
  store.undo();
  const expected = [account("'7"), { openId: 'a', server: 2, characters: {} }];
  expect(everything()).toEqual(expect.arrayContaining(expected));
  await reopen();
  expect(everything()).toEqual(expected);
  expect(store.get('world', 0)).toEqual(newWorld(1));
});

test.each([
  ['full', 'PRAGMA max_page_count = 1', 'PRAGMA max_page_count = 1000'],
  ['read-only', 'PRAGMA query_only = ON', 'PRAGMA query_only = OFF'],
])('while the disk is %s, changes are undone; earlier and later ones are kept', async (_, begins, ends) => {
  const used = vi.spyOn(Database.prototype, 'exec');
  store.add('account', 'a', account('a'));
  store.save();
  const db = used.mock.contexts[0] as Database.Database;
  used.mockRestore();
  db.exec(begins);
  change('a').openId = 'a'.repeat(10_000);
  expect(() => store.save()).toThrow();
  expect(store.get('account', 'a')).toEqual(account('a'));

  db.exec(ends);
  change('a').server = 6;
  store.save();
  await reopen();
  expect(everything()).toEqual([{ ...account('a'), server: 6 }]);
});

test('when the disk fails, the server ends: what it says from then on could be lost', async () => {
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  const end = vi.spyOn(process, 'exit').mockImplementation(() => undefined as never);
  const { log } = store as unknown as { log: number };
  for (const [openId, fd] of [
    ['a', log],
    ['b', -1],
  ] as const) {
    expect(end).not.toHaveBeenCalled();
    Object.assign(store, { log: fd });
    store.add('account', openId, account(openId));
    store.save();
    await store.written;
  }
  Object.assign(store, { log });
  expect(end).toHaveBeenCalledWith(1);
  for (const spy of [told, end]) spy.mockRestore();
});

test('a copy that is made while the server runs can be put back', async () => {
  store.add('account', 'a', account('a'));
  store.save();
  const reader = new Database(file('records.db'));
  reader.exec(`VACUUM INTO '${file('copy.db')}'`);
  reader.close();
  change('a').server = 2;
  store.save();
  await store.close();
  for (const name of ['records.db', 'records.db-wal', 'records.db-shm']) rmSync(file(name), { force: true });
  renameSync(file('copy.db'), file('records.db'));
  store = new Store(folder);
  expect(everything()).toEqual([account('a')]);
});

/** Files of a server before the database: two accounts in the snapshot, then changes. */
function writeJournal(...lines: string[]): void {
  const snapshot = [
    ['account', 'a', account('a')],
    ['account', 'b', account('b')],
    ['world', 0, newWorld(1)],
  ];
  writeFileSync(file('snapshot.jsonl'), snapshot.map((change) => `${JSON.stringify({ n: 5, set: [change] })}\n`).join(''));
  writeFileSync(file('journal.jsonl'), lines.join('\n'));
}
const line = (n: number, server: number): string =>
  `{"n":${n},"set":[["account","a",{"server":${server},"characters":null}],["account","b",null]]}`;

test.each([
  ['whole', [line(6, 2), line(7, 3), ''], 3],
  ['cut off in the last line', [line(6, 2), line(7, 3)], 2],
  ['damaged in the middle', [line(6, 2), '\0\0\0', line(7, 3), ''], 2],
  ['older than the snapshot in part', [line(4, 9), line(6, 2), ''], 2],
])('records of older servers are taken over: journal %s', async (_, lines, server) => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const told = vi.spyOn(console, 'error').mockImplementation(() => {});
  writeJournal(...lines);
  const old = readFileSync(file('journal.jsonl'));
  await reopen();
  expect(everything()).toEqual([{ openId: 'a', server }]);
  expect(told.mock.calls.flat().join()).toMatch(lines.includes('\0\0\0') ? 'damaged from line 2 of 3' : /^$/);
  expect(readFileSync(file('journal.jsonl.old'))).toEqual(old);
  await reopen();
  expect(everything()).toEqual([{ openId: 'a', server }]);
  told.mockRestore();
});

test.each<[string, () => void]>([
  [
    'database',
    () => {
      truncateSync(file('records.db-wal'));
      writeFileSync(file('records.db'), 'nonsense'.repeat(1000));
    },
  ],
  [
    'emptied database',
    () => {
      truncateSync(file('records.db'));
      writeFileSync(file('records.db-wal'), 'changes');
    },
  ],
  [
    'snapshot that ends too early',
    () => {
      writeJournal(line(6, 2));
      truncateSync(file('snapshot.jsonl'), 100);
    },
  ],
])('a damaged %s stops the start and stays', async (_, damage) => {
  await store.close();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  damage();
  const before = readFileSync(file('records.db'));
  for (let i = 0; i < 2; i++) expect(() => new Store(folder)).toThrow('cannot be read');
  expect(readFileSync(file('records.db'))).toEqual(before);
  removeRecords(folder);
  begin();
});

test('only one of three servers that start with the same folder runs', async () => {
  await store.close();
  const started = await Promise.allSettled([1, 2, 3].map(() => ServerProcess.start(folder)));
  const running = started.flatMap((server) => (server.status === 'fulfilled' ? [server.value] : []));
  expect(running).toHaveLength(1);
  expect(() => new Store(folder)).toThrow('another game server');
  await running[0]?.kill();
  // A service manager starts them again only if they tell that they have failed.
  const failed = started.flatMap((server) => (server.status === 'rejected' ? [String(server.reason)] : []));
  expect(failed).toEqual(Array(2).fill(expect.stringMatching(/ended with 1: .*cannot start: another game server uses the records/s)));
  store = new Store(folder);
  expect(store.all('player').size).toBeGreaterThan(0);
  expect(existsSync(file('records.db'))).toBe(true);
});

// On Windows only a console can send it.
test.skipIf(process.platform === 'win32')('after Ctrl+C, which arrives twice, the database file alone has all records', async () => {
  await store.close();
  removeRecords(folder);
  const server = await ServerProcess.start(folder);
  await (await join(server.port, 'acorn')).ask('main.scene');
  await server.kill('SIGINT', 'SIGINT');
  // Other users of the machine could log in with the names of accounts.
  expect(statSync(folder).mode & 0o077).toBe(0);
  rmSync(file('records.db-wal'));
  store = new Store(folder);
  expect(store.get('account', 'acorn')).toBeDefined();
});

test('a server that starts beside another one takes over its port and records when that ends', async () => {
  await store.close();
  const old = await ServerProcess.start(folder);
  await (await join(old.port, 'acorn')).ask('main.scene');
  const wait = vi.fn(() => setTimeout(() => old.kill('SIGTERM'), 300));
  const next = await ServerProcess.start(folder, old.port, wait);
  await next.kill();
  expect(next.port).toBe(old.port);
  expect(wait).toHaveBeenCalledOnce();
  store = new Store(folder);
  expect(store.get('account', 'acorn')).toBeDefined();
});

test('a server waits for the records while the one before it is still closing them', async () => {
  await store.close();
  const old = await ServerProcess.start(folder);
  const ended = old.kill('SIGTERM');
  store = new Store(folder);
  expect(store.get('world', 0)).toBeDefined();
  await ended;
});

test('a server that is killed under load has stored everything that it had answered', () => crash(2));

test('who makes up names without end does not keep players from other addresses out', () => {
  const enter = (home: string, openId: string) => new Request(store, { serverId: 0, origin: '', home }, false, () => false).account(openId);
  expect(() => {
    for (let i = 0; i < 400; i++) enter('192.0.2.1', `made up ${i}`);
  }).toThrow('新玩家过多');
  expect(enter('192.0.2.2', 'new').openId).toBe('new');
});

test('who looks at thousands of players who left long ago does not fill the memory with them', async () => {
  readTables();
  store.add('world', 0, newWorld(1));
  const ids = Array.from({ length: 5001 }, (_, i) => i + 1);
  for (const userId of ids) store.add('player', userId, { userId, name: `${userId}`, seen: 1 } as Player);
  store.save();
  await reopen();
  const look = (some: number[]): number => {
    for (const id of some) store.get('player', id);
    store.makeRoom();
    return store.all('player').size;
  };
  expect([look(ids.slice(0, 10)), look(ids)]).toEqual([10, 0]);
});
