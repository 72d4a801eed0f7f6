import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { setup } from '../framework/setup';
import { Package } from './Package';
import { ProtoTypeClass } from './ProtoTypeClass';
import { PackageType, StatusCode } from './protocol';
import { parseSchema } from './records';
import { SocketAdapter } from './SocketAdapter';
import { encode, frame, TestServer } from './server.fixture';
import { Tessel } from './Tessel';

vi.stubGlobal('WebSocket', WebSocket);
setup.showLog = false;

const Note = parseSchema('syntax = "proto3"; message Note { string text = 1; int32 number = 2; }').lookupType('Note');
const note = (text: string): ProtoTypeClass => new ProtoTypeClass(Note, { text });

let server: TestServer;
let client: Tessel;
let events: string[];

/** Stops the timers. The test moves them on. */
const stopTimers = () => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval'] });

const until = (ready: () => boolean): Promise<void> => expect.poll(ready, { interval: 5 }).toBe(true);

beforeEach(async () => {
  server = await TestServer.start();
  server.routes = { 'note.echo': 7, 'note.push': 8 };
  server.answer = (_, body) => ({ body });
  client = new Tessel();
  // Long time-outs, so that requests are late only in tests that want it.
  Object.assign(client.Consts.TimeOut, { CONNECT: 600_000, REQUEST: 600_000 });
  events = [];
  for (const [name, event] of Object.entries(client.Consts.Events)) client.on(event, () => events.push(name));
});

afterEach(async () => {
  vi.useRealTimers();
  await client.disconnect();
  await server.stop();
});

test('requests, also with bodies in pieces', async () => {
  await client.connect(server.url);
  for (const size of [0, 1, 63_487 - 4, 63_488 - 4, 200_000]) {
    const { status, data } = await client.request('note.echo', note('x'.repeat(size)), Note);
    expect(status.Code).toBe(StatusCode.Success);
    expect(data).toEqual({ text: 'x'.repeat(size), number: 0 });
  }
});

test('each address has one socket, and the result belongs to the requested address', async () => {
  await expect(client.connect()).rejects.toThrow('url is empty');
  expect(await Promise.all([client.connect(server.url), client.connect(server.url)])).toEqual([true, true]);
  expect(await client.connect()).toBe(true);
  expect(server.connections).toBe(1);

  const other = await TestServer.start();
  other.answersHandshake = false;
  const given = client.connect(other.url);
  expect(await Promise.all([given, client.connect(server.url)])).toEqual([false, true]);
  expect(client.url).toBe(server.url);
  await other.stop();
});

test('connections to a silent, a late or a missing server', async () => {
  client.Consts.TimeOut.CONNECT = 40;
  server.answersHandshake = false;
  expect(await client.connect(server.url)).toBe(false);
  expect(events).not.toContain('DISCONNECTED');
  // A late answer to the handshake still counts.
  client.Consts.TimeOut.CONNECT = 600_000;
  await until(() => server.received.length > 0);
  server.send(PackageType.HankShakeResp, 0, 0);
  await until(() => client.isConnected);

  const { url } = server;
  await server.stop();
  await until(() => !client.isConnected);
  expect(await client.connect(url)).toBe(false);
  server = await TestServer.start();
  expect(await client.connect(server.url)).toBe(true);
});

test('four pings without an answer end the connection, fewer do not', async () => {
  stopTimers();
  await client.connect(server.url);
  const { HEARTBEAT } = client.Consts.TimeOut;
  vi.advanceTimersByTime(HEARTBEAT);
  const beat = async (isAnswered: boolean): Promise<void> => {
    server.answersPings = isAnswered;
    vi.advanceTimersByTime(server.heartBeat - HEARTBEAT);
    // The pong comes before the answer to this request.
    await client.request('note.echo');
    vi.advanceTimersByTime(HEARTBEAT);
  };
  for (const isAnswered of [false, false, false, true, false, false, false]) await beat(isAnswered);
  expect(client.isConnected).toBe(true);
  await beat(false);
  expect(client.isConnected).toBe(false);
  expect(events.at(-1)).toBe('DISCONNECTED');
});

test('a ping of the server is answered', async () => {
  await client.connect(server.url);
  server.send(PackageType.Ping, 0, 5);
  await until(() => server.received.some(({ info }) => info.Type === PackageType.Pong && info.Id === 5));
});

test('a kick reports its reason before the connection ends', async () => {
  await client.connect(server.url);
  let reason = '';
  client.on(client.Consts.Events.KICKED, (kick: { header: { Status: { Message: string } } }) => {
    reason = kick.header.Status.Message;
  });
  server.send(PackageType.Kick, 0, 0, { status: { Code: 0, Message: '其他用户登录' } });
  await until(() => events.includes('DISCONNECTED'));
  expect(reason).toBe('其他用户登录');
  expect(events.slice(-2)).toEqual(['KICKED', 'DISCONNECTED']);
});

test('requests without an answer, with a damaged one, without a status, and with a late one', async () => {
  await client.connect(server.url);
  server.answer = () => ({ body: Uint8Array.of(0xff, 0xff) });
  expect((await client.request('note.echo', undefined, Note)).status.Code).toBe(StatusCode.Error);
  server.answer = () => ({ status: undefined });
  expect((await client.request('note.echo', undefined, Note)).status.Code).toBe(StatusCode.Error);
  server.answer = () => null;
  stopTimers();
  const answer = client.request('note.echo');
  const { REQUEST } = client.Consts.TimeOut;
  events.length = 0;
  vi.advanceTimersByTime(REQUEST / 2);
  // The pong shows that the server still answers.
  await until(() => events.includes('BEFORE_RECV'));
  vi.advanceTimersByTime(REQUEST / 2);
  expect(await answer).toEqual({ status: { Code: StatusCode.Timeout, Message: 'request time out' } });
  const late = server.received.at(-1)?.info;
  server.send(PackageType.Response, late?.Route ?? 0, late?.Id ?? 0);
  server.answer = (_, body) => ({ body });
  expect((await client.request('note.echo', note('on'), Note)).data).toEqual({ text: 'on', number: 0 });
});

test('pushes reach every listener of their route; unknown ones are ignored', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard: unknown[] = [];
  client.onType('note.push', Note, () => {
    throw new Error('a listener fails');
  });
  client.onType('note.push', Note, (message: object) => heard.push(message));
  await client.connect(server.url);
  server.send(PackageType.Push, 8, 1, { body: Uint8Array.of(0xff) });
  server.send(PackageType.Push, 99, 2, { body: encode(Note, { text: 'nobody' }) });
  server.link?.send('text');
  server.send(PackageType.Push, 8, 3, { body: encode(Note, { text: 'a'.repeat(70_000) }) });
  await until(() => heard.length > 0);
  expect(heard).toEqual([{ text: 'a'.repeat(70_000), number: 0 }]);
  expect(errors).toHaveBeenCalledWith('未接入服务端推送:', '');
  const { root } = parseSchema('message Note {}');
  expect(() => client.onType('note.push', root.lookupType('Note'), () => {})).toThrow('already registered');
  errors.mockRestore();
});

test('the adapter works with the sockets of browsers and of mini-game hosts', async () => {
  let socket: WebSocket;
  const wx = {
    connectSocket: ({ url }: { url: string }) => {
      socket = new WebSocket(url);
      socket.binaryType = 'arraybuffer';
    },
    onSocketOpen: (callback: () => void) => queueMicrotask(() => socket.on('open', callback)),
    onSocketMessage: (callback: (result: object) => void) => queueMicrotask(() => socket.on('message', (data) => callback({ data }))),
    onSocketError: () => {},
    onSocketClose: () => {},
    sendSocketMessage: ({ data }: { data: ArrayBuffer }) => socket.send(data),
    closeSocket: () => socket.close(),
  };
  const ping = frame(Package.createFromData(0, undefined, PackageType.Ping)) as Uint8Array<ArrayBuffer>;
  for (const host of [undefined, wx]) {
    vi.stubGlobal('wx', host);
    const { inst } = SocketAdapter;
    inst.onopen = () => inst.send(ping);
    inst.init(server.url);
    const answer = await new Promise((resolve) => {
      inst.onmessage = resolve;
    });
    expect(answer).toHaveProperty('data', expect.any(ArrayBuffer));
    expect(inst.isOpening).toBe(true);
    inst.close();
    expect(inst.isOpening).toBe(false);
  }
});
