import { describe, expect, test } from 'vitest';
import { Geometry, type I_Shape } from './Geometry';

const circle = (x: number, y: number, radiu: number): I_Shape => ({ x, y, radiu });
const sector = (x: number, y: number, radiu: number, width: number, rotation = 0): I_Shape => ({ x, y, radiu, width, rotation });
const rect = (x: number, y: number, width: number, height: number, rotation = 0): I_Shape => ({ x, y, width, height, rotation });

test('directions and distances', () => {
  expect(
    [
      [0, 0],
      [-1, 0],
      [0, -1],
      [0, 1],
      [-1, -1],
    ].map(([x, y]) => Geometry.verctor2angle(x as number, y as number)),
  ).toEqual([0, 180, -90, 90, 225]);
  expect(Geometry.vertor2angleScale(-1, -1)).toEqual({ angle: 45, scaleX: -1 });
  expect([Geometry.sdRect(0, 0, 4, 2), Geometry.sdRect(3, 0, 4, 2), Geometry.sdRect(3, 2, 4, 2)]).toEqual([-1, 1, Math.SQRT2]);
  expect(Geometry.lineCirclePoint({ x: -5, y: 10 }, { x: 5, y: 10 }, circle(0, 0, 10))).toEqual([
    { x: 0, y: 10 },
    { x: 0, y: 10 },
  ]);
});

describe('overlap', () => {
  const wide = sector(0, 0, 10, 90);
  const ring: I_Shape = { x: 0, y: 0, radiu: 5, radiu2: 10 };
  test.each<[string, boolean, boolean]>([
    ['touching circles', Geometry.circleCircle(0, 0, 1, 2, 0, 1), true],
    ['a segment inside a circle', Geometry.lineCircle({ x: -1, y: 0 }, { x: 1, y: 0 }, circle(0, 0, 10)), false],
    ['a point just beyond the arc', Geometry.sectorCircle(wide, { x: 10.5, y: 0 }), true],
    ['a point well beyond the arc', Geometry.sectorCircle(wide, { x: 11.5, y: 0 }), false],
    ['a point on the edge', Geometry.sectorCircle(wide, { x: 5, y: 5 }), true],
    ['a circle behind the sector', Geometry.sectorCircle(sector(0, 0, 10, 60, 90), circle(0, -5, 2)), false],
    ['a sector as large as the circle', Geometry.isSectorInCircle(sector(0, 0, 10, 90), circle(0, 0, 10)), false],
    ['a sector within the circle', Geometry.isSectorInCircle(sector(0, 0, 5, 90), circle(0, 0, 10)), true],
    ['two sectors that cross', Geometry.sectorSector(wide, sector(12, 0, 10, 90, 180)), true],
    ['two sectors back to back', Geometry.sectorSector(wide, sector(-3, 0, 10, 90, 180)), false],
    ['touching squares', Geometry.rectRect(rect(0, 0, 2, 2), rect(2, 0, 2, 2)), true],
    ['squares with a gap', Geometry.rectRect(rect(0, 0, 2, 2), rect(2.01, 0, 2, 2)), false],
    ['a turned square', Geometry.rectRect(rect(0, 0, 2, 2), rect(2.3, 0, 2, 2, 45)), true],
    ['corners past each other', Geometry.rectRect(rect(0, 0, 2, 2), rect(2.1, 2.1, 2, 2, 45)), false],
    ['a sector within a rectangle', Geometry.rectSector(rect(0, 0, 100, 100), sector(0, 0, 5, 90)), false],
    ['a turned rectangle and a circle', Geometry.rectCircle2(0, 0, 10, 2, 0, 6, 1, 90), true],
    ['a point on the ring', Geometry.ringPoint(ring, 7, 0), true],
    ['a point on its outline', Geometry.ringPoint(ring, 5, 0), false],
    ['a circle in the hole', Geometry.ringCircle(ring, circle(0, 0, 5)), false],
    ['a segment across the hole', Geometry.ringLine(ring, { x: -4, y: 0 }, { x: 4, y: 0 }), false],
    ['a segment across the ring', Geometry.ringLine(ring, { x: 0, y: 0 }, { x: 20, y: 0 }), true],
    ['a square around the ring', Geometry.ringRect(ring, rect(0, 0, 30, 30)), true],
    ['a sector that reaches the ring', Geometry.ringSector(ring, sector(0, 0, 7, 90)), true],
  ])('%s', (_, found, expected) => expect(found).toBe(expected));
});
