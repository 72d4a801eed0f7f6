import { expect, test, vi } from 'vitest';
import { GameData } from '../../battle/data/GameData';
import { Graphics } from '../../engine/core/pixi';
import { Cfg, fm } from '../../framework';
import { expectSeen, read } from '../../modules/reading.fixture';
import { E_SystemCtrl } from '../../modules/System/E_System';
import { Msg_Protocol, Server } from '../../network';
import { answers, frames, open, opened, sent, tap, told, useScreens, write } from '../../screens.fixture';
import type { KitComponent, KitObject } from '../../uikit';
import { choose } from './choose.fixture';
import { frameRate } from './frameRate';
import { pathText, tablePath } from './paths';
import { debugRankUser } from './reports';
import { sourceOf } from './source';
import { tallyDraws } from './tallies';
import type { UIParamCom } from './UIParamCom';

import.meta.glob(['./UI*.ts', '../../modules/Common/view/UISpineComp.ts'], { eager: true });

useScreens('Test');

/** Taps one button after the other, and expects what the tester sees after each. */
function follow(view: KitComponent, ...steps: (readonly [button: string, seen: string])[]): void {
  for (const [button, seen] of steps) {
    tap(view, button);
    frames(10);
    expectSeen(seen, read(view));
  }
}

test("the testers' dialog moves the server's clock to the entered time", () => {
  const dialog = open('UI_ChangeTimeDlg');
  const fields = [dialog.input_day, dialog.input_hour, dialog.input_minute, dialog.input_second];
  const offsets = (): unknown[] => sent.filter(([route]) => route === 'test.repair.offset').map(([, body]) => body);

  for (const [Offset, page, shown] of [
    [-90, 0, '0 0 1 30'],
    [86_399, 1, '0 23 59 59'],
    [93_784, 1, '1 2 3 4'],
  ] as const) {
    fm.SystemCtrl.emit(E_SystemCtrl.GetTime, { DateTimeNow: '2026/1/2 3:04:05', Timestamp: 0, CorssDayTimeStamp: 0, Offset });
    expectSeen('服务器时间：2026/1/2 3:04:05 真实时间：2023-11-15 06:13:2', read(dialog));
    expect([dialog.ctrl_add.selectedIndex, fields.map(({ text }) => text).join(' ')]).toEqual([page, shown]);
  }
  tap(dialog, 'btn_offset');
  tap(dialog, 'btn_change');
  tap(dialog, 'btn_offset');
  expect(offsets()).toEqual([{ Offset: 93_784 }, { Offset: -93_784 }]);
  dialog.input_day.text = '99999';
  tap(dialog, 'btn_offset');
  dialog.input_hour.text = '';
  tap(dialog, 'btn_offset');
  expect([offsets().length, told]).toEqual([2, ['时间过长', '请输入数字']]);
});

test.each([
  [{ A: 120, CritRate: -5 }, '基础攻击力\t+120\n暴击概率\t-5\n'],
  [{ FireDmgDefenseCF: 0.25, ImpactAtk: 1, Else: 3 }, '火系伤害减免比例\t+0.25\n最终Umbrix武攻击\t+1\n\t+3\n'],
  [{ SkillList: [999_999] }, '技能列表: \n技能ID: 999999 \n'],
])('attributes are listed with names: %j', (record, text) => {
  expect(debugRankUser(JSON.stringify(record))).toBe(text);
});

test.each([
  ['game', '英雄攻击倍数', 'x', undefined],
  ['game', '英雄攻击倍数', '1.5', 1.5],
  ['game', '攻速(>0),', '0', undefined],
  ['game', '区域行数', '0', undefined],
  ['skill', 'Rng', '30, 40,', [30, 40]],
  ['skill', 'Rng', '30,?', undefined],
])('%s, %s: "%s" is saved as %j, and the dialog closes only after valid input', (type, key, text, saved) => {
  fm.GameCtrl.level.initMapData();
  const dialog = open('UI_BattleDlg', { type, isGM: true });
  const list = type === 'game' ? dialog.list_conf : dialog.list_skill;
  const row = list.children.find((cell) => (cell as UIParamCom).uiData.key === key) as UIParamCom;
  const before = row.uiData.val;
  row.input_val.text = text;
  tap(dialog, 'btn_save');
  expect(opened('UI_BattleDlg') === undefined).toBe(saved !== undefined);

  const record = type === 'game' ? GameData.I.battleConf : GameData.I.coreBulletData[0];
  const field = ({ 英雄攻击倍数: 'heroAtkCF', '攻速(>0),': 'atkSpeed', 区域行数: 'monAreaLine' }[key] ?? key) as keyof typeof record;
  expect(record?.[field]).toEqual(saved ?? before);
});

test('formations and paths are copied in the format of their tables', () => {
  const copied = vi.spyOn(fm.sdkCtrl, 'copy').mockReturnValue(true);
  const dialog = open('UI_GroupEditDlg');
  tap(dialog, 'btn_clean');
  // Places 1 and 2 at the lower left, then place 8 above place 2.
  for (const cell of [108, 109]) dialog.click_list_group(dialog.list_group.children[cell] as never);
  dialog.click_list_mon(dialog.list_mon.children[6] as never);
  dialog.click_list_group(dialog.list_group.children[103] as never);
  tap(dialog, 'btn_save');
  tap(dialog, 'btn_save2');
  tap(dialog, 'btn_source');
  const row = `formation(1, '${dialog.box_title.title}', ['.    201  .    .    .    .', '100  100  .    .    .    .']),`;
  expect(copied.mock.calls).toEqual([['1#2#8'], ['100#100#201'], [row]]);
  expectSeen('▼ 1 怪物数量：3', read(dialog));
  expect([108, 110].map((cell) => read(dialog.list_group.children[cell] as KitObject).trim())).toEqual(['100 1', '3']);
  // Before the first comes the last.
  tap(dialog, 'btn_pre');
  expect(dialog.box_title.selectedIndex).toBe(dialog.box_title.items.length - 1);

  const points = [
    { x: 100, y: 200 },
    { x: 300, y: 400 },
  ];
  expect(pathText(points)).toBe('-600:467#-75:267');
  expect(sourceOf({ Id: 1, mapArr: tablePath(points) })).toBe('{ Id: 1, mapArr: [[-600, 467], [-75, 267]] }');
});

test('every skeleton plays its animations at any speed, once or in a loop', () => {
  const dialog = open('UI_SpineDlg');
  const { skeleton } = dialog.spine;
  const plays = (): unknown[] => [skeleton.animation, skeleton.timeScale];
  frames(10);
  expect(plays()).toEqual(['idle', 1]);
  follow(
    dialog,
    ['btn_next', 'hero/301 ▼ <hero/301> idle ▼'],
    ['btn_right', '<hero/301> idle_2 ▼ 播放 速度 1'],
    ['btn_add', '速度 1.1 - + 循环：开'],
    ['btn_loop', '循环：关'],
  );
  expect(plays()).toEqual(['idle_2', 1.1]);
  // Played once, it ends. The button starts it again.
  const ended = vi.fn();
  skeleton.setCompleteListener(ended);
  frames(600);
  expect(ended).toHaveBeenCalledOnce();
  tap(dialog, 'btn_anim');
  frames(600);
  expect(ended).toHaveBeenCalledTimes(2);
  follow(dialog, ['btn_left', '<hero/301> idle ▼'], ['btn_reduce', '速度 1 -'], ['btn_pre', '<hero/300> idle ▼']);
  choose(dialog.box_title, 'hero/301');
  frames(10);
  choose(dialog.box_anim, 'idle_2');
  write(dialog.input_speed, '2');
  expectSeen('hero/301 ▼ <hero/301> idle_2 ▼ 播放 速度 2', read(dialog));
  expect(plays()).toEqual(['idle_2', 2]);
});

test('every effect is shown, on any ground', () => {
  follow(
    open('UI_EffectDlg'),
    ['btn_next', '射线 ▼ <efx/arena_beam> 动画 animation ▼'],
    ['btn_theme', 'BG: 1'],
    ['btn_pre', '冰弹 ▼ foe_ice BG: 1'],
    ['btn_pre', '怪物 701 hurt2 ▼ 701_hurt2'],
  );
});

test('the damage of each core is listed with its time', () => {
  const obj = new Map([
    [50001, { allHarm: 120_000, secHarm: 300, times: 7, learnTime: 20 }],
    [20001, { allHarm: 160, secHarm: 1, times: 1, learnTime: 0 }],
  ]);
  const dialog = open('UI_BattleDlg', { type: 'harm', obj: obj as never, gameTime: 80, isGM: true });
  expectSeen('战斗总时长：01:20 … 旋风 160.00 01:20 1 2.00 1.00 火花 120.00K 01:00 7 2.00K 300.00', read(dialog));
});

test('the effect of a skill is moved and scaled until it fits, and the next battles show it so', () => {
  const copied = vi.spyOn(fm.sdkCtrl, 'copy').mockReturnValue(true);
  fm.GameCtrl.level.initMapData();
  const dialog = open('UI_BattleDlg', { type: 'skill', isGM: true });
  dialog.box_title.selectedIndex = 0;
  const place = (): number[] => [dialog.mc_.x, dialog.mc_.y, dialog.mc_.scaleX];
  follow(dialog, ['btn_next', '小勇气弹 ▼ Rng input 24,30'], ['btn_effect', '小勇气弹 ▼ bolt_small 缩放 1 - + 偏移X 0 ← → 偏移Y 0']);
  const [x = 0, y = 0] = place();
  for (const button of ['right', 'right', 'left', 'up', 'up', 'up', 'down', 'add', 'add', 'reduce']) tap(dialog, `btn_${button}`);
  expectSeen('缩放 1.1 - + 偏移X 1 ← → 偏移Y 2', read(dialog));
  expect(place()).toEqual([x + 1, y - 2, 1.1]);
  write(dialog.input_scale, '1.2');
  expect(place()).toEqual([x + 1, y - 2, 1.2]);
  follow(dialog, ['btn_reduce', '缩放 1.1'], ['btn_anim', '动画：关'], ['btn_collid', '碰撞盒：关'], ['btn_collid', '碰撞盒：开']);
  tap(dialog, 'btn_source');
  tap(dialog, 'btn_save');
  expect(copied.mock.calls[0]).toEqual(['{ Id: 8102, Scale: 11000, Offset: [1, 2] }']);
  expect([opened('UI_BattleDlg'), Cfg.get('Effect', 8102)]).toEqual([
    undefined,
    expect.objectContaining({ Scale: 11_000, Offset: [1, 2] }),
  ]);
});

test('a bullet pattern is changed, tested and copied', () => {
  const copied = vi.spyOn(fm.sdkCtrl, 'copy').mockReturnValue(true);
  const dialog = open('UI_DanmakuDlg');
  follow(dialog, ['btn_next', '弹幕 2 ▼ WaveCount input 4'], ['btn_test', '测试：开']);
  const [waves] = dialog.list_conf.children as UIParamCom[];
  if (waves) waves.input_val.text = '9';
  tap(dialog, 'btn_save');
  expect([told, fm.debugCtrl.danmakuMap?.WaveCount, Cfg.get('Danmaku', 2)?.WaveCount]).toEqual([['已保存'], [9], [4]]);
  tap(dialog, 'btn_source');
  expect(copied.mock.calls[0]?.[0]).toContain('WaveCount: [9]');
  follow(dialog, ['btn_next', '弹幕 3 ▼'], ['btn_default', '弹幕 预设 ▼ WaveCount input 9'], ['btn_test', '测试：关']);
  tap(dialog, 'btn_close1');
  expect(opened('UI_DanmakuDlg')).toBeUndefined();
});

test('the path of a dragon is drawn point by point, run along, and copied', () => {
  const copied = vi.spyOn(fm.sdkCtrl, 'copy').mockReturnValue(true);
  const dialog = open('UI_CreatePathDlg');
  const empty = dialog.children.length;
  for (const button of ['btn_output', 'btn_source', 'btn_loong']) tap(dialog, button);
  expect(told).toEqual(['请先生成路径', '请先生成路径', '请先点出路径']);
  for (const y of [200, 700]) dialog.onTouchEnd(100, y);
  tap(dialog, 'btn_loong');
  frames(60);
  const [first, second, third] = dialog.children.slice(empty + 2);
  expect([first?.x, second?.x]).toEqual([100, 100]);
  expect((first?.y ?? 0) - (second?.y ?? 0)).toBeCloseTo(80);
  expect([first?.visible, third?.visible]).toEqual([true, false]);
  tap(dialog, 'btn_output');
  tap(dialog, 'btn_clear');
  expect(dialog.children.length).toBe(empty);
  dialog.input_id.text = '1';
  tap(dialog, 'btn_loong');
  tap(dialog, 'btn_source');
  expect(copied.mock.calls).toEqual([['"-600:467#-275:-33"'], [expect.stringContaining('{ mapArr: [[-600, 505], [270, 505]')]]);
  dialog.input_id.text = '99';
  tap(dialog, 'btn_loong');
  expect(told.at(-1)).toBe('错误ID');
});

test('a homing sword turns towards its target and reaches it', () => {
  const { sword, tp } = open('UI_CreatePathDlg2');
  tp.setPosition(300, 900);
  const distance = (): number => Math.hypot(tp.x - sword.x, tp.y - sword.y);
  const before = distance();
  frames(240);
  expect([before > 500, distance() < 100]).toEqual([true, true]);
});

test('the values of skills are changed and copied, and the editor opens with the same skill again', () => {
  const copied = vi.spyOn(fm.sdkCtrl, 'copy').mockReturnValue(true);
  let dialog = open('UI_StageEditDlg');
  dialog.box_title.selectedIndex = 0;
  follow(
    dialog,
    ['btn_next', '小勇气弹 ▼ Rng input 24,30'],
    ['btn_mon', '怪物池 保存'],
    ['btn_pool', '怪物池 保存'],
    ['btn_stage', '小勇气弹 ▼'],
  );
  const speed = dialog.list_data.children.find((cell) => (cell as UIParamCom).uiData.key === 'Spd') as UIParamCom;
  speed.input_val.text = '901';
  tap(dialog, 'btn_source');
  tap(dialog, 'btn_save');
  expect([copied.mock.calls[0]?.[0], told]).toEqual([expect.stringContaining('Spd: 901 }'), ['已保存']]);
  dialog.close();
  dialog = open('UI_StageEditDlg');
  expectSeen('小勇气弹 ▼ Rng input 24,30 LaunchCount input 1 Spd input 901', read(dialog));
});

test('the number of gems can be stepped', () => {
  const { runes } = open('UI_GMServerDlg');
  follow(runes, ['btn_add', '宝石数量 - 20'], ['btn_reduce', '宝石数量 - 10']);
});

test('after each draw the console tells what all draws of its kind have given', () => {
  const logged = vi.spyOn(console, 'log').mockImplementation(() => {});
  tallyDraws();
  const gold = { ItemId: 1, ItemCount: 5 };
  for (const answer of [
    { DropItemList: [gold] },
    { RewardList: [gold] },
    { LotteryPool: [{ Award: [gold, gold] }] },
    { DropItemList: [gold, gold] },
  ]) {
    answers['shop.treasure.open'] = answer;
    Server.request(Msg_Protocol.Shop_TreasureOpen, {}, () => {});
  }
  expect(logged.mock.calls.map((call) => call.join(''))).toEqual([
    '测试===次数：1, 数据：{"1":5}---{"精良":1}',
    '十连抽次数：1, 数据：{"1":5}---{"精良":1}',
    '测试===刷新次数：1, 数据：{"1":5}---{"精良":1}',
    '测试===次数：2, 数据：{"1":15}---{"精良":3}',
  ]);
});

test('shapes that overlap are red; a finger drags them apart and turns them', () => {
  const fill = vi.spyOn(Graphics.prototype, 'fill');
  const drawn = (act: () => void): string => {
    fill.mockClear();
    act();
    // The last one is the path of a boomerang.
    return fill.mock.calls
      .slice(0, -1)
      .map(([style]) => ((style as unknown as { color: number }).color === 0xff0000 ? 'red' : 'white'))
      .join(' ');
  };
  const dialog = open('UI_CollisionTestDlg');
  expect(drawn(() => dialog.onPan(0, 0))).toBe('red red red red red');
  dialog.onTouchStart(200, 0);
  expect(drawn(() => dialog.onPan(600, 1000))).toBe('red red red red white');
  for (const [y, seen] of [
    [700, 'white red red red white'],
    [840, 'white white red red white'],
  ] as const) {
    dialog.onTouchStart(0, 0);
    expect(drawn(() => dialog.onPan(300, y))).toBe(seen);
  }
  // Upright, it reaches the one above.
  for (let taps = 0; taps < 4; taps++) dialog.onTap();
  expect(drawn(() => dialog.onTap())).toBe('red red red red white');
});

test('the frame rate stands on the page while it is switched on', () => {
  const page: { textContent?: string }[] = [];
  const createElement = () => ({ style: {}, remove: () => void page.pop() });
  vi.stubGlobal('document', { createElement, body: { append: (sign: object) => page.push(sign) } });
  let draw = (_: number): void => {};
  vi.stubGlobal('requestAnimationFrame', (next: typeof draw) => {
    draw = next;
  });
  vi.spyOn(performance, 'now').mockReturnValue(0);
  frameRate.isShown = true;
  for (let time = 20; time <= 1000; time += time < 500 ? 20 : 50) draw(time);
  expect(page.map(({ textContent }) => textContent)).toEqual(['20 FPS']);
  frameRate.isShown = false;
  expect(page).toEqual([]);
  vi.unstubAllGlobals();
});

test('testers are told if their tools cannot be loaded', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  expect(await fm.debugCtrl.fetch(() => Promise.reject(new Error('lost')))).toBe(false);
  expect(told).toEqual(['测试工具加载失败，请刷新页面']);
});
