import { expect, test } from 'vitest';
import type { LabelStyle } from '../engine';
import { breakLines, lettersOf } from '../engine/draw/textLines';
import { fillTemplate, KitRichText, KitText } from './index';
import { readMarkup } from './markup';

test.each([
  ['a{x}b', 'a1b'],
  ['a{y=5}b{y}', 'a5b'],
  ['{zero=5}{empty=5}', '0'],
  ['{name} {x}', '{x}[b]$& 1'],
  ['a{}b a{xb', 'a{}b a{xb'],
  ['a\\{x}b', 'a{x}b'],
  ['{toString}', ''],
])('the template %s gives %s', (template, text) => {
  expect(fillTemplate(template, { x: '1', zero: '0', empty: '', name: '{x}[b]$&' })).toBe(text);
});

test('a template shows nothing until it has a variable, if a value would be missing', () => {
  const text = new KitText();
  text.isTemplate = true;
  text.setProperty('text', '{v=1}级');
  expect(text.text).toBe('1级');
  text.setProperty('text', '还差 {v} 点');
  expect(text.text).toBe('');
  text.setVar('v', 60);
  expect(text.text).toBe('还差 60 点');
});

test('markup in a variable and unknown markup are shown as text', () => {
  const text = new KitRichText();
  text.isTemplate = true;
  text.setProperty('text', '[color={c}]{name}[/color] [1] {n}');
  text.setVars({ c: '#ff0000', name: '[img]x[/img]{n}', n: 2 });
  expect(text.text).toBe('[img]x[/img]{n} [1] 2');
  text.text = '\\[b]{n}[b]!';
  expect(text.text).toBe('[b]{n}!');
  text.setVar('n', 3);
  expect(text.text).toBe('[img]x[/img]{n} [1] 3');
  expect(readMarkup('a[url=shop]b[color=#00ff00]c[/color][/url]d')).toEqual([
    { text: 'a' },
    { text: 'b', link: 'shop' },
    { text: 'c', link: 'shop', color: 0x00ff00 },
    { text: 'd' },
  ]);
  expect(readMarkup('a[img]Common/gold[/img]')).toEqual([{ text: 'a' }, { text: expect.any(String), picture: 'Common/gold' }]);
});

test.each([
  ['跑得快，胆子也大。', 8, ['跑得快，', '胆子也大。']],
  ['一句没有停顿的话太长了', 10, ['一句没有停顿的', '话太长了']],
  ['伤害+12', 4, ['伤害', '+12']],
  ['今天好，我们去玩吧', 6, ['今天好，我们', '去玩吧']],
  ['abcdefghij', 4, ['abcd', 'efgh', 'ij']],
])('%s is broken into whole words where that is possible, and its last line is not a single sign', (text, width, lines) => {
  expect(breakLines(text, width, ({ length }) => length)).toEqual(lines);
});

test.each([
  ['松鼠', ['松', '鼠']],
  ['e\u0301🇨🇳👩\u200D💻', ['e\u0301', '🇨🇳', '👩\u200D💻']],
  // Painted one by one, these would stand in reverse.
  ['(שלום לך)', ['(', 'שלום לך', ')']],
  [`Z${'\u0301'.repeat(90)}a`, ['Z\u0301\u0301\u0301\u0301', 'a']],
])('the signs of %s', (text, signs) => {
  expect([...lettersOf(text)]).toEqual(signs);
});

test.each([
  // Place and size after it was 45 × 10
  ['橡果', {}, [0, 0, 40, 26]],
  ['橡果', { align: 'right', valign: 'bottom' }, [5, -16, 40, 26]],
  ['橡\n果', {}, [0, 0, 20, 52]],
  ['橡\n果', { leading: 8 }, [0, 0, 20, 60]],
  ['橡果', { letterSpacing: 5 }, [0, 0, 50, 26]],
  ['橡果骑士', { autoSize: 'height' }, [0, 0, 45, 52]],
  ['橡果骑士', { autoSize: 'height', valign: 'middle' }, [0, -21, 45, 52]],
] as const)('the text %j with the style %j lies at %j', (words, style, place) => {
  const { align = 'left', ...others } = style as Partial<LabelStyle>;
  const text = new KitText();
  text.setSize(45, 10);
  text.setStyle({ fontSize: 20, autoSize: 'both', ...others });
  text.align = align;
  text.text = words;
  expect([text.x, text.y, text.width, text.height]).toEqual(place);
});

test.each([
  // Height of the text in a field of 100 × 44, for a font size of 20
  ['橡果骑士', {}, 26],
  ['橡果骑士团的营地', {}, 46],
  ['橡果骑士团的营地', { single: true }, 16],
  // Smaller ones could not be read.
  ['橡果骑士团的营地橡果骑士团', {}, 69],
])('the letters of %s with the style %j get smaller until they fit', (words, style, height) => {
  const text = new KitText();
  text.setSize(100, 44);
  text.setStyle({ fontSize: 20, autoSize: 'shrink', ...style });
  text.text = words;
  text.measure();
  expect(text.label.textHeight).toBe(height);
});
