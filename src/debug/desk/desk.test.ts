import { expect, test } from 'vitest';
import { fm } from '../../framework';
import { E_SystemCtrl } from '../../modules/System/E_System';
import { open, sent, tap, told, useScreens } from '../../screens.fixture';
import { debugRankUser } from './reports';
import './UIChangeTimeDlg';

useScreens('Test');

test('the clock is moved by what the fields say', () => {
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
  dialog.input_hour.text = '';
  tap(dialog, 'btn_offset');
  expect([offsets().length, told]).toEqual([2, ['请输入数字']]);
});

test.each([
  [{ A: 120, CritRate: -5 }, '基础攻击力\t+120\n暴击概率\t-5\n'],
  [{ FireDmgDefenseCF: 0.25, ImpactAtk: 1, Else: 3 }, '火系伤害减免比例\t+0.25\n最终Umbrix武攻击\t+1\n\t+3\n'],
  [{ SkillList: [999_999] }, '技能列表: \n技能ID: 999999 \n'],
])('attributes in words: %j', (record, text) => {
  expect(debugRankUser(JSON.stringify(record))).toBe(text);
});
