import { expect, test } from 'vitest';
import { formatEntry, formatEntryWithouColor } from './entryText';
import { jsonToUBB, parseUBBLink } from './richText';
import { timeFormat, timeSince } from './timeText';

const HOUR = 3_600_000;

test.each([
  [1, undefined, '00:00:01'],
  [59_200, 'd天h时m分', '0天0时1分'],
  [26 * HOUR + 183_000, 'd天h时m分', '1天2时3分'],
  [25 * HOUR, 'hh:mm:ss', '25:00:00'],
  [75 * 60_000, 'mm:ss', '75:00'],
])('%i ms as %s', (ms, format, text) => {
  expect(timeFormat(ms, format)).toBe(text);
});

test('the time since a login is told in its largest unit', () => {
  const ago = (ms: number): string => timeSince(Date.now() - ms);
  expect([50 * HOUR, 23.5 * HOUR, 0.5 * HOUR, -HOUR].map(ago)).toEqual(['2天', '23时', '30分', '0分']);
});

test('increases are green, decreases red', () => {
  const text = '攻击{05%}，冷却{-1.50}，造成{=50}点{火焰}伤害，{0}';
  expect(formatEntryWithouColor(text)).toBe('攻击+5%，冷却-1.5，造成50点火焰伤害，0');
  const colours = [...formatEntry(text).matchAll(/#(\w+)/g)].map(([, colour]) => colour);
  expect(colours).toEqual(['0d9132', 'fa3e3e', '0d9132', '0d9132', 'fa3e3e']);
});

test("an editor's text becomes markup, with the link outermost", () => {
  const look = { bold: true, color: '#ff0000', link: 'shop?id=1' };
  const text = jsonToUBB({ ops: [{ insert: '去\n' }, { insert: '商店', attributes: look }, { insert: { image: 'gem' } }, { insert: {} }] });
  expect(text).toBe('去\n[url=shop?id=1][color=#ff0000][b]商店[/b][/color][/url][img]gem[/img]');
  expect([parseUBBLink(text), parseUBBLink('去')]).toEqual(['shop?id=1', undefined]);
});
