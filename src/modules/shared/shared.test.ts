import { beforeEach, describe, expect, test, vi } from 'vitest';
import { E_JumpType, E_RewardVideoReason } from '../../../content/enums';
import { E_GlobalConfigKey, E_OpenId } from '../../../content/vocabulary';
import type { SCMainScene, SCServerList, ServerInfo, UserData } from '../../auto/messages';
import { DebugChannel } from '../../boot/Channel';
import { Global } from '../../boot/Global';
import type { PlatformSDK } from '../../boot/PlatformSDK';
import { trouble } from '../../boot/trouble';
import { GameNode, loadScene, registerScene, step } from '../../engine';
import { Cfg, facade, fm, setup, uiMgr } from '../../framework';
import { Server } from '../../network';
import { LoginRoad } from '../Login/LoginRoad';
import { checkBuild } from './checkBuild';
import { E_UserCtrl } from './E_User';
import { GameStart } from './GameStart';
import { RemoteUtil } from './RemoteUtil';
import { E_SDKCtrl } from './SdkCtrl';
import { E_UICtrl } from './UICtrl';

import.meta.glob(['../**/*Ctrl.ts', '../**/jumps.ts', '../../debug/*Ctrl.ts'], { eager: true });

/** Messages and names of screens that were shown. */
const seen: string[] = [];
const asked: string[] = [];
let answers: Record<string, object> = {};
const stored = new Map<string, string>();
let sdk: Partial<PlatformSDK> = {};

vi.spyOn(uiMgr, 'show').mockImplementation(async (...[view]) => seen.push(String(view)) > 0);
vi.spyOn(uiMgr, 'jump').mockImplementation((id) => void seen.push(`jump ${id}`));
vi.spyOn(uiMgr, 'getTray').mockReturnValue(null);
vi.spyOn(uiMgr, 'waitInLine').mockImplementation((...[view]) => void seen.push(String(view)));
Server.isDev = true;
Server.mock = (route, _body, done) => {
  asked.push(route);
  if (answers[route]) done?.(answers[route] as never);
};

beforeEach(() => {
  setup.showLog = false;
  facade.reset();
  Cfg.loadJson({
    Jump: [{ Id: E_JumpType.Smith, OpenId: E_OpenId.Smith } as { Id: number }],
    GlobalConfig: [{ Id: E_GlobalConfigKey.MaxStage, IntValue: 9 } as { Id: number }],
  });
  answers = {};
  seen.length = asked.length = 0;
  stored.clear();
  sdk = { getStorage: (key, missing = '') => stored.get(key) ?? missing, setStorage: (key, value) => void stored.set(key, value) };
  fm.sdkCtrl.setChannel(Object.assign(new DebugChannel(), { sdk }));
  fm.uiCtrl.on(E_UICtrl.ShowMsgTxt, (text: string) => seen.push(text));
});

const servers = (...tags: number[]): ServerInfo[] => tags.map((ServerTag, i) => ({ ServerId: i + 1, ServerTag }) as ServerInfo);

test.each([
  ['the last one played', servers(1, 4, 1), 3, 3],
  ['the latest recommendation', servers(4, 1, 4), 9, 3],
  ['the first of the list', servers(1, 1), 0, 1],
  ['none of none', [], 0, undefined],
])('the login server proposes %s', (_, ServerList, MyLastServer, id) => {
  const told = vi.fn();
  fm.userCtrl.on(E_UserCtrl.SelectServer, told);
  const answer = { ServerList, MyLastServer, MyServerList: [] as number[] } as SCServerList;
  fm.userCtrl.SC_LoginAccount_GetServerList(answer);
  expect(fm.userCtrl.selectedServer?.ServerId).toBe(id);
  // A server that the player has chosen stays selected.
  const [choice] = servers(1);
  if (choice) fm.userCtrl.selectServer(choice);
  fm.userCtrl.SC_LoginAccount_GetServerList(answer);
  expect(fm.userCtrl.selectedServer).toBe(choice);
  expect(told).toHaveBeenCalledTimes(3);
});

test.each([
  ['open', 1, [true], [], 0],
  ['under maintenance', 2, [false], ['服务器维护中'], 0],
  ['closed to newcomers', 3, [], ['当前服务器已经停止创建角色，请前往新服进行游戏'], 1],
])('who wants to enter a game server that is %s is told so', (_, Result, allowed, messages, refusals) => {
  answers['account.enter.server'] = { Result };
  const done = vi.fn();
  const failed = vi.fn();
  fm.userCtrl.CS_LoginAccount_EnterServer('acorn', 1, done, failed);
  expect([done.mock.calls.flat(), seen, failed.mock.calls.length]).toEqual([allowed, messages, refusals]);
});

test.each([
  ['returns without an account', (done: (openId: string) => void) => done('')],
  ['closes it, of which the channel tells nothing', () => {}],
  [
    'meets an error',
    () => {
      throw new Error('no login');
    },
  ],
])("a player who %s can open the channel's login again", async (_, firstLogin) => {
  const { config } = Global;
  const fault = vi.spyOn(console, 'error').mockImplementation(() => {});
  const screen = { isDisposed: false, agreed: false, showControls: vi.fn(), showProgress: vi.fn(), close: vi.fn() };
  const connect = vi.spyOn(Server, 'init').mockImplementation(async (_url, end) => end(true));
  Global.config = { LOGIN_TYPE: 2, IGNORE_PRIVATE: true };
  GameStart.relogin = true;
  const twice = (done: (openId: string) => void): void => ['acorn', 'other'].forEach(done);
  sdk.login = vi.fn(twice).mockImplementationOnce(firstLogin);
  answers = {
    'account.login': { OpenId: 'acorn' },
    'account.get.server': { ServerList: servers(1), MyLastServer: 0, MyServerList: [], Notice: [] },
  };
  const later: (() => void)[] = [];
  const road = new LoginRoad({ ...screen, scheduleOnce: (done) => void later.push(done), unschedule: () => {} });
  void road.go();
  await vi.waitFor(() => expect(sdk.login).toHaveBeenCalled());
  await new Promise((resolve) => setTimeout(resolve));
  later[0]?.();
  expect(fm.uiCtrl.loadingLevel).toBe(0);
  void road.go();
  await vi.waitFor(() => expect([fm.uiCtrl.loadingLevel, road.hasServers, fm.userCtrl.openId]).toEqual([0, true, 'acorn']));
  Global.config = config;
  connect.mockRestore();
  fault.mockRestore();
});

/** Not all fields of a snapshot. */
const snapshot = (changes: Partial<SCMainScene> = {}): SCMainScene =>
  ({
    ItemList: [],
    EquipList: [],
    RuneList: [],
    ActivityList: [],
    PrivilegeList: [],
    UnlockScene: [E_OpenId.Pet],
    RedList: [],
    TrafficStatus: [1],
    UnlockGift: [E_OpenId.Equip],
    VideoLeftTimeList: [{ VideoType: 104, LeftTime: 2 }],
    UnlockMonster: [],
    HeroCloseList: [],
    ConfigList: [{ systemKey: 4, ConfigValue: '1', Desc: '' }],
    RewardMonster: [],
    UseCoreList: [50001],
    GuideId: 0,
    ...changes,
  }) as unknown as SCMainScene;

test('every controller gets the snapshot, even with missing fields, before its event is emitted', () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {});
  let known: unknown[] = [];
  fm.userCtrl.on(E_UserCtrl.MainSceneInfo, () => {
    const { SystemCtrl, rechargeCtrl, sdkCtrl, coreCtrl } = fm;
    known = [SystemCtrl.isFunctionUnlock(E_OpenId.Pet), rechargeCtrl.payOpen, sdkCtrl.letTimes.get(104), coreCtrl.coreTeam];
    known.push(SystemCtrl.getedFunctionReward, SystemCtrl.hasReward(1));
  });
  fm.userCtrl.SC_MainScene(snapshot());
  expect(known).toEqual([true, true, 2, [50001], [E_OpenId.Equip], true]);
  const UserInfo = { MaxStage: 0, Level: 7, Exp: 30 } as SCMainScene['UserInfo'];
  fm.userCtrl.SC_MainScene(snapshot({ UserInfo, ConfigList: [{ systemKey: 4, ConfigValue: '2', Desc: '' }] }));
  expect([fm.rechargeCtrl.payOpen, fm.userCtrl.level, fm.userCtrl.exp]).toEqual([false, 7, 30]);
  // A later one announces only what the player has not heard of.
  const announce = vi.spyOn(fm.SystemCtrl, 'announce').mockImplementation(() => {});
  fm.StageCtrl.maxStage = 1;
  fm.userCtrl.SC_MainScene(snapshot({ UnlockScene: [E_OpenId.Pet, E_OpenId.Gacha] }));
  expect(announce).toHaveBeenCalledExactlyOnceWith([E_OpenId.Gacha]);
  expect(failed.mock.calls).toEqual([]);
  failed.mockRestore();
});

test('back from another device, the player goes on where he has got there, and is not told again what was unlocked', () => {
  const { userCtrl, StageCtrl, SystemCtrl, guideCtrl } = fm;
  const progress = (MaxStage: number): Partial<SCMainScene> => ({ UserInfo: { MaxStage } as SCMainScene['UserInfo'] });
  const logIn = (Moves: number): void => userCtrl.SC_Login({ UserData: undefined, IsNew: 0, Moves });
  const announce = vi.spyOn(SystemCtrl, 'announce').mockImplementation(() => {});
  logIn(1);
  expect(userCtrl.isNew).toBe(0);
  userCtrl.SC_MainScene(snapshot(progress(1)));
  StageCtrl.curStage = 1;
  guideCtrl._guideId = 5;
  announce.mockClear();
  // The connection was lost for a moment.
  logIn(1);
  userCtrl.SC_MainScene(snapshot(progress(1)), true);
  expect([StageCtrl.curStage, guideCtrl.hasGuide]).toEqual([1, true]);
  logIn(3);
  userCtrl.SC_MainScene(snapshot({ ...progress(7), UnlockScene: [E_OpenId.Pet, E_OpenId.Gacha], GuideId: -1 }), true);
  expect([StageCtrl.curStage, guideCtrl.hasGuide]).toEqual([8, false]);
  expect(announce.mock.calls.flat(2)).toEqual([]);
});

test('gains are announced: banners for changes of known values, a dialog for a new level', () => {
  fm.userCtrl.SC_PowerPush({ Power: 10, ATK: 5, HP: 50 });
  expect(seen).toEqual([]);
  fm.userCtrl.SC_PowerPush({ Power: 12, ATK: 7, HP: 50 });
  fm.userCtrl.SC_PowerPush({ Power: 14, ATK: 7, HP: 60 });
  fm.userCtrl.SC_ExpPush({ Level: 2, Exp: 1, ChangeReason: 0, LevelUpReward: [] });
  fm.userCtrl.SC_ExpPush({ Level: 2, Exp: 9, ChangeReason: 0, LevelUpReward: [] });
  expect(seen).toEqual(['UI_TipsEffect', 'UI_TipsEffect', 'UI_AccountUpDlg']);
  const { power, Atk, Hp, level, exp } = fm.userCtrl;
  expect([power, Atk, Hp, level, exp]).toEqual([14, 7, 60, 2, 9]);
});

test('the loading mask stays until everything has loaded, and does not get stuck', () => {
  const { uiCtrl } = fm;
  uiCtrl.loading('a');
  uiCtrl.loading('a');
  uiCtrl.loadInc();
  expect(uiCtrl.loadingLevel).toBe(2);
  uiCtrl.loadDec();
  uiCtrl.loadDec();
  uiCtrl.loadEnd('a');
  expect(uiCtrl.loadingLevel).toBe(1);
  uiCtrl.loadEnd('a');
  uiCtrl.loadEnd('a');
  expect(uiCtrl.loadingLevel).toBe(0);
});

describe('jumps to screens', () => {
  test.each([
    ['a locked function', E_JumpType.Smith, { locked: true }, false, ['功能未开启']],
    ['a locked patrol', E_JumpType.StaminaPatrol, { locked: true }, false, ['当前功能未解锁']],
    ['the patrol, before which dialogs stay', E_JumpType.StaminaPatrol, {}, false, ['jump 18']],
    ['a shop that is closed', E_JumpType.MonthCard, { closed: true }, false, []],
    ['a registered screen', E_JumpType.Smith, {}, true, ['jump 8']],
    ['the stars of a hero', E_JumpType.HeroStar, {}, true, ['jump 7']],
    ['an event that is over', E_JumpType.OnlineWheel, {}, true, ['活动未开启']],
    ['the guild list', E_JumpType.Camp, {}, true, ['UI_CampListView']],
    ['the guild list again', E_JumpType.Camp, { open: true }, true, ['已经处于当前玩法']],
  ])(
    '%s',
    (_, id, { locked = false, closed = false, open = false }: { locked?: boolean; closed?: boolean; open?: boolean }, result, shown) => {
      fm.SystemCtrl.unlockFuncs = locked ? [] : [E_OpenId.Smith, E_OpenId.Patrol];
      fm.rechargeCtrl.payOpen = !closed;
      vi.spyOn(uiMgr, 'hasOpened').mockReturnValue(open);
      expect([fm.uiCtrl.jumpTo(id), seen]).toEqual([result, shown]);
    },
  );
});

describe('rewarded videos', () => {
  test.each([
    ['used up', { Jump: 0, LeftTime: 0 }, 1, 0, '今日次数已用完!'],
    ['skipped', { Jump: 2, LeftTime: 3 }, 1, 1, '广告限免卡生效中，跳过观看广告，直接获得奖励!'],
    ['watched', { Jump: 0, LeftTime: 3 }, 1, 1, '广告观看完成，已获得奖励!'],
    ['broken off', { Jump: 0, LeftTime: 3 }, 2, 0, '广告展示中断，无法获得奖励!'],
    ['refused by the host', { Jump: 0, LeftTime: 3 }, 0, 0, '广告加载失败，请稍后再试!'],
  ])('%s', (_, jump, code, rewards, text) => {
    const fault = vi.spyOn(console, 'error').mockImplementation(() => {});
    answers = { 'video.jump': jump, 'video.get.reward': {} };
    sdk.showAd = (_type, done) => {
      if (!code) throw new Error('no video');
      done(code);
      done(code);
    };
    const rewarded = vi.fn();
    fm.sdkCtrl.on(E_SDKCtrl.GetVideoReward, rewarded);
    fm.sdkCtrl.showAd(108);
    expect(rewarded).toHaveBeenCalledTimes(rewards);
    expect(seen).toEqual([text]);
    expect(fm.uiCtrl.loadingLevel).toBe(0);
    fault.mockRestore();
  });

  test.each([
    ['loaded and watched', ['3', '9', '8'], 1, ['shown', '广告观看完成，已获得奖励!']],
    ['loaded and broken off', ['3', '8'], 0, ['shown', '广告展示中断，无法获得奖励!']],
    ['not available', ['4'], 0, ['广告加载失败，请稍后再试!']],
  ])('on Android, which tells each step: %s', (_, codes, rewards, shown) => {
    vi.spyOn(fm.debugCtrl, 'isAndroid', 'get').mockReturnValue(true);
    answers = { 'video.jump': { Jump: 0, LeftTime: 3 }, 'video.get.reward': {} };
    sdk.isRewardLoad = (tell) => {
      for (const code of codes) tell(code, '');
    };
    sdk.showReward = () => void seen.push('shown');
    const rewarded = vi.fn();
    fm.sdkCtrl.on(E_SDKCtrl.GetVideoReward, rewarded);
    fm.sdkCtrl.showAd(108);
    expect([rewarded.mock.calls, seen]).toEqual([Array(rewards).fill([108]), shown]);
  });

  test('whose end the platform never tells leave the screen free after a while, and one that ends later still brings its reward', () => {
    vi.useFakeTimers();
    answers = { 'video.jump': { Jump: 0, LeftTime: 3 }, 'video.get.reward': {} };
    let end = (_code: number): void => {};
    sdk.showAd = (_type, done) => {
      end = done;
    };
    fm.sdkCtrl.showAd(108);
    expect(fm.uiCtrl.loadingLevel).toBe(1);
    vi.advanceTimersByTime(15_000);
    expect(fm.uiCtrl.loadingLevel).toBe(0);
    fm.uiCtrl.loadInc();
    end(1);
    expect([seen, fm.uiCtrl.loadingLevel]).toEqual([['广告观看完成，已获得奖励!'], 1]);
    vi.useRealTimers();
  });

  test('are reported when they are asked for, and when their reward is', () => {
    answers = { 'video.jump': { Jump: 0, LeftTime: 3 }, 'video.get.reward': {} };
    const reported: unknown[] = [];
    sdk.track = (type, record) => void reported.push([type, Reflect.get(record, 'change_reason')]);
    sdk.showAd = (_type, done) => done(1);
    fm.sdkCtrl.showAd(108);
    expect(reported).toEqual([
      ['ad_log', '1'],
      ['ad_log', '2'],
    ]);
  });

  test('are counted on their buttons', () => {
    answers = { 'video.jump': { Jump: 0, LeftTime: 3 }, 'video.get.reward': {} };
    sdk.showAd = (_type, done) => {
      answers['video.jump'] = { Jump: 0, LeftTime: 2 };
      done(1);
    };
    fm.sdkCtrl.showAd(E_RewardVideoReason.FreeEnergy);
    expect(fm.sdkCtrl.letTimes.get(E_RewardVideoReason.FreeEnergy)).toBe(2);
  });

  test('a reward that the server has not confirmed is not announced', () => {
    answers = { 'video.jump': { Jump: 1, LeftTime: 3 } };
    fm.sdkCtrl.showAd(108);
    expect(seen).toEqual([]);
  });
});

test('the platform is told who plays, what is paid, which battles are fought and when the phone shakes', () => {
  const heard: unknown[] = [];
  Object.assign(sdk, {
    roleLogin: (id: string) => heard.push(['role', id]),
    pay: (order: object) => heard.push(['pay', order]),
    track: (type: string, record: object) => heard.push([type, record]),
    vibrate: () => heard.push(['shake']),
  });
  const { userCtrl, sdkCtrl } = fm;
  userCtrl.SC_Login({ UserData: { UserId: 7, PlayerId: '77' } as UserData, IsNew: 0, Moves: 0 });
  answers = { 'recharge.create.order': { TradeNo: 'T1', GoodsPrice: 6, GoodsName: '月卡', PlayerId: '77' } };
  sdkCtrl.pay(21, 'offer');
  sdkCtrl.track_area_log(3, 2);
  sdkCtrl.track_battle_log('b1', '1', 3, {});
  sdkCtrl.track_battle_result({ battle_uid: 'b1' });
  sdkCtrl.vibrate();
  const order = { trade_no: 'T1', good_price: 6, good_name: '月卡', player_id: '77', ext: '{"act_id":"offer"}' };
  expect(heard).toEqual([
    ['role', '77'],
    ['pay', expect.objectContaining(order)],
    ['area_log', { stageId: 3, areaId: 2 }],
    ['battle_log', expect.objectContaining({ battle_uid: 'b1', battle_type: '1', map_id: 3 })],
    ['battle_result', { battle_uid: 'b1' }],
    ['shake'],
  ]);
});

test('a remote file has a new address for each version', () => {
  const { config } = Global;
  Global.config = { remote_assets: { url: 'http://files/{0}', version: '3' } };
  RemoteUtil.setManifest({ zh_cn: { img: { head: { '300.png': 7 } }, mc: { run: { 'out.png': 2, 'out.plist': 5 } } } });
  const { getMcPlist, getMcPng, getPng, getQualityBG } = RemoteUtil;
  expect([getPng('/img/head/300'), getMcPng('run'), getMcPlist('run'), getPng('/img/head/300/deeper'), getQualityBG(9)]).toEqual([
    'http://files/1.9/remote/7/zh_cn/img/head/300.png',
    'http://files/1.9/remote/2/zh_cn/mc/run/out.png',
    'http://files/1.9/remote/5/zh_cn/mc/run/out.plist',
    'http://files/1.9/remote/0/zh_cn/img/head/300/deeper.png',
    'http://files/1.9/remote/0/zh_cn/img/hero/bg/ui_heroList_bg_lv6.png',
  ]);
  Global.config = config;
});

test('settings are stored for each player, and steps into the game are reported once for each player', () => {
  const { sdkCtrl, userCtrl } = fm;
  const steps: unknown[] = [];
  sdk.track = (_type, record) => void steps.push(record);
  sdkCtrl.setStorageNumber('speed', 2);
  sdkCtrl.track_active_log(50);
  sdkCtrl.track_active_log(50);
  userCtrl.UserId = 1234;
  sdkCtrl.track_active_log(50);
  sdkCtrl.setStorage('mute', '1', false);
  expect([sdkCtrl.getStorageNumber('speed', 1), sdkCtrl.getStorageBoolean('mute', false)]).toEqual([1, true]);
  expect([...stored.keys()]).toEqual(['0-speed', '0-SDK_Track_Type_50', '1234-SDK_Track_Type_50', 'mute']);
  expect(steps).toEqual([
    { node_id: 50, node_name: 'Login' },
    { node_id: 50, node_name: 'Login' },
  ]);
});

test('the player is asked to load a newer build, but not during a battle', async () => {
  const stop = vi.spyOn(trouble, 'stop').mockImplementation(() => {});
  vi.stubGlobal('document', { querySelector: () => ({ content: 'old' }) });
  vi.stubGlobal('fetch', async () => new Response('<meta name="build" content="newer">'));
  const asked: number[] = [];
  for (const scene of ['game', 'MainScene']) {
    registerScene(scene, () => new GameNode());
    loadScene(scene);
    step(1 / 60);
    await checkBuild();
    asked.push(stop.mock.calls.length);
  }
  expect(asked).toEqual([0, 1]);
  vi.unstubAllGlobals();
});
