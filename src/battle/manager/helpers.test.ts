import { afterEach, expect, test } from 'vitest';
import { GameNode, seeded, setSources } from '../../engine';
import { numToMB } from '../ui/numToMB';
import { getRandCountByArr, getRandNum, weightedRandom } from './chance';
import { convertFromCanvasPos, convertPos, convertToCanvasPos, oldConvertPos } from './positions';

afterEach(() => setSources());

const count = <T>(times: number, draw: () => T): Map<T, number> => {
  const counts = new Map<T, number>();
  for (let i = 0; i < times; i++) {
    const drawn = draw();
    counts.set(drawn, (counts.get(drawn) ?? 0) + 1);
  }
  return counts;
};

test('ids are drawn in proportion to their weights, and never with weight 0', () => {
  setSources({ random: seeded(5) });
  const pairs = [
    [5, 10],
    [3, 0],
    [4, -20],
    [7, 20],
    [5, 10],
  ];
  const counts = count(4000, () => weightedRandom(pairs));
  expect([...counts.keys()].sort()).toEqual([5, 7]);
  expect((counts.get(5) ?? 0) / 4000).toBeCloseTo(0.5, 1);
  expect([weightedRandom([]), weightedRandom([[1, 0]])]).toEqual([undefined, undefined]);
});

test('numbers of a range and elements of a list', () => {
  setSources({ random: seeded(5) });
  expect([...count(200, () => getRandNum([3, 5])).keys()].sort()).toEqual([3, 4, 5]);
  expect([getRandNum([7]), getRandNum([])]).toEqual([7, undefined]);
  expect(getRandCountByArr([1, 2, 3], 5).sort()).toEqual([1, 2, 3]);
  expect([...count(200, () => getRandCountByArr([1, 2, 3], 2).join('')).keys()].sort()).toEqual(['12', '13', '21', '23', '31', '32']);
});

test('positions are converted between nodes in the units of the scaled battlefield', () => {
  const add = (name: string, parent: GameNode | null, x: number, y: number): GameNode => {
    const node = new GameNode(name);
    node.setPosition(x, y);
    parent?.addChild(node);
    return node;
  };
  const canvas = add('Canvas', add('scene', null, 0, 0), 375, 667);
  const field = add('battlefield', canvas, 0, 0);
  field.setScale(0.8);
  const map = add('node-map', field, 0, -500);
  const hero = add('hero', add('hero-pos', field, 0, -214), 40, 14);
  const monster = add('monster', map, 100, 900);
  expect(convertToCanvasPos(monster, 10)).toMatchObject({ x: 110, y: 400 });
  expect(convertPos(map, hero)).toMatchObject({ x: 40, y: 300 });
  expect(convertFromCanvasPos(monster, 110, 400)).toMatchObject({ x: 10, y: 0 });
  expect(oldConvertPos(canvas, hero)).toMatchObject({ x: 32, y: -160 });
  monster.destroy();
  expect(convertToCanvasPos(monster, 10)).toMatchObject({ x: 10, y: 0 });
});

test.each([
  [999999, 2, '999999.00'],
  [1234567, 0, '1M'],
  [-2.5e9, 1, '-2.5B'],
  [5e15, 0, '5000T'],
])('%i in short form', (amount, decimals, text) => expect(numToMB(amount, decimals)).toBe(text));
