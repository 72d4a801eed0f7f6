// Small monsters that live in one region only. The origin is the middle of the feet.
import { at, box, ellipse, figure, fill, foeEye, gloss, ink, limb, line, part, polygon, smooth, starPoints, type Tone } from './core';

const mouth = (path: string, teeth: string): string =>
  `<path d="${path}" fill="#3B1E55" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="${teeth}" fill="#fff"/>`;

/** A chestnut in its open burr. */
export const burr = (): string =>
  figure([
    part(ellipse(-18, -4, 13, 8), 'brown'),
    part(ellipse(18, -4, 13, 8), 'brown'),
    part(polygon(starPoints(0, -54, 64, 45, 15, -90), 3), ['#A6CF45', '#6C9A31', '#E2F590'], { sx: -6, sy: -9, light: 5 }),
    part(smooth('-36,-50 -20,-74 0,-64 20,-74 36,-50 24,-22 0,-14 -24,-22'), 'brown', { flat: true, sx: -4, sy: -7 }),
    foeEye(-15, -49, 10, 17, '#7B4329', { line: 3 }) + foeEye(15, -49, 10, -17, '#7B4329', { line: 3 }),
    mouth('M-10 -31Q0 -36 10 -31Q7 -21 0 -21Q-7 -21 -10 -31Z', 'M-4 -33l3 7l4 -7Z'),
    gloss(-30, -80, 8, 6, -34),
  ]);

/** A tadpole with its first leg. */
export const tadpole = (): string => {
  const skin = ['#4FA59B', '#2C6E78', '#A3E3C9'] as const;
  return figure([
    part(smooth('34,-34,1 58,-34 68,-54 62,-80 78,-106,1 94,-76 90,-38 70,-12 36,-8,1'), skin, { sx: -4 }),
    limb('M-14 -12L-18 0', skin, 13),
    part(ellipse(-22, 0, 15, 7), skin),
    part(smooth('0,-92 44,-78 58,-44 42,-12 0,-4 -42,-12 -58,-44 -44,-78'), skin, {
      sx: -7,
      sy: -9,
      light: 6,
      inside: fill(ellipse(0, -6, 36, 20), '#E4EDB0') + fill(ellipse(42, -58, 6, 8) + ellipse(-46, -34, 5, 6), skin[1]),
    }),
    part(ellipse(-22, -86, 17, 16), skin),
    part(ellipse(22, -86, 17, 16), skin),
    foeEye(-22, -86, 11, 15, skin[1]) + foeEye(22, -86, 11, -15, skin[1]),
    mouth('M-36 -52Q0 -38 36 -52Q30 -26 0 -26Q-30 -26 -36 -52Z', 'M8 -46l6 12l7 -14Z'),
    gloss(-42, -66, 9, 6, -54),
  ]);
};

/** An old jar with eyes under its lifted lid. */
export const jar = (): string => {
  const clay = ['#D9774A', '#9E4630', '#FFBE8C'] as const;
  return figure([
    limb('M-40 -58Q-68 -58 -62 -36Q-58 -24 -44 -26', clay, 11),
    limb('M40 -58Q68 -58 62 -36Q58 -24 44 -26', clay, 11),
    part(box(-33, -106, 66, 44, 12), '#3B1E55', { light: 0 }),
    foeEye(-14, -86, 12, 16, '#8A5AD0', { line: 3 }) + foeEye(14, -86, 12, -16, '#8A5AD0', { line: 3 }),
    part(smooth('-34,-66 34,-66 50,-46 46,-18 24,0 -24,0 -46,-18 -50,-46'), clay, {
      sx: -6,
      sy: -8,
      light: 5,
      inside:
        fill('M-60 -42H60V-20H-60Z', '#27BFB0') +
        line('M-56 -24l11 -14l11 14l11 -14l11 14l11 -14l11 14l11 -14l11 14l11 -14l11 14', '#FFF3DA', 4.5) +
        line('M-60 -43H60M-60 -19H60', '#7A3426', 3.5),
    }),
    part(box(-40, -73, 80, 13, 6), clay, { sy: -4 }),
    part(polygon('-43,-100 -34,-115 30,-125 45,-112 43,-102', 6), clay, { sy: -6 }),
    part(ellipse(-3, -125, 9, 8), 'teal', { sy: -3 }),
    gloss(-36, -52, 7, 5, -58),
  ]);
};

/** A penguin with an icicle on its head. */
export const slider = (): string => {
  const coat = ['#3D4C96', '#27316A', '#7C90DC'] as const;
  return figure([
    part(smooth('-10,-6 -44,-10 -52,2 -30,8 -8,4'), 'orange', { sy: -4 }),
    part(smooth('10,-6 44,-10 52,2 30,8 8,4'), 'orange', { sy: -4 }),
    part(smooth('-40,-62,1 -66,-60 -86,-36,1 -62,-34 -40,-38,1'), coat),
    part(smooth('40,-62,1 66,-60 86,-36,1 62,-34 40,-38,1'), coat),
    part(polygon('-15,-94 -17,-110 -4,-118 12,-136 16,-110 18,-94', 4), 'ice', { sx: -5, sy: -6 }),
    part(smooth('0,-102 34,-88 48,-54 42,-14 0,-4 -42,-14 -48,-54 -34,-88'), coat, {
      sx: -6,
      sy: -9,
      light: 6,
      inside: fill(smooth('0,-66 16,-84 36,-70 38,-36 26,-4 0,4 -26,-4 -38,-36 -36,-70 -16,-84'), '#F7FAFF'),
    }),
    foeEye(-17, -66, 10, 17, coat[1]) + foeEye(17, -66, 10, -17, coat[1]),
    part(polygon('-15,-54 0,-60 15,-54 0,-36', 5), 'orange', { sy: -5 }),
    gloss(-34, -80, 8, 6, -48),
  ]);
};

/** A melting candle. */
export const candle = (): string => {
  const wax = ['#FFF0CF', '#E2B98A', '#FFFFFF'] as const;
  return figure([
    part(smooth('-50,-4 -32,-14 0,-16 32,-14 50,-4 36,6 0,8 -36,6'), wax, { sy: -5 }),
    limb('M0 -78V-88', 'bark', 7),
    part(smooth('2,-134,1 10,-114 22,-102 17,-84 0,-79 -17,-84 -22,-100 -10,-112'), 'orange', {
      sx: -4,
      sy: -6,
      inside: fill(smooth('1,-112,1 9,-97 7,-86 0,-83 -7,-86 -9,-96'), '#FFF09A'),
    }),
    part(smooth('-29,-72 0,-80 29,-72 31,-38 34,-6 0,0 -34,-6 -31,-38'), wax, { sx: -6, sy: -7, light: 5 }),
    part(smooth('-34,-64 -26,-78 0,-84 26,-78 34,-64 35,-42 26,-38 21,-56 10,-62 4,-50 -5,-51 -10,-62 -19,-56 -22,-26 -33,-28'), 'red', {
      sx: -4,
      sy: -6,
    }),
    foeEye(-10, -38, 10, 15, wax[1]) + foeEye(15, -38, 10, -15, wax[1]),
    mouth('M-7 -20Q2 -26 13 -20Q10 -9 2 -9Q-4 -9 -7 -20Z', 'M-1 -23l4 8l4 -8Z'),
    gloss(-19, -71, 8, 5, -14),
  ]);
};

const plaster = fill(box(-17, -7, 34, 14, 6), '#FFF3DA', `stroke="${ink}" stroke-width="3.5"`) + fill(box(-5, -5, 10, 10), '#EBC08A');

/** Turns a small monster into a zombie, with stretched arms and a plaster. `shoulder`: their height. */
export const zombie = (body: string, skin: Tone, shoulder: number): string =>
  figure([
    limb(`M-30 ${-shoulder}Q-56 ${-shoulder - 14} -70 ${-shoulder - 4}l1 13`, skin, 12),
    limb(`M30 ${-shoulder}Q56 ${-shoulder - 14} 70 ${-shoulder - 4}l-1 13`, skin, 12),
    body,
    at(20, -shoulder - 30, 1, plaster, -28),
  ]);
