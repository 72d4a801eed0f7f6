import type { SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { at, type Colour, ellipse, figure, foeEye, gloss, part, polygon, short, smooth } from '../pictures/drawing/core';
import { dragonHead, dragonLink } from '../pictures/drawing/dragon';

/** Head of the dragon, facing right, slightly larger than the parts of the body. */
const head = (colour: Colour, lid: string) => (): string =>
  figure(
    [
      part(smooth('-8,14 34,16 66,20,1 58,36 24,42 -10,36'), 'cream', { sy: -4 }),
      part(polygon('-34,-20 -70,-58 -16,-44', 5), 'yellow', { sy: -4 }),
      part(polygon('-10,-34 -26,-76 14,-42', 5), 'yellow', { sy: -4 }),
      part(smooth('-48,-4 -36,-38 0,-48 34,-34 52,-14 76,-8 80,12 60,22 20,22 -20,34 -44,22'), colour, { sx: -6, sy: -8, light: 6 }),
      `<ellipse cx="68" cy="0" rx="4" ry="5.5" fill="#1B2250"/>`,
      foeEye(16, -14, 13, 16, lid, { line: 4 }),
      part(ellipse(-34, 8, 9, 7), 'orange'),
      gloss(-24, -30, 14, 7, -30),
    ],
    5,
  );

const dragon = (colour: Colour, lid: string): SkeletonSource => ({
  size: 1,
  bones: { neck: [-40, 10], jaw: [-4, 22, 'neck'], skull: [-40, 10, 'neck'] },
  layers: { head: { draw: head(colour, lid), bones: 'jaw skull*7' } },
  animations: {
    idle: { seconds: 1.6, move: { neck: { angle: [-3, 3] }, jaw: { angle: [0, 5] } } },
    // Rage.
    idle2: { seconds: 0.4, move: { neck: { angle: [-7, 7], scale: [1.06, 1.12] }, jaw: { angle: [10, 26] } } },
  },
});

// ---------- In its lair: it lies coiled behind the clouds ----------

const breath = 2.4;
/** Seconds by which each link follows the one in front of it. */
const delay = 0.08;

/** Positions of the links from the tail to the head, whose chin is at 0, 0. */
const links = Array.from({ length: 17 }, (_, i) => {
  const way = i / 16;
  const angle = 5.1 * way - 0.5;
  const x = 2 + Math.cos(angle) * (187 - 37 * way);
  const y = -164 + Math.sin(angle) * (141 - 44 * way) + 19 * way;
  return { name: `link${i}`, x, y, scale: 0.66 + 0.54 * way };
});

/** Key frames of a link that rises and sinks by `height`, `late` seconds after the head. */
const hover = (height: number, late: number): number[] =>
  Array.from({ length: 12 }, (_, i) => short(height * Math.sin(2 * Math.PI * (i / 12 - late / breath))));

const coil = (colour: 'teal' | 'red'): SkeletonSource => ({
  size: 1.6,
  bones: {
    ...Object.fromEntries(links.map(({ name, x, y }) => [name, [x, y]])),
    head: [0, -60],
    'ear.l': [-84, -140, 'head'],
    'ear.r': [84, -140, 'head'],
    'whisker.l': [-66, -40, 'head'],
    'whisker.r': [66, -40, 'head'],
  },
  layers: {
    body: {
      draw: () =>
        figure(
          links.map(({ x, y, scale }, i) => {
            const next = links[i + 1] ?? { x: 0, y: -60 };
            const slant = (Math.atan2(next.y - y, next.x - x) * 180) / Math.PI;
            return at(short(x), short(y), scale, dragonLink(colour), short(slant * 0.35));
          }),
          0,
        ),
      bones: links.map(({ name }) => name).join(' '),
      lasting: true,
    },
    head: {
      draw: () => dragonHead(colour),
      bones: 'head*5 ear.l ear.r head*2 whisker.l whisker.r head*5',
      lasting: true,
    },
  },
  animations: {
    idle: {
      seconds: breath,
      move: {
        ...Object.fromEntries(links.map(({ name }, i) => [name, { y: hover(7, (links.length - i) * delay) }])),
        head: { y: hover(6, 0), angle: [-1, 1] },
        'ear.l': { angle: [-5, 6, -5, 2] },
        'ear.r': { angle: [5, -6, 5, -2] },
        'whisker.l': { angle: [-6, 8] },
        'whisker.r': { angle: [6, -8] },
      },
    },
  },
});

/** Heads of the dragon for its fight, and whole dragons for its lair. The parts of the body are pictures of the same names. */
export const dragons: Record<string, SkeletonSource> = {
  'dragon/coil_1': coil('teal'),
  'dragon/coil_2': coil('red'),
  'dragon/12001': dragon('teal', '#2A8C8C'),
  'dragon/12002': dragon('red', '#B3324A'),
};
