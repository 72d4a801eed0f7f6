import type { SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { type Colour, ellipse, figure, foeEye, gloss, part, polygon, smooth } from '../pictures/drawing/core';

/** Looks to the right, and is a little larger than the parts of its body. */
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
    // In a rage.
    idle2: { seconds: 0.4, move: { neck: { angle: [-7, 7], scale: [1.06, 1.12] }, jaw: { angle: [10, 26] } } },
  },
});

/** Heads of dragons; their bodies are pictures of the same names. */
export const dragons: Record<string, SkeletonSource> = {
  'dragon/12001': dragon('teal', '#2A8C8C'),
  'dragon/12002': dragon('red', '#B3324A'),
};
