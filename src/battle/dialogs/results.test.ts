import { afterEach, expect, test, vi } from 'vitest';
import { E_JumpType } from '../../../content/enums';
import { E_ItemId } from '../../../content/vocabulary';
import type { ItemBase } from '../../auto/messages';
import { Button, ParticleSystem } from '../../engine';
import { fm, type Opening, type Screens, uiMgr } from '../../framework';
import type { UISpineComp } from '../../modules/Common/view/UISpineComp';
import { E_ItemCtrl } from '../../modules/Item/E_Item';
import { expectSeen, read } from '../../modules/reading.fixture';
import { T_GameMode } from '../../modules/shared/E_Game';
import { GameStart } from '../../modules/shared/GameStart';
import { E_SDKCtrl } from '../../modules/shared/SdkCtrl';
import { E_ReturnUIType } from '../../modules/shared/UICtrl';
import { opened } from '../../screens.fixture';
import { KitComponent, KitText } from '../../uikit';
import { GameConfig } from '../data/GameConfig';
import type { HeadlessBattle } from '../headless.fixture';
import { grow } from '../player.fixture';
import { NextRank } from '../scene/NextRank';
import { battleWithScreens, settle } from './dialogs.fixture';
import type { UIPowerGetWayItem } from './UIPowerGetWayItem';

import.meta.glob(['./UI*.ts', '../../modules/Common/view/*.ts', '../../modules/System/view/UIConfirmDlg.ts'], { eager: true });

afterEach(() => vi.restoreAllMocks());

/** All texts that the player reads in a view. */
const textsOf = (view: KitComponent): string[] =>
  view.children
    .filter(({ isShown, alpha }) => isShown && alpha > 0)
    .flatMap((child) => (child instanceof KitComponent ? textsOf(child) : child instanceof KitText ? child.text : []));

async function open<V extends keyof Screens>(battle: HeadlessBattle, name: V, ...data: Opening<V>): Promise<Screens[V]> {
  void uiMgr.show(name, ...data);
  await settle(battle, 1);
  return opened(name) as Screens[V];
}

const GOLD = { ItemId: 1, ItemCount: 57 } as ItemBase;

test('every result tells its own numbers and rewards', async () => {
  const battle = await battleWithScreens();
  const opponent = { Name: '小风铃', WearHero: 301 };
  const floor = { Reward: [GOLD], IsFirst: 1 };
  const endless = { bestScore: 900, record: 5000, endlessReward: [GOLD] };
  Object.assign(fm.GameCtrl, {
    ...endless,
    pvpRank: 7,
    pvpScore: 1020,
    scoreBefore: 1000,
    opponent,
    talentResult: floor,
    petResult: floor,
  });
  Object.assign(fm.bossCtrl, { BossTrialReward: [GOLD], isFirstClear: true });
  fm.itemCtrl.levelResutlItems = [[1, 57, '']];
  const see = async <V extends keyof Screens>(seen: string, name: V, ...data: Opening<V>) =>
    expectSeen(seen, read(await open(battle, name, ...data)));

  await see('rays glow <hero/300> 无尽挑战 本次距离：420米 最远距离：900米 超过了50%的玩家 奖励 gold 57 返回', 'UI_EndlessResultDlg', {
    score: 420,
  });
  opened('UI_EndlessResultDlg')?.close();
  fm.GameCtrl.endlessReward = [];
  await see('无尽挑战 本次距离：0米 … 奖励 没有奖励 返回', 'UI_EndlessResultDlg', { score: 0 });
  fm.itemCtrl.campBossResutlItems = [];
  const guildBoss = await open(battle, 'UI_CrusadeResultDlg', { isWin: true, round: 3, harm: 12_345 });
  // The rewards may come later.
  fm.itemCtrl.campBossResutlItems = [[1, 57, '']];
  fm.itemCtrl.emit(E_ItemCtrl.LevelResult);
  expectSeen('rays glow <hero/300> 营地首领 总伤害：12345 打到第3阶段 奖励 gold 57 返回', read(guildBoss));
  guildBoss.close();
  await see('奖励 gold 57 返回', 'UI_CrusadeResultDlg', { isWin: true, round: 3, harm: 1 });
  const won = 'laurel-left laurel-right crown ribbon-won 胜利';
  await see(`rays glow ${won} 首领试炼 boss-cup 战斗时间：61秒 战斗奖励 gold 57 首通 返回`, 'UI_BossTrialResultDlg', {
    time: 61.7,
    result: 1,
  });
  opened('UI_BossTrialResultDlg')?.close();
  await see('glow-blue <hero/300> ribbon-lost 失败 首领试炼 战斗时间：61秒 … 返回', 'UI_BossTrialResultDlg', { time: 61.7, result: 2 });
  await see(`rays glow 打龙试炼 ${won} dragon-dazed 进度：8.33% 战斗奖励 gold 57 返回`, 'UI_DragonResultDlg', {
    isWin: true,
    rewards: [GOLD],
    percent: 833,
  });
  opened('UI_DragonResultDlg')?.close();
  await see('glow-blue 打龙试炼 ribbon-lost 失败 dragon-proud 进度：0.00% 战斗奖励 没有奖励 返回', 'UI_DragonResultDlg', {
    isWin: false,
    rewards: [],
    percent: -1,
  });
  await see(`rays glow <hero/300> ${won} 战斗奖励 gold 57 返回 双倍奖励 video 今日剩余 5/5 次`, 'UI_LevelResultDlg', { isWin: true });
  opened('UI_LevelResultDlg')?.close();
  await see('glow-blue <hero/300> ribbon-lost 失败 战斗奖励 gold 57 … 我要变强 返回', 'UI_LevelResultDlg', { isWin: false });
  await see(`rays glow <hero/300> ${won} 史莱姆大战 战斗奖励 gold 57 首通 返回`, 'UI_TalentResultDlg', { isWin: true });
  await see('glow-blue <hero/300> ribbon-lost 失败 僵尸狂潮 … 我要变强 返回', 'UI_TowerResultDlg', { isWin: false });
  await see(`rays glow <hero/300> <hero/301> ${won} 玩家1 小风铃 积分 1020（+20） 当前排名 第7名 返回`, 'UI_PvpResultDlg', { isWin: true });
  const moods = () => {
    const { hero, foe } = opened('UI_PvpResultDlg') as Screens['UI_PvpResultDlg'];
    return [hero, foe].map(({ uiData }) => (uiData as { anim: string }).anim);
  };
  expect(moods()).toEqual(['idle_cheering', 'dizzy']);
  opened('UI_PvpResultDlg')?.close();
  fm.GameCtrl.pvpScore = 990;
  await see('glow-blue <hero/300> <hero/301> ribbon-lost 失败 玩家1 小风铃 积分 990（-10）', 'UI_PvpResultDlg', { isWin: false });
  expect(moods()).toEqual(['dizzy', 'idle_cheering']);
});

test('an endless run shows whom the player overtakes next, until he is the first', async () => {
  const battle = await battleWithScreens();
  const others = [
    { Rank: 1, Name: '小火苗', Score: 900 },
    { Rank: 2, Name: '小风铃', Score: 500 },
  ];
  Object.assign(fm.RankCtrl, { endlessSelfRank: { Rank: 3 }, endlessRankList: others });
  const next = new NextRank();
  const seen: string[] = [];
  for (const metres of [420, 500, 510, 900]) {
    next.checkRankPlayer(metres);
    await settle(battle);
    const view = opened('UI_RankPlayerShow');
    seen.push(view ? read(view) : '');
  }
  expect(seen).toEqual(['300 第2名 小风铃 还差80米', expect.stringMatching(/第1名 小火苗/), '300 第1名 小火苗 还差390米', '']);
  // Who has no rank yet begins with the last one of the list.
  fm.RankCtrl.endlessSelfRank = undefined;
  expectSeen('第2名 小风铃', read(await open(battle, 'UI_RankPlayerShow', { score: 420 })));
});

test('the rewards of a stage may come after its result, and are doubled once', async () => {
  const battle = await battleWithScreens();
  fm.itemCtrl.levelResutlItems = [];
  const result = await open(battle, 'UI_LevelResultDlg', { isWin: true });
  expect([textsOf(result).includes('57'), result.btn_video.grayed]).toEqual([false, true]);
  // Confetti falls over its middle.
  const confetti = result.btn_mask.node.parentNode?.getChild('gameWin');
  expect(confetti?.x).toBe(result.width / 2);
  await expect.poll(() => confetti?.getComponent(ParticleSystem)?.look).toBeTruthy();
  fm.itemCtrl.levelResutlItems = [[1, 57, '']];
  fm.itemCtrl.emit(E_ItemCtrl.LevelResult);
  await settle(battle);
  expect(textsOf(result)).toEqual(expect.arrayContaining(['胜利', '57', '今日剩余 5/5 次']));
  expect(result.btn_video.grayed).toBe(false);
  vi.spyOn(fm.sdkCtrl, 'showAd').mockImplementation((reason) => fm.sdkCtrl.emit(E_SDKCtrl.GetVideoReward, reason));
  result.btn_video.fireClick();
  expect(result.btn_video.grayed).toBe(true);
  result.close();
  battle.server.answers['video.jump'] = () => ({ LeftTime: 0 });
  fm.sdkCtrl.letTimes.clear();
  expect((await open(battle, 'UI_LevelResultDlg', { isWin: true })).btn_video.grayed).toBe(true);
});

test('battles have a pause button after the first victory', async () => {
  const battle = await battleWithScreens();
  const { pause, layers } = battle.game;
  const seen = [layers.nodeUIObj.btnPause.active];
  for (const isWin of [false, true]) {
    (await open(battle, 'UI_LevelResultDlg', { isWin })).close();
    pause.isFreshBtnPause();
    seen.push(layers.nodeUIObj.btnPause.active);
  }
  expect(seen).toEqual([false, false, true]);
});

test('the result of a stage leads to the month card, unless the player has it', async () => {
  const battle = await battleWithScreens();
  vi.spyOn(fm.actCtrl, 'monthCardOpenCondition').mockReturnValue(true);
  const owns = vi.spyOn(fm.rechargeCtrl, 'hasPrivilege').mockReturnValue(false);
  const jump = vi.spyOn(fm.uiCtrl, 'jumpTo').mockReturnValue(true);
  const result = await open(battle, 'UI_LevelResultDlg', { isWin: true });
  expect(result.btn_moon.isShown).toBe(true);
  result.btn_moon.fireClick();
  expect(jump).toHaveBeenCalledExactlyOnceWith(E_JumpType.MonthCard);
  result.close();
  owns.mockReturnValue(true);
  expect((await open(battle, 'UI_LevelResultDlg', { isWin: true })).btn_moon.isShown).toBe(false);
});

test.each([
  [true, 'idle_cheering'],
  [false, 'dizzy'],
])('the hero of a stage that is won (%s) looks %s', async (isWin, anim) => {
  const battle = await battleWithScreens();
  const { main } = await open(battle, 'UI_LevelResultDlg', { isWin });
  expect((main.spine as UISpineComp).uiData).toMatchObject({ anim });
});

test('after a defeat the player goes home to become stronger', async () => {
  const battle = await battleWithScreens();
  const result = await open(battle, 'UI_LevelResultDlg', { isWin: false });
  const leave = vi.spyOn(GameStart, 'FightEnd').mockImplementation(() => {});
  fm.uiCtrl.returnUI = E_ReturnUIType.Pet;
  result.main.btn_jump.fireClick();
  await settle(battle);
  // The page from which the battle was started would cover them.
  expect([leave.mock.calls.length, result.isDisposed, fm.uiCtrl.returnUI]).toEqual([1, true, E_ReturnUIType.None]);
  leave.mockRestore();
  const ways = opened('UI_PowerGetWayDlg');
  const jump = vi.spyOn(fm.uiCtrl, 'jumpTo').mockReturnValueOnce(false).mockReturnValue(true);
  const left = ways?.list_way.children.map((way) => {
    (way as UIPowerGetWayItem).btn_jump.fireClick();
    return ways.isDisposed;
  });
  // A way that is still locked keeps the dialog open.
  expect([left?.slice(0, 2), jump.mock.calls[0]]).toEqual([[false, true], [E_JumpType.HeroList]]);
});

test('the pause shows the damage, switches texts off, and ends by its button only', async () => {
  const battle = await battleWithScreens();
  const { game } = battle;
  const config = GameConfig.instance;
  game.pause.gamePause();
  const [own, his] = [10001, 10101].map((core, i) => new Map([[core, { allHarm: 300 + i, secHarm: 1 }]]));
  const pause = await open(battle, 'UI_PauseDlg', { harmType: own as never, harmTypeTeammales: his });
  expect(textsOf(pause)).toEqual(expect.arrayContaining(['林间小路', '300', '伤害跳字：开']));
  const switches = [pause.btn_jumpHarm, pause.btn_showHpBar, pause.btn_autoBigSkill];
  for (const button of switches) button.fireClick();
  pause.btn_harmChange.fireClick();
  expect(pause.btn_harmChange.title).toBe('我的伤害');
  await settle(battle, 1);
  expect(textsOf(pause)).toEqual(expect.arrayContaining(['301', '伤害跳字：关', '血条显示：关', '自动大招：开']));
  expect([config.OpenJumpLab, config.OpenShowHpBar, config.OpenAutoHeroSkill]).toEqual([false, false, true]);
  for (const button of switches) button.fireClick();

  pause.btn_mask.fireClick();
  expect([pause.isDisposed, config.IsPause]).toEqual([false, true]);
  // Who flees from a dragon gets nothing, and is asked before.
  const flee = vi.spyOn(game.snake, 'isOn', 'get').mockReturnValue(true);
  pause.btn_back.fireClick();
  flee.mockRestore();
  await settle(battle);
  expect([opened('UI_ConfirmDlg') !== undefined, game.outcome.decided]).toEqual([true, false]);
  pause.btn_resume.fireClick();
  expect([pause.isDisposed, config.IsPause]).toEqual([true, false]);
});

test.each([
  ['Normal', 'UI_LevelResultDlg'],
  ['Endless', 'UI_EndlessResultDlg'],
  ['Boss', 'UI_BossTrialResultDlg'],
  ['Snake', 'UI_DragonResultDlg'],
  ['Crusade', 'UI_CrusadeResultDlg'],
  ['Talent', 'UI_TalentResultDlg'],
  ['Pet', 'UI_TowerResultDlg'],
  ['Pvp', 'UI_PvpResultDlg'],
  ['Team', 'UI_LevelResultDlg'],
] as const)('a battle of kind %s that is given up ends with %s, whose button leads home', async (kind, name) => {
  const battle = await battleWithScreens({
    stage: 30,
    mode: T_GameMode[kind],
    grow(me) {
      grow(me, 30);
      for (const id of [E_ItemId.EndlessTicket, E_ItemId.DragonTicket, E_ItemId.PvpTicket, E_ItemId.TeamTicket]) me.items[id] = 1;
    },
  });
  battle.game.layers.nodeUIObj.btnPause.getComponent(Button)?.click();
  await settle(battle);
  expect(GameConfig.instance.IsPause).toBe(true);
  opened('UI_PauseDlg')?.btn_back.fireClick();
  await settle(battle);
  opened('UI_ConfirmDlg')?.btn_confirm.fireClick();
  await settle(battle, 1);
  expect(opened('UI_PauseDlg')).toBeUndefined();
  const leave = vi.spyOn(GameStart, 'FightEnd').mockImplementation(() => {});
  opened(name)?.btn_cancel.fireClick();
  expect(leave).toHaveBeenCalledOnce();
  leave.mockRestore();
});
