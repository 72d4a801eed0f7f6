import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { PackageType, StatusCode } from './protocol';
import { parseSchema } from './records';
import { TestServer } from './server.fixture';
import { Tessel } from './Tessel';

vi.stubGlobal('WebSocket', WebSocket);

const Note = parseSchema('syntax = "proto3"; message Note { string text = 1; int32 number = 2; }').lookupType('Note');
const note = (text: string): Uint8Array => Note.encode({ text }).finish();

let server: TestServer;
let client: Tessel;
let events: string[];

const until = (ready: () => boolean): Promise<void> => vi.waitFor(() => expect(ready()).toBe(true), { interval: 5 });

beforeEach(async () => {
  server = await TestServer.start();
  server.routes = { 'note.echo': 7, 'note.push': 8 };
  server.answer = (_, body) => ({ body });
  client = new Tessel();
  events = [];
  for (const [name, event] of Object.entries(client.Consts.Events)) client.emitter.on(event, () => events.push(name));
});

afterEach(async () => {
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

test('one socket for one address, and the answer speaks of the address asked for', async () => {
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

test('a server that is silent, late, or gone', async () => {
  client.Consts.TimeOut.CONNECT = 40;
  server.answersHandshake = false;
  expect(await client.connect(server.url)).toBe(false);
  expect(events).not.toContain('DISCONNECTED');
  // The answer to the handshake still counts when it comes at last.
  server.send(PackageType.HankShakeResp, 0, 0);
  await until(() => client.isConnected);

  const { url } = server;
  await server.stop();
  await until(() => !client.isConnected);
  expect(await client.connect(url)).toBe(false);
  server = await TestServer.start();
  expect(await client.connect(server.url)).toBe(true);
});

test('four beats without an answer end the link, fewer do not', async () => {
  Object.assign(client.Consts.TimeOut, { HEARTBEAT: 50 });
  server.heartBeat = 60;
  server.answersPings = false;
  await client.connect(server.url);
  await until(() => server.pings === 3);
  server.answersPings = true;
  await until(() => server.pings === 7);
  expect(client.isConnected).toBe(true);
  server.answersPings = false;
  await until(() => !client.isConnected);
  expect(events.at(-1)).toBe('DISCONNECTED');
});

test('a kick tells its reason before the link ends', async () => {
  await client.connect(server.url);
  let reason = '';
  client.emitter.on(client.Consts.Events.KICKED, (kick: { header: { Status: { Message: string } } }) => {
    reason = kick.header.Status.Message;
  });
  server.send(PackageType.Kick, 0, 0, { status: { Code: 0, Message: '其他用户登录' } });
  await until(() => events.includes('DISCONNECTED'));
  expect(reason).toBe('其他用户登录');
  expect(events.slice(-2)).toEqual(['KICKED', 'DISCONNECTED']);
});

test('no answer, a broken one, one without status, one that comes too late', async () => {
  client.Consts.TimeOut.REQUEST = 60;
  await client.connect(server.url);
  server.answer = () => ({ body: Uint8Array.of(0xff, 0xff) });
  expect((await client.request('note.echo', undefined, Note)).status.Code).toBe(StatusCode.Error);
  server.answer = () => ({ status: undefined });
  expect((await client.request('note.echo', undefined, Note)).status.Code).toBe(StatusCode.Error);
  server.answer = () => null;
  expect(await client.request('note.echo')).toEqual({ status: { Code: StatusCode.Timeout, Message: 'request time out' } });
  const late = server.received.at(-1)?.info;
  server.send(PackageType.Response, late?.Route ?? 0, late?.Id ?? 0);
  server.answer = (_, body) => ({ body });
  expect((await client.request('note.echo', note('on'), Note)).data).toEqual({ text: 'on', number: 0 });
});

test('pushes reach every listener of their route; strange ones disturb nobody', async () => {
  const errors = vi.spyOn(console, 'error').mockImplementation(() => {});
  const heard: unknown[] = [];
  client.onType('note.push', Note, () => {
    throw new Error('a listener fails');
  });
  client.onType('note.push', Note, (message: object) => heard.push(message));
  await client.connect(server.url);
  server.send(PackageType.Push, 8, 1, { body: Uint8Array.of(0xff) });
  server.send(PackageType.Push, 99, 2, { body: note('nobody') });
  server.link?.send('text');
  server.send(PackageType.Push, 8, 3, { body: note('a'.repeat(70_000)) });
  await until(() => heard.length > 0);
  expect(heard).toEqual([{ text: 'a'.repeat(70_000), number: 0 }]);
  expect(errors).toHaveBeenCalledWith('未接入服务端推送:', '');
  const { root } = parseSchema('message Note {}');
  expect(() => client.onType('note.push', root.lookupType('Note'), () => {})).toThrow('already registered');
  errors.mockRestore();
});

test("the mini-game host's sockets serve as well", async () => {
  const connectSocket = ({ url }: { url: string }) => {
    const socket = new WebSocket(url);
    socket.binaryType = 'arraybuffer';
    return {
      onOpen: (callback: () => void) => socket.on('open', callback),
      onMessage: (callback: (result: object) => void) => socket.on('message', (data) => callback({ data })),
      onError: (callback: (error: object) => void) => socket.on('error', callback),
      onClose: (callback: () => void) => socket.on('close', callback),
      send: ({ data }: { data: ArrayBuffer }) => socket.send(data),
      close: () => socket.close(),
    };
  };
  vi.stubGlobal('wx', { connectSocket });
  expect(await client.connect(server.url)).toBe(true);
  expect((await client.request('note.echo', note('wx'), Note)).data).toEqual({ text: 'wx', number: 0 });
  server.drop();
  await until(() => !client.isConnected);
  vi.stubGlobal('wx', undefined);
});
