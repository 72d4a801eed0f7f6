import { expect, test } from 'vitest';
import { seeded } from '../core/clock';
import { QuadTreeCircle } from './QuadTreeCircle';
import { Quadtree } from './Quadtree';

test('a quadtree returns each neighbour once, and nothing after it was cleared', () => {
  const random = seeded(7);
  const tree = new Quadtree<QuadTreeCircle>({ width: 750, height: 1260 });
  const fill = (count: number, width: number): QuadTreeCircle[] => {
    const circles = Array.from({ length: count }, () => new QuadTreeCircle(random() * width, random() * 1260, 20));
    for (const circle of circles) tree.insert(circle);
    return circles;
  };
  fill(10, 750);
  expect(tree.retrieve(new QuadTreeCircle(-500, 0, 1))).toHaveLength(10);
  for (const width of [750, 300]) {
    tree.clear();
    tree.bounds = { x: 0, y: 0, width, height: 1260 };
    const circles = fill(200, width);
    const shape = new QuadTreeCircle(width / 2, 600, 150);
    const near = circles.filter((c) => Math.hypot(c.x - shape.x, c.y - shape.y) < shape.r + c.r);
    const found = tree.retrieve(shape);
    expect(new Set(found).size).toBe(found.length);
    expect(found).toEqual(expect.arrayContaining(near));
    expect(found.length).toBeLessThan(200);
    expect(tree.retrieve(new QuadTreeCircle(width / 2, 600, 0))).toEqual([]);
  }
  tree.clear();
  // So many at one place fit into no quarter.
  for (let i = 0; i < 20; i++) tree.insert(new QuadTreeCircle(100, 100, 20));
  expect(tree.retrieve(new QuadTreeCircle(100, 100, 1))).toHaveLength(20);
});
