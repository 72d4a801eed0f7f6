import { expect, test } from 'vitest';
import { setSources } from '../../engine';
import { Arr } from './Arr';
import { Condition } from './Condition';
import { DATE } from './DATE';
import { OBJ } from './OBJ';
import { Str } from './Str';

test.each([
  [Str.formatStr('{0}.{1}', 1, 2), '1.2'],
  [Str.formatStr('{0}{0}', 'a'), 'a{0}'],
  [Str.formatStr('{0}', '{1}', 'x'), 'x'],
  [Str.formatStr('<{0}>', '$&'), '<$&>'],
  [Str.parseTemplate('a{x}b{y=5}c{z}{}', { x: 0, y: null }), 'a0b5c{}'],
  [Str.parseTemplate('{x}', { x: '{y}' }), '{y}'],
  [Str.num2money(-1234567), '-1,234,567'],
  [[123.7, 9999, 10_000, 42_390, 1_234_567, 250_000_000].map(Str.brief).join(), '123,9999,1万,4.2万,123万,2.5亿'],
  [[7, 10, 12, 20, 105, 110, 1010, 120_000].map(Str.num2Chinese).join(), '七,十,十二,二十,一百零五,一百一十,一千零一十,十二万'],
])('text %#', (found, expected) => expect(found).toBe(expected));

test('lists and records', () => {
  const letters = ['a', 'b', 'c', 'd'];
  Arr.fastRemoveAt(letters, 1);
  Arr.fastRemoveAt(letters, 4);
  expect(letters).toEqual(['a', 'd', 'c']);
  expect(Arr.filterComplex([5, 12, 20], '{0}&&({1}||{2})', [Condition.more(10), Condition.less('12'), Condition.more(30)])).toEqual([12]);
  const holder: Record<string, unknown> = {};
  expect(OBJ.getProperty(holder, 'list', [])).toBe(OBJ.getProperty(holder, 'list'));
  expect(Condition.base64ToUint8Array(Condition.uint8ArrayToBase64(new Uint8Array([0, 200, 255])))).toEqual(new Uint8Array([0, 200, 255]));
});

test("the clock follows the server's time", () => {
  let device = 10_700;
  setSources({ wall: () => device });
  DATE.setServerSec(500);
  expect([DATE.now, DATE.sec]).toEqual([500_700, 500]);
  DATE.setServerTime(device - 1500);
  expect([DATE.serverTimeOffset, DATE.serverSecOffset]).toEqual([-1500, -2]);
  device = new Date(2024, 4, 6, 12).getTime();
  DATE.setServerTime(device);
  expect(DATE.todayZero).toBe(new Date(2024, 4, 6).getTime());
  expect([DATE.isSameDay(DATE.todayZero), DATE.isSameDay(DATE.todayZero - 1, 1.5), DATE.isSecSameDay(DATE.sec)]).toEqual([
    true,
    false,
    true,
  ]);
  setSources();
  DATE.setServerTime(Date.now());
});
