import { EventEmitter } from 'node:events';
import { PassThrough } from 'node:stream';
import { expect, test, vi } from 'vitest';
import type { WebSocket } from 'ws';
import { PackageType } from '../../src/network/protocol';
import { cutDeaf, Link } from '../Link';
import { Turns } from '../Turns';
import { encodeFrames } from '../wire';

test('clients that have used up their time or send long messages wait while others are served', () => {
  vi.useFakeTimers({ toFake: ['Date', 'setTimeout', 'setImmediate'] });
  /** Milliseconds that the messages have taken. */
  let worked = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => Date.now() + worked);
  const turns = new Turns();
  const handled: string[] = [];
  /** Connections from which nothing more is read for the time being. */
  const paused = new Set<string>();
  /** A connection whose messages each take so many milliseconds. */
  const connect = (payer: string, cost = 0) => {
    const messages: string[] = [];
    const handle = (): void => {
      worked += cost;
      handled.push(messages.shift() ?? '');
    };
    const client = { payer, messages, handle, pause: () => paused.add(payer), resume: () => paused.delete(payer) };
    return (message: string) => {
      messages.push(message);
      turns.came(client);
    };
  };
  const [busy, again, other, long] = [connect('busy', 60), connect('busy'), connect('other'), connect('long')];
  busy('1');
  // The queue is still empty.
  busy('2');
  busy('3');
  again('4');
  long('5'.repeat(5000));
  long('6');
  other('other');
  expect([handled, [...paused]]).toEqual([['1', '2', 'other'], ['long']]);
  const began = Date.now();
  vi.runAllTimers();
  // After '2' and '3', which took 60 milliseconds each, the others had four times as long.
  expect(Date.now() - began).toBeGreaterThanOrEqual(2 * 4 * 60);
  expect(handled.slice(3).map((message) => message[0])).toEqual(['3', '4', '5', '6']);
  expect(paused.size).toBe(0);
  clock.mockRestore();
  vi.useRealTimers();
});

test('an address with many accounts has the time of ten', () => {
  let time = 0;
  const clock = vi.spyOn(performance, 'now').mockImplementation(() => time);
  const turns = new Turns();
  const handled: string[] = [];
  /** A message that takes 60 milliseconds. */
  const send = (payer: string, shared: string): void => {
    const messages = [payer];
    const handle = (): void => {
      time += 60;
      handled.push(messages.shift() ?? '');
    };
    turns.came({ payer, shared, messages, handle, pause() {}, resume() {} });
  };
  for (let i = 1; i <= 12; i++) send(`${i}`, 'crowd');
  send('alone', 'elsewhere');
  expect(['10', '12', 'alone'].map((payer) => handled.includes(payer))).toEqual([true, false, true]);
  // Who has time left is forgotten, nobody else.
  turns.sweep();
  send('13', 'crowd');
  expect(handled).not.toContain('13');
  clock.mockRestore();
});

test('a busy machine, on which the server waits for a processor, costs the clients nothing', () => {
  const used = vi.spyOn(process, 'cpuUsage').mockReturnValue({ user: 0, system: 0 });
  const turns = new Turns();
  const wait = () => Atomics.wait(new Int32Array(new SharedArrayBuffer(4)), 0, 0, 60);
  wait();
  turns.sweep();
  used.mockRestore();
  const messages: string[] = [];
  const handled: (string | undefined)[] = [];
  const handle = (): void => {
    wait();
    handled.push(messages.shift());
  };
  for (const message of ['1', '2', '3']) {
    messages.push(message);
    turns.came({ payer: 'a', messages, handle, pause() {}, resume() {} });
  }
  expect(handled).toEqual(['1', '2', '3']);
});

test('a client that does not read its answers is cut', () => {
  const socket = Object.assign(new EventEmitter(), { bufferedAmount: 9 * 2 ** 20, send: vi.fn(), terminate: vi.fn() });
  const link = new Link(socket as unknown as WebSocket, new PassThrough(), 1, '', '', undefined, new Turns(), () => {});
  link.send([new Uint8Array()]);
  expect(socket.terminate).toHaveBeenCalled();
});

test('nothing more is read from a client whose messages wait', async () => {
  const socket = Object.assign(new EventEmitter(), {
    isPaused: false,
    pause: () => Object.assign(socket, { isPaused: true }),
    resume: () => Object.assign(socket, { isPaused: false }),
    send: vi.fn(),
  });
  const link = new Link(socket as unknown as WebSocket, new PassThrough(), 1, '', '', undefined, new Turns(), () => {});
  link.userId = 1;
  const [ping] = encodeFrames(PackageType.Ping, 0, 0, new Uint8Array(5000));
  for (let i = 0; i < 3; i++) socket.emit('message', Buffer.from(ping as Uint8Array));
  expect(socket.isPaused).toBe(true);
  await expect.poll(() => socket.isPaused).toBe(false);
  expect(socket.send).toHaveBeenCalledTimes(3);
});

test('clients that read nothing are cut before their answers together fill the memory', () => {
  const megabytes = (n: number) => ({ unsent: n * 2 ** 20, cut: vi.fn() });
  const [deaf, slow] = [Array.from({ length: 20 }, () => megabytes(6)), megabytes(1)];
  cutDeaf(new Set([...deaf, slow]));
  expect(deaf.some(({ cut }) => cut.mock.calls.length)).toBe(false);
  cutDeaf(new Set([...deaf, megabytes(8), slow]));
  expect(deaf.every(({ cut }) => cut.mock.calls.length)).toBe(true);
  expect(slow.cut).not.toHaveBeenCalled();
});
