import { afterEach, expect, test } from 'vitest';
import { battleWithScreens, settle } from '../../battle/dialogs/dialogs.fixture';
import type { HeadlessBattle } from '../../battle/headless.fixture';
import { type GameNode, hitTest } from '../../engine';
import { type Screens, show, uiMgr } from '../../framework';
import { expectSeen, read } from '../../modules/reading.fixture';
import { opened } from '../../screens.fixture';
import { delCoreMore, getAllSkill, TestSkillLearn } from '../desk/battle';
import type { UICheatDlg } from './UICheatDlg';

import.meta.glob(['./UI*.ts', '../desk/UI*.ts', '../../battle/dialogs/UI*.ts'], { eager: true });

afterEach(() => uiMgr.init());

interface Panel {
  battle: HeadlessBattle;
  panel: UICheatDlg;
  /** Taps the button with this text. */
  tap(text: string): Promise<void>;
}

async function openPanel(): Promise<Panel> {
  const battle = await battleWithScreens({ stage: 30 });
  show('UI_CheatDlg', { game: battle.game });
  await settle(battle);
  const panel = opened('UI_CheatDlg') as UICheatDlg;
  const tap = async (text: string): Promise<void> => {
    const button = [...panel.list_more.children, ...panel.children].find((child) => read(child).split('|')[0] === text);
    if (!button) throw new Error(`there is no ${text}`);
    button.fireClick();
    await settle(battle, 0.1);
  };
  return { battle, panel, tap };
}

test('every switch of the cheat panel turns on and off', async () => {
  const { battle, panel, tap } = await openPanel();
  const before = read(panel);
  // Range and nodes show a number while they are on.
  const switches = [...before.matchAll(/(\S+)\|([开关])/g)].filter(([, name]) => name !== '射程' && name !== '节点');
  expect(switches.length).toBeGreaterThan(15);
  for (const [seen, name = '', state] of switches) {
    await tap(name);
    expectSeen(`${name}|${state === '开' ? '关' : '开'}`, read(panel));
    await tap(name);
    expectSeen(seen, read(panel));
  }
  const drawn = () => battle.game.HeroObj?.node.getChild('skill-range');
  await tap('射程');
  expectSeen('射程|875', read(panel));
  expect(drawn()).toBeTruthy();
  await tap('射程');
  expectSeen('射程|关', read(panel));
  expect(drawn()).toBeFalsy();
  panel.btn_panel.fireClick();
  expect(read(panel)).toBe('测试');
  // The finger still steers the hero.
  let touched = hitTest(375, 600);
  while (touched && touched !== panel.node) touched = touched.parentNode;
  expect(touched).toBeNull();
  panel.btn_panel.fireClick();
  expectSeen('测试 选技能', read(panel));
});

test('testers add and remove monsters, walls and companions, and heal the hero', async () => {
  const { battle, tap } = await openPanel();
  const { game, manager } = battle;
  const { HeroObj: hero } = game;
  const change = async (text: string): Promise<number[]> => {
    const count = () =>
      [manager.monsters.SlimesArr, manager.MapNodeArr, hero?.node.parentNode?.childNodes ?? []].map(({ length }) => length);
    const old = count();
    await tap(text);
    return count().map((n, i) => n - (old[i] ?? 0));
  };
  expect(await change('加怪物')).toEqual([20, 0, 0]);
  expect(await change('数字墙')).toEqual([0, 1, 0]);
  expect(await change('加随从')).toEqual([0, 0, 1]);
  expect(await change('减随从')).toEqual([0, 0, -1]);
  // Twenty new monsters with their hp below them, while that is on, and the grid of their places.
  const named = (name: string): number => {
    const search = (node: GameNode): number => node.childNodes.reduce((sum, child) => sum + search(child), Number(node.name === name));
    return search(game.layers.NodeMap);
  };
  for (const text of ['血量', '加怪物', '网格']) await tap(text);
  battle.run(0.3);
  expect([named('hp-note'), named('monster-grid')]).toEqual([20, 1]);
  for (const text of ['血量', '清怪物', '网格']) await tap(text);
  battle.run(0.3);
  expect([named('hp-note'), named('monster-grid')]).toEqual([0, 0]);
  expect([manager.monsters.SlimesArr.length, manager.MapNodeArr.length]).toEqual([0, 1]);
  hero?.life.heroAddHp(-500);
  await tap('加血');
  expect(hero?.life.RealHp).toBe(hero?.life.RealHpAll);
});

/** Runs the battle until the screen is there. Some come from files that are loaded on demand. */
async function appeared<V extends keyof Screens>(battle: HeadlessBattle, name: V): Promise<Screens[V]> {
  const look = (): unknown => {
    battle.run(0.1);
    return opened(name);
  };
  await expect.poll(look).toBeDefined();
  return opened(name) as Screens[V];
}

test('a battle stands still while testers pause it or have an editor open', async () => {
  const { battle, tap } = await openPanel();
  const moves = (): boolean => {
    const { y } = battle.manager.HeroNodeMapPos;
    battle.run(0.5);
    return battle.manager.HeroNodeMapPos.y !== y;
  };
  const isMoving = [moves()];
  for (let i = 0; i < 2; i++) {
    await tap('暂停');
    isMoving.push(moves());
  }
  expect(isMoving).toEqual([true, false, true]);
  for (const [text, name, seen, end] of [
    ['战场', 'UI_BattleDlg', '英雄攻击倍数 input 1', 'btn_save'],
    ['技能参数', 'UI_BattleDlg', '勇气弹 ▼ Rng input 56,50', 'btn_save'],
    ['特效', 'UI_BattleDlg', '缩放 1 - + 偏移X 0', 'btn_save'],
    ['弹幕', 'UI_DanmakuDlg', 'WaveCount input 3,4', 'btn_close1'],
  ] as const) {
    await tap(text);
    const editor = await appeared(battle, name);
    expectSeen(seen, read(editor));
    expect(moves()).toBe(false);
    editor.gC(end)?.fireClick();
    expect(moves()).toBe(true);
  }
});

test.each([
  ['转盘', 'UI_WheelDlg'],
  ['选技能', 'UI_ChooseDlg'],
  ['全部技能', 'UI_ChooseDlg'],
  ['通关', 'UI_LevelResultDlg'],
] as const)('%s leads from the cheat panel to %s', async (text, name) => {
  const { battle, tap } = await openPanel();
  await tap(text);
  await appeared(battle, name);
});

test('commands of the console teach the hero all cards of a core, and take skills away', async () => {
  const { manager } = await battleWithScreens();
  const { records, cards } = manager.skills;
  TestSkillLearn(getAllSkill(50001).map(({ Id }) => Id));
  expect([...cards.MyStrengthen]).toEqual(
    expect.arrayContaining([
      [5001, 1],
      [5101, 3],
      [5190, 1],
    ]),
  );
  for (const { Id } of [...records.MySkillArr]) delCoreMore(Id);
  expect(records.MySkillArr).toEqual([]);
});
