import { expect, test } from 'vitest';
import { distanceToSegment, segmentsMeet } from './plane';

const p = (x: number, y: number) => ({ x, y });

test('line segments that touch at an end point intersect', () => {
  const cases: [number[], boolean][] = [
    [[0, 0, 4, 4, 0, 4, 4, 0], true],
    [[0, 0, 4, 0, 4, 0, 6, 3], true],
    [[0, 0, 4, 0, 2, 1, 2, 5], false],
    [[0, 0, 4, 0, 3, 0, 9, 0], true],
    [[0, 0, 4, 0, 5, 0, 9, 0], false],
    [[0, 0, 4, 0, 0, 1, 4, 1], false],
  ];
  for (const [[ax = 0, ay = 0, bx = 0, by = 0, cx = 0, cy = 0, dx = 0, dy = 0], meet] of cases) {
    expect(segmentsMeet(p(ax, ay), p(bx, by), p(cx, cy), p(dx, dy))).toBe(meet);
  }
  expect([distanceToSegment(p(2, 3), p(0, 0), p(4, 0)), distanceToSegment(p(7, 4), p(0, 0), p(4, 0))]).toEqual([3, 5]);
});
