// The pets: a round body with ears or a tail, and a gold bell. The origin is the middle of the feet.
import { blush, ellipse, eye, figure, fill, form, gloss, ink, limb, line, part, puff, smooth, type Tone } from './core';

const bell = (x: number, y: number) => part(ellipse(x, y, 9), 'gold', { sy: -4, light: 3 });
const face = (y: number, gap: number, mouth = true) =>
  eye(-gap, y, 5.5, 7.5) +
  eye(gap, y, 5.5, 7.5) +
  blush(-gap - 12, y + 9, 6) +
  blush(gap + 12, y + 9, 6) +
  (mouth ? line(`M-6 ${y + 7}q3 5 6 0q3 5 6 0`, ink, 3) : '');
export const leafFox = (): string =>
  figure(
    [
      part(smooth('26,-26,1 56,-34 66,-66 90,-84,1 92,-46 74,-16 38,-8'), 'green', { inside: line('M40 -18Q72 -28 86 -74', '#2E9434', 4) }),
      part(smooth('-38,-60,1 -46,-98 -34,-104,1 -10,-76'), 'orange', { inside: fill(smooth('-32,-66,1 -37,-92,1 -18,-76'), '#8C3320') }),
      part(smooth('38,-60,1 46,-98 34,-104,1 10,-76'), 'orange', { inside: fill(smooth('32,-66,1 37,-92,1 18,-76'), '#8C3320') }),
      part(ellipse(-18, -6, 11, 8), 'cream'),
      part(ellipse(18, -6, 11, 8), 'cream'),
      part(ellipse(0, -44, 47, 41), 'orange', { sx: -5, inside: fill(ellipse(-24, -22, 26, 22) + ellipse(24, -22, 26, 22), '#FFF3DA') }),
      `<ellipse cx="0" cy="-33" rx="5" ry="3.6" fill="${ink}"/>`,
      face(-42, 19),
      bell(0, -8),
      gloss(-26, -70, 10, 5.5, -32),
    ],
    5,
  );

export const dropSeal = (): string =>
  figure(
    [
      part(smooth('34,-14,1 58,-22 66,-40,1 78,-24 92,-26,1 80,-4 50,0'), 'blue'),
      part(smooth('0,-110,1 12,-94 0,-82 -12,-94'), 'ice', { sy: -4 }),
      part(smooth('0,-88 36,-74 48,-40 40,-8 0,-2 -40,-8 -48,-40 -36,-74'), 'blue', {
        sx: -5,
        inside: fill(ellipse(0, -14, 30, 22), '#E2FBFF'),
      }),
      part(ellipse(-42, -16, 9, 16, 32), 'blue'),
      part(ellipse(42, -16, 9, 16, -32), 'blue'),
      face(-50, 19, false),
      form(ellipse(-7, -38, 9, 7), 'white', { line: 2.5, sy: -2 }) +
        form(ellipse(7, -38, 9, 7), 'white', { line: 2.5, sy: -2 }) +
        `<ellipse cx="0" cy="-43" rx="5" ry="3.6" fill="${ink}"/>`,
      bell(0, -8),
      gloss(-26, -72, 10, 5.5, -32),
    ],
    5,
  );

const hide: Tone = ['#6A63B5', '#4A4391', '#918BDA'];
export const cloudSheep = (): string =>
  figure(
    [
      part(smooth('34,-66,1 56,-74 76,-60 77,-40 58,-36 36,-48'), hide, { inside: fill(smooth('50,-58 63,-60 71,-49 61,-44'), '#FF9CC4') }),
      part(smooth('-34,-66,1 -56,-74 -76,-60 -77,-40 -58,-36 -36,-48'), hide, {
        inside: fill(smooth('-50,-58 -63,-60 -71,-49 -61,-44'), '#FF9CC4'),
      }),
      part(ellipse(-16, -4, 9, 9), 'navy'),
      part(ellipse(16, -4, 9, 9), 'navy'),
      part(puff('-14,-92 14,-92 38,-76 48,-50 42,-24 20,-8 -20,-8 -42,-24 -48,-50 -38,-76', 0.6), 'white', { sx: -5 }),
      part(smooth('-30,-62 0,-70 30,-62 30,-36 0,-22 -30,-36'), hide, { flat: true }),
      `<ellipse cx="-13" cy="-48" rx="7" ry="8.5" fill="#fff"/><ellipse cx="13" cy="-48" rx="7" ry="8.5" fill="#fff"/><circle cx="-11" cy="-47" r="4.6" fill="${ink}"/><circle cx="15" cy="-47" r="4.6" fill="${ink}"/>` +
        line('M-5 -34q5 5 10 0', ink, 3) +
        form(puff('-20,-70 -8,-80 8,-80 20,-70 10,-60 -10,-60', 0.6), 'white', { line: 3, sy: -4 }),
      bell(0, -10),
      gloss(-26, -80, 10, 5.5, -32),
    ],
    5,
  );

export const candySnail = (): string =>
  figure(
    [
      limb('M-34 -52Q-44 -74 -52 -78', 'green', 9),
      limb('M-20 -54Q-18 -78 -12 -84', 'green', 9),
      part(ellipse(-54, -80, 7.5), 'yellow', { sy: -3 }),
      part(ellipse(-11, -87, 7.5), 'yellow', { sy: -3 }),
      part(smooth('-52,-44 -28,-62 -4,-42 8,-22 50,-18 66,-6,1 40,0 -34,0 -54,-16'), 'green'),
      part(ellipse(24, -50, 39, 38), 'pink', {
        sx: -6,
        inside: line('M24 -50a8 8 0 0 1 14 6a18 18 0 0 1 -32 4a24 24 0 0 1 20 -38a32 32 0 0 1 32 24', '#A92E66', 6),
      }),
      eye(-40, -36, 5, 7) + eye(-18, -36, 5, 7) + blush(-48, -25, 5) + line('M-34 -25q5 5 9 0', ink, 3),
      bell(-20, -8),
      gloss(4, -74, 10, 5.5, -32),
    ],
    5,
  );
