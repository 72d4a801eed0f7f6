import { expect, test, vi } from 'vitest';
import { GameData } from '../../battle/data/GameData';
import { fm } from '../../framework';
import { E_SystemCtrl } from '../../modules/System/E_System';
import { open, opened, sent, tap, told, useScreens } from '../../screens.fixture';
import { pathText, tablePath } from './paths';
import { debugRankUser } from './reports';
import { sourceOf } from './source';
import type { UIParamCom } from './UIParamCom';

import.meta.glob(['./UI*.ts', '../../modules/Common/view/UISpineComp.ts'], { eager: true });

useScreens('Test');

test("the testers' dialog moves the server's clock to the entered time", () => {
  const dialog = open('UI_ChangeTimeDlg');
  const fields = [dialog.input_day, dialog.input_hour, dialog.input_minute, dialog.input_second];
  const offsets = (): unknown[] => sent.filter(([route]) => route === 'test.repair.offset').map(([, body]) => body);

  for (const [Offset, page, shown] of [
    [-90, 0, '0 0 1 30'],
    [86_399, 1, '0 23 59 59'],
    [93_784, 1, '1 2 3 4'],
  ] as const) {
    fm.SystemCtrl.emit(E_SystemCtrl.GetTime, { DateTimeNow: '', Timestamp: 0, CorssDayTimeStamp: 0, Offset });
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
