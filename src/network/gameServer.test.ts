import { mkdtempSync, readFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { startServer } from '../../server/server';
import { removeRecords } from '../../server/tests/removeRecords';
import { Global } from '../boot/Global';
import { setup } from '../framework';
import { type Answer, type Body, type Entry, Msg_Protocol, parseSchema, Server, tessel } from '.';
import { seen } from './controllers.fixture';

const ask = <E extends Entry>(entry: E, body?: Body<E>): Promise<Answer<E>> =>
  new Promise((resolve, reject) => Server.request(entry, body, resolve, (status) => reject(new Error(status.Message))));
const connect = (url: string): Promise<boolean> => new Promise((done) => void Server.init(url, done));

test('the client enters a game server, and logs in again after a lost connection', async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  setup.showLog = false;
  Global.protoRoot = parseSchema(readFileSync('build/public/bundle/protos/Proto.txt', 'utf8'));
  const data = mkdtempSync(join(tmpdir(), 'game-'));
  const server = await startServer({ port: 0, data });

  expect(await connect(`ws://localhost:${server.port}/`)).toBe(true);
  const account = await ask(Msg_Protocol.LoginAccount_Login, { OpenId: 'me', LoginType: 1 });
  const [first] = account.ServerList;
  expect((await ask(Msg_Protocol.LoginAccount_EnterServer, { OpenId: 'me', ServerId: first?.ServerId })).Result).toBe(1);

  expect(await connect(first?.ServerUrl ?? '')).toBe(true);
  const { UserData } = await ask(Msg_Protocol.Login_Login, { OpenId: 'me' });
  const home = await ask(Msg_Protocol.MainScene_MainScene);
  expect(home.UserId).toBe(UserData?.UserId);

  await tessel.disconnect();
  const [again] = await Promise.all([ask(Msg_Protocol.MainScene_MainScene), ask(Msg_Protocol.Login_getTime)]);
  expect(again).toEqual(home);
  expect(seen).toMatchObject({ relogins: 1, messages: [] });
  expect(Server.isConnect).toBe(true);

  await server.close();
  removeRecords(data);
});
