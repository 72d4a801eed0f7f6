import { expect, type MockInstance, test, vi } from 'vitest';
import { E_SystemRedType } from '../../../content/enums';
import { E_OpenId } from '../../../content/vocabulary';
import type { UI_ServerGruopItem } from '../../auto/Login/UI_ServerGruopItem';
import type { UI_ServerListItem } from '../../auto/Login/UI_ServerListItem';
import type { ServerInfo } from '../../auto/messages';
import { DebugChannel } from '../../boot/Channel';
import { Global } from '../../boot/Global';
import { trouble } from '../../boot/trouble';
import {
  app,
  Button,
  bundle,
  currentScene,
  fitScreen,
  GameNode,
  Label,
  loadScene,
  preloadScene,
  registerScene,
  Sprite,
  screen,
} from '../../engine';
import { assetMgr, BaseRed, fm, LayerType, pkgMgr, type Screens, soundMgr, textureMgr, uiMgr } from '../../framework';
import { Server, StatusCode } from '../../network';
import { answers, NOW, open, opened, sent, settle, tap, told, useScreens } from '../../screens.fixture';
import type { KitComponent } from '../../uikit';
import { E_FightRedKey } from '../Main/E_FightRedKey';
import { R_FirstRechargeRed } from '../Main/offers';
import { R_ActLimitRed } from '../Main/R_ActLimitRed';
import { read } from '../reading.fixture';
import { E_AudioKey, E_StorageKey } from '../shared/E_Common';
import { GameStart } from '../shared/GameStart';
import { E_ReturnUIType } from '../shared/UICtrl';
import { E_ServerTag } from '../shared/UserCtrl';
import { showFirstPopups } from './firstPopups';
import { MainScene } from './MainScene';
import { revealHome } from './revealHome';
import './registerMainScene';

import.meta.glob(['./view/*.ts', '../{System,Main,Menu,Guide,Msg}/view/*.ts'], { eager: true });

useScreens('Login');

const server = (ServerId: number, more: Partial<ServerInfo> = {}): ServerInfo =>
  ({
    ServerId,
    ServerName: `${ServerId}`,
    ServerTag: E_ServerTag.Normal,
    OpenTime: NOW - 1,
    MainTainStatus: 0,
    ServerUrl: '',
    ...more,
  }) as ServerInfo;

function withStorage(sdk: object = {}): void {
  const stored = new Map<string, string>();
  const storage = {
    getStorage: (key: string, missing = '') => stored.get(key) ?? missing,
    setStorage: (key: string, value: string) => void stored.set(key, value),
  };
  fm.sdkCtrl.setChannel(Object.assign(new DebugChannel(), { sdk: { init: (done: () => void) => done(), ...storage, ...sdk } }));
}

/** Opens the login page of a player who has left the game before. `isThere`: the login server can be reached. */
async function openLogin(isThere = true): Promise<{ page: Screens['UI_LoginPage']; connect: MockInstance<typeof Server.init> }> {
  withStorage();
  fm.sdkCtrl.setStorageBoolean(E_StorageKey.Is_Agree_Private_Policy, true);
  const connect = vi.spyOn(Server, 'init').mockImplementation(async (_url, end) => end(isThere));
  GameStart.relogin = true;
  const page = open('UI_LoginPage');
  await settle();
  return { page, connect };
}

const lists = ['Item', 'Equip', 'Rune', 'Activity', 'Privilege', 'Config', 'Red', 'HeroClose', 'VideoLeftTime', 'UseCore'];
/** What is shown in the scene, behind all screens. */
const nodes = (node = currentScene() as GameNode): GameNode[] =>
  node.active ? [node, ...node.childNodes.flatMap((child) => nodes(child))] : [];
const texts = (): string[] => nodes().flatMap((node) => node.getComponent(Label)?.text ?? []);

/** The data for the home page of a player who owns nothing. */
const snapshot = {
  ...Object.fromEntries(lists.map((name) => [`${name}List`, []])),
  ...{ UserInfo: { Level: 5, MaxStage: 4 }, UnlockScene: [], UnlockGift: [], TrafficStatus: [], UnlockMonster: [], RewardMonster: [] },
};

test('the player names the account, has to agree, and sees which servers are recommended or closed', async () => {
  const ServerList = [
    server(1),
    server(2, { ServerTag: E_ServerTag.Recommended }),
    server(3, { MainTainStatus: 2 }),
    server(4, { OpenTime: new Date(NOW * 1000).setHours(23, 59) / 1000 }),
    server(5, { OpenTime: NOW + 2 * 24 * 3600 }),
  ];
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList, MyLastServer: 1, MyServerList: [1], Notice: [] };
  const { page } = await openLogin();
  expect(page.lbl_version.text).toContain(Global.version);
  // Browsers have no accounts to choose from.
  expect(page.btn_account.visible).toBe(false);
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  // Keyboards of phones add the blank.
  account.input.text = 'acorn ';
  tap(account, 'btn_login');
  await settle();
  expect(sent[0]).toEqual(['account.login', expect.objectContaining({ OpenId: 'acorn' })]);

  tap(page, 'btn_agree');
  tap(page, 'btn_enter');
  await settle();
  expect([told, sent.length]).toEqual([['请阅读并同意用户协议和隐私保护指引'], 2]);

  tap(page, 'btn_server');
  const choice = opened('UI_ServerDlg') as Screens['UI_ServerDlg'];
  expect(choice.list_group.children.map((group) => (group as UI_ServerGruopItem).lbl_name.text)).toEqual(['我的服务器', '推荐', '1-5服']);
  const seen = [0, 1, 2].map((tab) => {
    choice.click_list_group(choice.list_group.children[tab] as UI_ServerGruopItem);
    return choice.list_server.children.map((row) => [
      (row as UI_ServerListItem).lbl_name.text,
      (row as UI_ServerListItem).ctrl_state.selectedIndex,
      ...((row as UI_ServerListItem).ctrl_open.selectedIndex ? [(row as UI_ServerListItem).lbl_open.text] : []),
    ]);
  });
  const [own, recommended, closed] = [
    ['1', E_ServerTag.Normal],
    ['2', E_ServerTag.Recommended],
    ['3', E_ServerTag.Maintenance],
  ];
  const [tonight, later] = [
    ['4', E_ServerTag.Maintenance, '23:59开服'],
    ['5', E_ServerTag.Maintenance],
  ];
  expect(seen).toEqual([[own], [recommended], [own, recommended, closed, tonight, later]]);
  expect(choice.list_group.children.map((group) => (group as UI_ServerGruopItem).ctrl_select.selectedIndex)).toEqual([0, 0, 1]);
  choice.list_server.children[1]?.fireClick();
  expect([page.lbl_server.text, page.ctrl_state.selectedIndex, choice.isDisposed]).toEqual(['2', E_ServerTag.Recommended, true]);
});

test('without a game server the player is told so, and the next tap asks for the list again', async () => {
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList: [], MyLastServer: 0, MyServerList: [], Notice: [] };
  const { page } = await openLogin();
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  account.input.text = 'acorn';
  tap(account, 'btn_login');
  await settle();
  const lists = (): number => sent.filter(([route]) => route === 'account.get.server').length;
  for (const times of [1, 2]) {
    expect(page.btn_enter.isShown).toBe(true);
    tap(page, 'btn_enter');
    await settle();
    expect(told).toEqual(Array(times).fill('暂无可用服务器，请稍后再试'));
    expect(lists()).toBe(times);
  }
  tap(page, 'btn_server');
  await settle();
  expect([lists(), opened('UI_ServerDlg')]).toEqual([3, undefined]);
  page.showProgress(0.25);
  expect(read(page)).toContain('正在进入游戏 25% bar 25%');
});

test('the login page leads to the agreements, the notices, the accounts and the customer service', async () => {
  const Notice = [{ Title: '早', Info: '早上好', NoticeTime: 0, NoClose: 0 }];
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList: [server(1)], MyLastServer: 1, MyServerList: [], Notice };
  const { page } = await openLogin();
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  account.input.text = ' ';
  tap(account, 'btn_login');
  expect(told).toEqual(['请输入账号']);
  account.input.text = 'acorn';
  tap(account, 'btn_login');
  await settle();
  tap(page, 'btn_notice');
  await settle();
  expect(read(opened('UI_NoticeDlg') as Screens['UI_NoticeDlg'])).toContain('早上好');

  // The player has none of his own yet.
  tap(page, 'btn_server');
  const choice = opened('UI_ServerDlg') as Screens['UI_ServerDlg'];
  const isEmpty = [0, 2].map((tab) => {
    choice.list_group.children[tab]?.fireClick();
    return choice.txt_none.visible;
  });
  expect(isEmpty).toEqual([true, false]);
  choice.close();

  const question = open('UI_PrivateDlg', {});
  const links: [view: KitComponent, button: string, title: string][] = [
    [page, 'btn_user', '用户协议'],
    [page, 'btn_private', '隐私条款'],
    [page, 'btn_age', '适龄提示'],
    [question, 'btn_user', '用户协议'],
    [question, 'btn_private', '隐私条款'],
  ];
  for (const [view, button, title] of links) {
    tap(view, button);
    const text = opened('UI_InfoDlg');
    expect(text?.com_frame.title.text).toBe(title);
    text?.close();
    await settle();
  }

  const sdk = { customService: vi.fn(), doSwitchAccount: vi.fn() };
  withStorage(sdk);
  tap(page, 'btn_service');
  tap(page, 'btn_account');
  expect(Object.values(sdk).map(({ mock }) => mock.calls.length)).toEqual([1, 1]);
});

test('who comes back finds his account in the field: with another name he would begin anew', () => {
  withStorage();
  const logIn = vi.fn();
  const first = open('UI_DebugOpenIdDlg', { cb: logIn });
  first.input.text = 'acorn';
  tap(first, 'btn_login');
  tap(open('UI_DebugOpenIdDlg', { cb: logIn }), 'btn_login');
  expect(logIn.mock.calls).toEqual([['acorn'], ['acorn']]);
  expect(opened('UI_DebugOpenIdDlg')).toBeUndefined();
});

test('who has agreed and comes back to the login page is not asked again', async () => {
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList: [server(1)], MyLastServer: 1, MyServerList: [], Notice: [] };
  answers['account.enter.server'] = { Result: 1 };
  answers['login.login'] = { IsNew: 0, UserData: { UserId: 7 } };
  const { page } = await openLogin();
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  account.input.text = 'acorn';
  tap(account, 'btn_login');
  await settle();
  tap(page, 'btn_enter');
  await settle();
  expect(sent.map(([route]) => route)).toContain('main.scene');
  page.close();
  open('UI_LoginPage');
  await settle();
  expect([opened('UI_PrivateDlg'), opened('UI_DebugOpenIdDlg') !== undefined]).toEqual([undefined, true]);
});

test('a newcomer is asked for his consent once, and begins with a battle', async () => {
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList: [server(1)], MyLastServer: 0, MyServerList: [], Notice: [] };
  answers['account.enter.server'] = { Result: 1 };
  answers['login.login'] = { IsNew: 1, UserData: { UserId: 7 } };
  withStorage();
  registerScene('game', () => new GameNode());
  vi.spyOn(Server, 'init').mockImplementation(async (_url, end) => end(true));
  const begin = vi.spyOn(GameStart, 'FightStart').mockImplementation(() => {});
  GameStart.relogin = false;
  const page = open('UI_LoginPage');
  await settle();
  expect(opened('UI_DebugOpenIdDlg')).toBeUndefined();
  tap(opened('UI_PrivateDlg') as Screens['UI_PrivateDlg'], 'btn_agree');
  await settle();
  expect(opened('UI_PrivateDlg')).toBeUndefined();
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  // Who closes the page now has agreed nevertheless.
  page.close();
  account.close();
  open('UI_LoginPage');
  await settle();
  expect(opened('UI_PrivateDlg')).toBeUndefined();
  const field = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  field.input.text = 'acorn';
  tap(field, 'btn_login');
  await settle(5);
  expect(begin).toHaveBeenCalledOnce();
});

test('the home page takes the place of the login page, after which offers open', async () => {
  answers['account.login'] = { OpenId: 'acorn' };
  answers['account.get.server'] = { ServerList: [server(1)], MyLastServer: 1, MyServerList: [], Notice: [] };
  answers['account.enter.server'] = { Result: 1 };
  answers['login.login'] = { IsNew: 0, UserData: { UserId: 7 } };
  answers['main.scene'] = snapshot;
  answers['login.get.time'] = { Timestamp: NOW + 500, CorssDayTimeStamp: NOW + 600 };
  const { page, connect } = await openLogin();
  const account = opened('UI_DebugOpenIdDlg') as Screens['UI_DebugOpenIdDlg'];
  account.input.text = 'acorn';
  tap(account, 'btn_login');
  await settle();
  connect.mockImplementation(async (_url, end, type) => end(!type));
  tap(page, 'btn_enter');
  await settle();
  expect([told, page.btn_enter.isShown]).toEqual([['进入游戏服务器失败!'], true]);
  connect.mockImplementation(async (_url, end) => end(true));
  // The server refuses, and the player can try again.
  delete answers['main.scene'];
  tap(page, 'btn_enter');
  await settle();
  const refuse = vi.mocked(Server.request).mock.calls.findLast(([{ Req }]) => Req === 'main.scene')?.[3];
  const waits = !page.btn_enter.isShown;
  refuse?.({ Code: StatusCode.Failed, Message: '' });
  await settle();
  expect([waits, page.btn_enter.isShown]).toEqual([true, true]);
  answers['main.scene'] = snapshot;
  const offer = vi.spyOn(uiMgr, 'checkShowInLine');
  const progress = vi.spyOn(page, 'showProgress');
  tap(page, 'btn_enter');
  await settle(20);
  expect([opened('UI_MainPage') !== undefined, opened('UI_MainMenu') !== undefined, page.isDisposed]).toEqual([true, true, true]);
  expect(offer).toHaveBeenCalled();
  expect(progress.mock.calls.flat()).toEqual([0.25, 0.5, 0.75, 1, 1]);
  // The next battle leads to the home page.
  expect(GameStart.relogin).toBe(false);
  // He logs in with it again after a lost connection.
  expect(fm.userCtrl.openId).toBe('acorn');
  // The day changes by the server's clock.
  expect(fm.SystemCtrl.midnight).toBe(1000 * (NOW + 600));
});

test('without the login server the player is asked after every fourth attempt', async () => {
  const { connect } = await openLogin(false);
  for (const attempts of [4, 8]) {
    await settle(20);
    expect(connect).toHaveBeenCalledTimes(attempts);
    tap(opened('UI_ConfirmDlg') as Screens['UI_ConfirmDlg'], 'btn_confirm');
  }
});

test('who refuses the agreements leaves the game', () => {
  const exitGame = vi.fn();
  withStorage({ exitGame });
  tap(open('UI_PrivateDlg', {}), 'btn_disagree');
  expect(exitGame).toHaveBeenCalledOnce();
});

test('offers take turns, one at a login, and each opens once a day', () => {
  withStorage();
  for (const offer of [R_FirstRechargeRed, R_ActLimitRed]) vi.spyOn(offer, 'condition').mockReturnValue(true);
  const queued = vi.spyOn(uiMgr, 'showInLine').mockImplementation(() => {});
  // Beginners play first.
  fm.StageCtrl.maxStage = 2;
  showFirstPopups();
  expect(queued.mock.calls.splice(0).flat()[0]).toBe('UI_LimitBuyDlg');
  withStorage();
  fm.StageCtrl.maxStage = 3;
  const [first, limited] = ['UI_FirstRechargeDlg', 'UI_LimitBuyDlg'];
  const offers = [0, 1, 1, 24, 24, 24].map((hours) => {
    vi.advanceTimersByTime(hours * 3_600_000);
    showFirstPopups();
    return queued.mock.calls.splice(0).flat()[0];
  });
  expect(offers).toEqual([first, limited, undefined, first, limited, first]);
});

test('the rewards of the patrol open when there are some, but do not come between the player and the guide', () => {
  withStorage();
  fm.SystemCtrl.unlockFuncs.push(E_OpenId.Patrol);
  const queued = vi.spyOn(uiMgr, 'showInLine').mockImplementation(() => {});
  const opens = (step: number): boolean => {
    fm.guideCtrl._guideId = step;
    showFirstPopups();
    return queued.mock.calls.splice(0).length > 0;
  };
  const without = opens(-1);
  fm.SystemCtrl.setSystemRed([E_SystemRedType.PatrolReward]);
  expect([without, opens(5), opens(-1)]).toEqual([false, false, true]);
});

test('the game starts with the sound that the player has chosen, and comes back from the boss to the guild', () => {
  withStorage();
  const scene = new MainScene();
  const settings = (['setMusicMute', 'setEffectMute', 'setMusicVolume', 'setEffectVolume'] as const).map((name) =>
    vi.spyOn(soundMgr, name).mockImplementation(() => {}),
  );
  fm.sdkCtrl.setStorage(E_StorageKey.Music_Mute, '1', false);
  fm.sdkCtrl.setStorageNumber(E_StorageKey.Effect_Volume, 0.5);
  scene.initSound();
  expect(settings.map((setting) => setting.mock.calls)).toEqual([[[true]], [[false]], [[1]], [[0.5]]]);
  tap(open('UI_DebugOpenIdDlg', { cb: () => {} }), 'btn_login');
  expect(soundMgr.playEffect).toHaveBeenCalledWith(E_AudioKey.CLICK);

  const show = vi.spyOn(uiMgr, 'show').mockResolvedValue(true);
  for (const guildId of [0, 5]) {
    fm.campCtrl.guildId = guildId;
    fm.uiCtrl.returnUI = E_ReturnUIType.CampBoss;
    scene.showHomePage();
    expect(show.mock.lastCall?.[0]).toBe(guildId ? 'UI_CampBossView' : 'UI_CampListView');
    // The next battle may be another one.
    expect(fm.uiCtrl.returnUI).toBe(E_ReturnUIType.None);
  }
});

test('a picture that never comes keeps neither the start nor the home page away', async () => {
  vi.spyOn(bundle('game'), 'load').mockImplementation(() => {});
  vi.spyOn(textureMgr, 'afterLoads').mockImplementation(() => {});
  const there: string[] = [];
  preloadScene('MainScene', () => there.push('start'));
  void revealHome().then(() => there.push('home'));
  await settle(2);
  expect(there).toEqual([]);
  await settle(3);
  expect(there).toEqual(['start', 'home']);
  await settle();
  expect(uiMgr.getTray(LayerType.base)).toMatchObject({ touchable: true, alpha: 1 });
  expect(uiMgr.getTray(LayerType.guide)?.visible).toBe(true);
});

test('the start tells its progress on a picture that fills windows of every width, up to the login page', async () => {
  let connect = (): void => {};
  const connection = new Promise<void>((done) => {
    connect = done;
  });
  vi.spyOn(Server, 'init').mockReturnValue(connection);
  const music = vi.spyOn(soundMgr, 'setMusicMute');
  Global.isGameInit = false;
  loadScene('MainScene');
  await settle();
  expect(music).toHaveBeenCalled();
  /** Distance from the lower edge of the window. */
  const heightOf = (node: GameNode): number => node.toWorld(0, 0, { x: 0, y: 0 }).y;
  const service = vi.spyOn(fm.sdkCtrl, 'callGM');
  nodes()
    .find(({ name }) => name === 'service')
    ?.requireComponent(Button)
    .click();
  expect(service).toHaveBeenCalledOnce();
  expect(texts()).toEqual([expect.stringMatching(/^\d+%$/), expect.stringMatching(/^加载/), `v${Global.fullVersion}`]);
  const filled = nodes()
    .find(({ name }) => name === 'fill')
    ?.requireComponent(Sprite).fillRange;
  // After a second, with all downloads under way.
  expect([Number.parseInt(texts()[0] ?? '', 10) > 20, `${Math.floor(100 * (filled ?? 0))}%`]).toEqual([true, texts()[0]]);

  // The title stands in the upper part, the progress near the lower edge, and the customer service between them.
  const heights = () =>
    ['title', 'service', 'lbl_tips', 'bar', 'lbl_version'].map((name) =>
      nodes().flatMap((node) => (node.name === name ? heightOf(node) : [])),
    );
  expect(heights()).toEqual([[1154], [800], [214], [167], [26]]);
  const { frameWidth, frameHeight } = screen;
  for (const [width, places] of [
    [1600, [-2, -1, 1, 2]],
    [3200, [-4, -3, -2, -1, 1, 2, 3, 4]],
  ] as const) {
    fitScreen(width, 800);
    app.events.emit('resize');
    await settle();
    const forest = nodes().filter(({ name }) => name === 'forest');
    expect(forest.map(({ x }) => x / 749).sort((a, b) => a - b)).toEqual(places);
    expect(nodes().filter((node) => node.getComponent(Sprite)?.spriteFrame === null)).toEqual([]);
    // The lower edge of the picture is always seen.
    const bottoms = nodes().flatMap((node) => (['ground', 'forest'].includes(node.name) ? heightOf(node) - node.height / 2 : []));
    expect(new Set(bottoms)).toEqual(new Set([0]));
  }
  // High windows: the picture grows.
  fitScreen(750, 2000);
  app.events.emit('resize');
  expect(nodes().find(({ name }) => name === 'ground')?.height).toBeGreaterThanOrEqual(2000);
  expect(heights()).toEqual([[1750], [1396], [214], [167], [26]]);
  fitScreen(frameWidth, frameHeight);

  connect();
  await settle();
  expect([opened('UI_LoginPage') !== undefined, texts()]).toEqual([true, []]);
  // The account is missing.
  tap(open('UI_DebugOpenIdDlg', { cb: () => {} }), 'btn_login');
  expect(read(opened('UI_MsgView') as Screens['UI_MsgView'])).toContain('请输入账号');
  // The page comes once, also if the player is gone from it before the scene is.
  opened('UI_LoginPage')?.close();
  await settle();
  expect(opened('UI_LoginPage')).toBeUndefined();
  const retry = vi.spyOn(trouble, 'ask').mockResolvedValue(false);
  const load = vi.spyOn(pkgMgr, 'loadClazz').mockImplementationOnce((_, end) => end(true));
  await uiMgr.show('UI_PrivateDlg', {});
  expect([load.mock.calls.length, retry.mock.calls.length]).toEqual([1, 1]);
  // While a screen is opening, other screens take no taps.
  void uiMgr.show('UI_SettingDlg');
  expect(fm.uiCtrl.loadCnt).toBe(1);
  await settle();
  expect(fm.uiCtrl.loadCnt).toBe(0);
  fm.SystemCtrl.setSystemRed([E_SystemRedType.Notice]);
  await settle();
  expect([BaseRed.getRed(E_FightRedKey.Notice)?._red, fm.sdkCtrl.channel]).toEqual([true, Global.channel]);

  const freeUnused = vi.spyOn(assetMgr, 'onTickClearPkg');
  await settle(11);
  expect(freeUnused).toHaveBeenCalledOnce();
});

test('who is sent out of a battle comes to the login page', async () => {
  withStorage();
  fm.sdkCtrl.setStorageBoolean(E_StorageKey.Is_Agree_Private_Policy, true);
  vi.spyOn(Server, 'init').mockImplementation(async (_url, end) => end(true));
  Global.isGameInit = GameStart.relogin = true;
  loadScene('MainScene');
  await settle();
  expect([opened('UI_LoginPage') !== undefined, texts()]).toEqual([true, []]);
});

test('while the home page is late after a battle, the picture of the start appears', async () => {
  Global.isGameInit = true;
  GameStart.relogin = false;
  loadScene('MainScene');
  const seen: (number | undefined)[] = [];
  for (const seconds of [0.5, 1]) {
    await settle(seconds);
    seen.push(currentScene()?.childNodes[0]?.opacity);
  }
  expect(seen).toEqual([0, 255]);
});

test('after the first battle the home page opens with the data of the player, and then shows what has waited', async () => {
  withStorage();
  Global.isGameInit = true;
  GameStart.relogin = false;
  answers['main.scene'] = snapshot;
  const line = vi.spyOn(uiMgr, 'checkShowInLine');
  loadScene('MainScene');
  await settle(5);
  const pages = (['UI_MainPage', 'UI_MainMenu', 'UI_MsgView', 'UI_Guide', 'UI_LoginPage'] as const).filter((page) => opened(page));
  expect(pages).toEqual(['UI_MainPage', 'UI_MainMenu', 'UI_MsgView', 'UI_Guide']);
  expect([fm.userCtrl.level, line.mock.calls.length]).toEqual([5, 1]);
  // A new player's first victory changes more than pushes tell.
  const requests = [];
  for (const isNew of [1, 0]) {
    fm.userCtrl.isNew = isNew;
    sent.length = 0;
    loadScene('MainScene');
    await settle(5);
    requests.push(sent.some(([route]) => route === 'main.scene'));
  }
  expect(requests).toEqual([true, false]);
});
