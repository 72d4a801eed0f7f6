import { expect, test } from 'vitest';
import { ellipse, figure } from '../../../content/pictures/drawing/core';
import { animationFile } from './movement';
import { cut } from './pieces';
import type { Animation, SkeletonSource } from './skeleton';

const dot = (x: number) => ({ path: ellipse(x, -20, 4), colour: 'red' as const });
const source: SkeletonSource = {
  size: 2,
  bones: { body: [0, 0], arm: [10, -20, 'body'], hand: [20, -20, 'arm'] },
  layers: {
    figure: { draw: () => figure([dot(0), dot(10), dot(12), dot(20)]), bones: 'body arm*2 hand', lasting: true },
    smile: { draw: () => figure([dot(2)]), bones: 'body' },
    tears: { draw: () => figure([dot(4)]), bones: 'body' },
  },
  animations: {},
};

/** The keys of what an animation moves, by bone and value, the pictures that it fades, and the layers that it hides. */
function play(animation: Animation) {
  const all = { ...source, animations: { play: animation } };
  const pieces = cut('figure', all);
  const { bones, slots, hidden = [] } = animationFile('play', all, pieces);
  const names = Object.keys(source.bones);
  return {
    moves: Object.fromEntries(
      bones.map(({ bone, value, keys }) => [`${names[bone]} ${value}`, keys.map((key) => key.slice(0, 2).join(':')).join(' ')]),
    ),
    fades: [...new Set(slots.map(({ slot }) => pieces[slot]?.bone))],
    hides: [...new Set(hidden.map((i) => pieces[i]?.layer))],
  };
}

test('a bone carries the outline of its parts, which lies behind all parts of the layer, and the parts', () => {
  const pictures = cut('figure', source).filter(({ layer }) => layer === 'figure');
  expect(pictures.map(({ bone }) => bone)).toEqual(['body', 'arm', 'hand', 'body', 'arm', 'hand']);
  // The arm has two dots that are 2 apart, body and hand have one.
  const [body = 0, ...others] = pictures.map(({ picture }) => picture.width);
  const [arm = 0, hand = 0, bodyParts = 0, armParts = 0, handParts = 0] = others;
  expect([arm - body, hand - body, armParts - bodyParts, handParts - bodyParts]).toEqual([2, 0, 2, 0]);
});

test('an animation moves its bones, with all that hangs on them, and shows its layers', () => {
  expect(play({ seconds: 1, move: { arm: { x: [0, 5], scale: '0:1 0.2:3', opacity: [1, 0] } } })).toEqual({
    moves: { 'arm x': '0:0 0.5:10 1:0', 'arm scaleX': '0:1 0.2:3', 'arm scaleY': '0:1 0.2:3' },
    fades: ['arm', 'hand'],
    hides: ['tears'],
  });
  expect(play({ seconds: 1, once: true, show: 'tears', move: { body: { angle: [0, 20, 90] } } })).toEqual({
    moves: { 'body angle': '0:0 0.5:20 1:90' },
    fades: [],
    hides: ['smile'],
  });
});

test('mistakes in a skeleton are reported', () => {
  const layer = (bones: string) => () =>
    cut('frog', { ...source, layers: { legs: { draw: () => figure([dot(0), dot(1), dot(2)]), bones } } });
  const cases: [() => unknown, string][] = [
    [() => play({ seconds: 1, move: { tail: { x: [0, 1] } } }), 'animation play moves "tail", which is no bone'],
    [() => play({ seconds: 1, show: 'smile frown' }), 'animation play shows "frown", which is no layer'],
    [layer('body leg*2'), 'skeleton frog, layer legs: there is no bone "leg"'],
    [layer('body arm'), 'skeleton frog, legs: the drawing has 3 parts, but 2 bones are named'],
  ];
  for (const [work, message] of cases) expect(work).toThrow(message);
});
