import { mkdtempSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { E_ItemId } from '../../../content/vocabulary';
import { startServer } from '../../../server/server';
import { removeRecords } from '../../../server/tests/removeRecords';
import { Global } from '../../boot/Global';
import { loadTables, readBuilt } from '../../content.fixture';
import { BaseRed, facade, fm, setup } from '../../framework';
import { Msg_Protocol, Msg_Push_Protocol, parseSchema, Server } from '../../network';
import { pushListen } from '../../network/serverPush';
import { E_ItemCtrl } from '../Item/E_Item';
import { E_GameRedKey } from '../shared/E_GameRedKey';
import { chestState, E_ChestState } from './chestState';
import { E_StageCtrl } from './E_Stage';

import.meta.glob(['../**/*Ctrl.ts', '../**/*Reds.ts', '../**/R_*.ts', '../../battle/control/*Ctrl.ts'], { eager: true });

const connect = (url: string): Promise<boolean> => new Promise((done) => void Server.init(url, done));
const once = (emitter: { once(event: string, callback: () => void): unknown }, event: string): Promise<void> =>
  new Promise((done) => void emitter.once(event, done));

/** The player's data on the home page, without values that change with time. */
const home = () => ({
  bag: [...fm.itemCtrl.itemMap],
  stage: [fm.StageCtrl.curStage, fm.StageCtrl.maxStage],
  worn: [...fm.equipCtrl.curEquipMap],
  gems: [...fm.equipCtrl.gemMap.keys()],
  acts: fm.actCtrl.actList.map(({ ActivityId }) => ActivityId),
  pay: fm.rechargeCtrl.payOpen,
  unlocked: fm.SystemCtrl.unlockFuncs,
  task: fm.taskCtrl.taskInfo,
  newGems: fm.equipCtrl.newGems,
});

test('every push has a receiver, except one that no screen needs', () => {
  expect(Object.values(Msg_Push_Protocol).filter(({ Res }) => !pushListen.has(Res))).toEqual([Msg_Push_Protocol.PvpPush]);
});

test('the home page of a new player', async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  setup.showLog = false;
  Global.protoRoot = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
  loadTables();
  const data = mkdtempSync(join(tmpdir(), 'game-'));
  const server = await startServer({ port: 0, data, testMode: true });
  facade.reset();
  BaseRed.root.add(E_GameRedKey.All);

  await connect(`ws://localhost:${server.port}/`);
  const { userCtrl, StageCtrl, itemCtrl } = fm;
  userCtrl.openId = 'newcomer';
  await new Promise((done) => userCtrl.CS_LoginAccount_Login(1, userCtrl.openId, done));
  await new Promise<void>((done) => userCtrl.CS_LoginAccount_GetServerList(userCtrl.openId, () => done()));
  await connect(userCtrl.selectedServer?.ServerUrl ?? '');
  await new Promise<void>((done) => userCtrl.CS_Login(userCtrl.openId, done));
  await new Promise<void>((done) => userCtrl.CS_MainScene(done));
  const first = home();
  expect(first).toMatchObject({ stage: [1, 0], pay: true });
  expect(first.task?.Id).toBeGreaterThan(0);

  // The snapshot is loaded again after battles. It must not change anything else.
  await new Promise<void>((done) => userCtrl.CS_MainScene(done));
  expect(home()).toEqual(first);

  const gold = itemCtrl.getItemNum(E_ItemId.Gold);
  const refreshed = once(itemCtrl, E_ItemCtrl.BagRefresh);
  Server.request(Msg_Protocol.Test_AddItem, { Items: [{ ItemId: E_ItemId.Gold, ItemCount: 70 }] });
  await refreshed;
  expect(itemCtrl.getItemNum(E_ItemId.Gold)).toBe(gold + 70);

  const told = once(StageCtrl, E_StageCtrl.StageInfo);
  expect(StageCtrl.getStageInfo()).toBeUndefined();
  await told;
  const chapter = StageCtrl.getStageInfo();
  expect(chapter && [0, 1, 2].map((chest) => chestState(chapter, chest))).toEqual(Array(3).fill(E_ChestState.Locked));

  await server.close();
  removeRecords(data);
});
