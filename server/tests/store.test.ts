import type fs from 'node:fs';
import { appendFileSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import path from 'node:path';
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { type Account, newWorld } from '../core/World';
import { FolderLock } from '../FolderLock';
import { Store } from '../Store';
import { crash } from './crash';
import { ServerProcess } from './ServerProcess';

/** Free bytes of the simulated disk. */
const disk = vi.hoisted(() => ({ free: Number.POSITIVE_INFINITY }));

vi.mock('node:fs', async (original) => {
  const real = await original<typeof fs>();
  const writeSync = (file: number, bytes: Buffer, offset = 0) => {
    if (disk.free <= 0) throw new Error('ENOSPC: no space left on device, write');
    const written = real.writeSync(file, bytes, offset, Math.min(disk.free, bytes.length - offset));
    disk.free -= written;
    return written;
  };
  return { ...real, writeSync };
});

let folder: string;
beforeEach(() => {
  folder = mkdtempSync(path.join(tmpdir(), 'store-'));
});
afterEach(() => {
  disk.free = Number.POSITIVE_INFINITY;
  rmSync(folder, { recursive: true });
});

const account = (openId: string): Account => ({ openId, server: 1, characters: { 1: 7 } });
const change = (store: Store, openId: string): Account => store.change('account', openId) as Account;
const everything = (store: Store) => [...store.all('account').values()];

test('records survive, a change that was taken back does not', () => {
  const store = new Store(folder);
  store.add('account', 'a', account('a'));
  store.add('account', 'b', account('b'));
  store.save();
  change(store, 'a').server = 2;
  delete change(store, 'a').characters[1];
  store.remove('account', 'b');
  store.save();

  change(store, 'a').characters = {};
  store.remove('account', 'a');
  store.add('account', 'a', account('another'));
  store.undo();
  const expected = [{ openId: 'a', server: 2, characters: {} }];
  expect(everything(store)).toEqual(expected);
  expect(everything(new Store(folder))).toEqual(expected);
});

test('a torn last line is no harm, any other damage stops the start', () => {
  const store = new Store(folder);
  store.add('account', 'a', account('a'));
  store.save();
  const journal = path.join(folder, 'journal.jsonl');
  appendFileSync(journal, '{"n":2,"set":[["account","a",{"ser');
  expect(everything(new Store(folder))).toEqual([account('a')]);
  appendFileSync(journal, 'nonsense\n');
  expect(() => new Store(folder)).toThrow(`${journal}:1 cannot be read`);
});

test('lines that the snapshot already holds are not applied again', () => {
  const store = new Store(folder);
  store.add('account', 'a', account('a'));
  store.save();
  const old = readFileSync(path.join(folder, 'journal.jsonl'));
  const next = new Store(folder);
  change(next, 'a').server = 3;
  next.save();
  new Store(folder);
  // As if the process had been killed before it could empty the journal.
  appendFileSync(path.join(folder, 'journal.jsonl'), old);
  expect(everything(new Store(folder))[0]?.server).toBe(3);
});

test('a full disk takes the change back and keeps the rest', () => {
  const store = new Store(folder);
  store.add('account', 'a', account('a'));
  store.save();
  disk.free = 20;
  change(store, 'a').server = 5;
  expect(() => store.save()).toThrow('no space left');
  expect(store.get('account', 'a')?.server).toBe(1);
  expect(() => new Store(folder)).toThrow('no space left');

  disk.free = Number.POSITIVE_INFINITY;
  change(store, 'a').server = 6;
  store.save();
  expect(everything(new Store(folder))[0]?.server).toBe(6);
});

test('records of an older version are carried on', () => {
  const old = new Store(folder);
  old.add('world', 0, newWorld(1));
  old.save();
  const upgrade = vi.fn(({ world }) => {
    world.get(0).nextId = 500;
  });
  expect(new Store(folder, [upgrade]).get('world', 0)?.nextId).toBe(500);
  expect(new Store(folder, [upgrade]).get('world', 0)?.nextId).toBe(500);
  expect(upgrade).toHaveBeenCalledOnce();
});

test('a folder belongs to one server as long as that lives', async () => {
  const server = await ServerProcess.start(folder);
  expect(() => new FolderLock(folder)).toThrow('uses the records');
  await server.kill();
  new FolderLock(folder).release();
});

test('a server killed in the middle of a burst has lost nothing that was answered', () => crash(2));
