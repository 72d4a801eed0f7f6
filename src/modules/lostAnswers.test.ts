import { afterAll, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { WebSocket } from 'ws';
import { E_RewardVideoReason } from '../../content/enums';
import { E_ActGroup, E_ItemId, E_MailState } from '../../content/vocabulary';
import { TestServer } from '../../server/tests/TestServer';
import { Global } from '../boot/Global';
import { loadTables, readBuilt } from '../content.fixture';
import { facade, fm, setup, uiMgr } from '../framework';
import { parseSchema, Server, tessel } from '../network';
import { E_RankType } from './Rank/E_Rank';

import.meta.glob('./**/*Ctrl.ts', { eager: true });

let server: TestServer;
const lose = (how: string, route: string) => server.command({ fault: { do: how, route } });
const asked = <T>(ask: (done: (answer: T) => void) => void): Promise<T> => new Promise(ask);

beforeAll(async () => {
  vi.stubGlobal('WebSocket', WebSocket);
  vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  setup.showLog = false;
  // Long time-outs, so that on a busy machine only those answers are late that a test loses.
  Object.assign(tessel.Consts.TimeOut, { CONNECT: 600_000, REQUEST: 600_000 });
  Global.protoRoot = parseSchema(readBuilt('/bundle/protos/Proto.txt').toString());
  loadTables();
  server = await TestServer.start();
});
afterAll(() => server.stop());

let players = 0;
beforeEach(async () => {
  facade.reset();
  const { userCtrl } = fm;
  userCtrl.openId = `full-${players++}`;
  await asked((done) => void Server.init(`ws://localhost:${server.port}/game/1`, done));
  await asked<void>((done) => userCtrl.CS_Login(userCtrl.openId, done));
  await asked<void>((done) => userCtrl.CS_MainScene(done));
});

const box = 110101;
const claims: [what: string, route: string, look: () => void, claim: () => void, isRight: () => boolean][] = [
  [
    'chest',
    'chapter.get.reward',
    () => fm.StageCtrl.CS_TryStageInfo(1, 3),
    () => fm.StageCtrl.CS_StageReward(2),
    () => fm.StageCtrl.stageMap.get(2)?.AwardStatus[0] === 1,
  ],
  [
    'purchase',
    'shop.buy',
    () => fm.shopCtrl.CS_Shop_Page(),
    () => fm.shopCtrl.CS_Shop_Buy(2, 1),
    () => fm.shopCtrl.materialInfo.get(2)?.BuyCount === 1,
  ],
  ['main task', 'task.main.task.reward', () => {}, () => fm.taskCtrl.CS_Task_MainTaskReward(), () => fm.taskCtrl.taskInfo?.Id === 2],
  [
    'fast patrol',
    'patrol.get.reward',
    () => fm.patrolCtrl.CS_PatrolInfo(1),
    () => fm.patrolCtrl.CS_GetPatrolReward(2),
    () => fm.patrolCtrl.remainingTries === 2 && fm.itemCtrl.getItemNum(E_ItemId.Gold) > 10_000,
  ],
  [
    'mail',
    'mail.reward',
    () => fm.SystemCtrl.CS_Mail_Page(),
    () => fm.SystemCtrl.CS_Mail_GetReward(),
    () => fm.SystemCtrl.MailList[0]?.IsRead === E_MailState.Claimed,
  ],
  [
    'video',
    'video.get.reward',
    () => fm.actFlipCtrl.CS_FlipCard_ShopPage('flipCard'),
    () => fm.sdkCtrl.CS_Video_GetReward(E_RewardVideoReason.FlipCardReward),
    () => fm.actFlipCtrl.actFlipShop.get('flipCard')?.[1]?.BuyCount === 1,
  ],
  [
    'new name',
    'main.change.name',
    () => {},
    () => fm.userCtrl.CS_MainScene_ChangeName(2, fm.userCtrl.openId),
    () => fm.userCtrl.UserName === fm.userCtrl.openId,
  ],
  ['level', 'test.add.item', () => {}, () => fm.itemCtrl.addItem(E_ItemId.Exp, 1_000_000), () => fm.userCtrl.level > 50],
  ['equipment', 'test.add.item', () => {}, () => fm.itemCtrl.addItem(box, 100), () => fm.equipCtrl.equipMap.size > 100],
];

test.each(claims.flatMap(([what, ...claim]) => ['silent', 'dropAfter'].map((how) => [what, how, ...claim] as const)))(
  '%s, %s: the screen is correct after a lost answer',
  async (_what, how, route, look, claim, isRight) => {
    look();
    await asked<void>((done) => fm.userCtrl.CS_MainScene(done));
    expect(isRight()).toBe(false);
    await lose(how, route);
    // A short timeout for the request whose answer is lost.
    tessel.setTimeout('REQUEST', 400);
    tessel.once(tessel.Consts.Events.BEFORE_SEND, () => tessel.setTimeout('REQUEST', 600_000));
    claim();
    await expect.poll(isRight).toBe(true);
  },
);

test('a watched video brings its reward, too, when the request for it was lost', async () => {
  const stamina = fm.canteenCtrl.power;
  await lose('dropBefore', 'video.get.reward');
  await asked<void>((done) => fm.sdkCtrl.CS_Video_GetReward(E_RewardVideoReason.FreeEnergy, '', done));
  expect(fm.canteenCtrl.power).toBeGreaterThan(stamina);
});

test('after a refusal the screen shows what others have changed', async () => {
  const { friends } = fm.userCtrl;
  const other = await server.veteran('full-other');
  const PlayerId = String(fm.userCtrl.UserId);
  await other.ask('friend.add.friend', { PlayerId });
  friends.CS_Friend_AddFriendList();
  await expect.poll(() => friends.reqFriendList).toHaveLength(1);
  await other.ask('friend.block.friend', { PlayerId });
  friends.CS_Friend_AgreeFriend(friends.reqFriendList.map(({ FriendPlayerId }) => FriendPlayerId));
  await expect.poll(() => friends.reqFriendList).toEqual([]);
  await other.leave();
});

test('at midnight the loaded pages are requested again', async () => {
  const bought = () => fm.shopCtrl.materialInfo.get(2)?.BuyCount;
  fm.shopCtrl.CS_Shop_Page();
  fm.shopCtrl.CS_Shop_Buy(2, 1);
  await expect.poll(bought).toBe(1);
  const [wheel] = fm.actCtrl.getActsByGroup(E_ActGroup.LuckyWheel);
  const end = wheel?.EndTime ?? 0;
  fm.RankCtrl.CS_RankPage(E_RankType.CampBossMember);
  const board = () => fm.RankCtrl.rankList.get(String(E_RankType.CampBossMember));
  await expect.poll(board).toBeDefined();
  const yesterday = board();
  await server.command({ clock: 7 * 24 * 3600 });
  facade.crossDay();
  await expect.poll(bought).toBe(0);
  await expect.poll(() => wheel?.EndTime).toBeGreaterThan(end);
  await expect.poll(board).not.toBe(yesterday);
  await server.command({ clock: 0 });
});
