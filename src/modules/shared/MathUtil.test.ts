import { expect, test } from 'vitest';
import { MathUtil } from './MathUtil';

test.each([
  [0, '0'],
  [999, '999'],
  [1000, '1.00K'],
  [999_949, '999.95K'],
  [999_950, '1.00M'],
  [-1500, '-1.50K'],
  [2_500_000_000, '2.50B'],
  [1e12, '1000.00B'],
])('%i is shortened to %s', (num, text) => expect(MathUtil.formatNumberToKMGT(num)).toBe(text));

test.each([
  [999.9, '999'],
  [1_234_567.8, '1,234,567'],
  [-1234, '-1,234'],
])('%f is shown whole as %s', (num, text) => expect(MathUtil.numberFormat(num)).toBe(text));

test.each([
  [50, 25],
  [150, 75],
  [200, 100],
  [900, 100],
])('a value of %i fills a bar with uneven marks to %i %', (value, share) =>
  expect(MathUtil.multiSegProgress(value, [50, 100], [100, 200])).toBe(share),
);

test('a boomerang flies out on one side, and comes back on the other', () => {
  const at = (ratio: number, side = 1) => MathUtil.dartBezierTrace({ x: 0, y: 0 }, { x: 0, y: 100 }, { x: 0, y: 0 }, ratio, side);
  expect([at(0).x, at(0).y, at(1).x, at(1).y]).toEqual([0, 0, 0, 0]);
  expect(at(0.25).x).toBeGreaterThan(0);
  expect(at(0.75).x).toBeLessThan(0);
  expect(at(0.25, -1).x).toBe(-at(0.25).x);
});
