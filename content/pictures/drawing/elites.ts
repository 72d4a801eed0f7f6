// Elites of the later regions. The origin is the middle of the feet.
import { type Colour, capsule, ellipse, figure, fill, foeEye, gloss, ink, limb, line, part, polygon, puff, smooth } from './core';
import { crown, toadKing } from './monsters';

/** An old man with icicles in his beard. */
export const iceBeard = (): string => {
  const coat = ['#DCEBFA', '#9DBBE2', '#FFFFFF'] as const;
  const icicle = (x: number, y: number, width: number, height: number) =>
    part(
      polygon(
        [
          [x - width, y],
          [x + width, y],
          [x, y + height, 1],
        ],
        5,
      ),
      'ice',
      { sx: -4, sy: -5 },
    );
  return figure(
    [
      part(ellipse(-40, -8, 28, 14), 'navy'),
      part(ellipse(40, -8, 28, 14), 'navy'),
      part(puff('-82,-36 -112,-44 -116,-78 -92,-100 -66,-76', 0.62), coat, { sx: -6 }),
      part(puff('66,-76 92,-100 116,-78 112,-44 82,-36', 0.62), coat, { sx: -6 }),
      part(puff('-44,-144 0,-156 44,-144 76,-112 86,-66 70,-24 34,-8 -34,-8 -70,-24 -86,-66 -76,-112', 0.6), coat, {
        sx: -10,
        sy: -11,
        light: 7,
      }),
      part(smooth('-50,-126 0,-136 50,-126 58,-88 30,-66 -30,-66 -58,-88'), ['#6D8BD6', '#4C67B0', '#A9C0F5'], { sx: -6, sy: -7 }),
      foeEye(-24, -100, 14, 18, '#4C67B0', { line: 4 }) + foeEye(24, -100, 14, -18, '#4C67B0', { line: 4 }),
      icicle(-48, -72, 13, 44),
      icicle(48, -72, 13, 44),
      icicle(-25, -68, 14, 58),
      icicle(25, -68, 14, 58),
      icicle(0, -66, 15, 66),
      part(puff('-62,-78 -34,-88 0,-80 34,-88 62,-78 50,-60 20,-60 0,-66 -20,-60 -50,-60', 0.62), 'white', { sy: -5 }),
      part(ellipse(0, -84, 13, 11), 'pink', { sy: -4 }),
      crown(0, -146, 26, 30),
      gloss(-58, -118, 14, 8, -48),
    ],
    6,
  );
};

/** A lizard whose tail burns. */
export const flameLizard = (): string =>
  figure(
    [
      limb('M34 -24Q106 -14 104 -64Q102 -92 84 -96', 'red', 26),
      part(smooth('62,-92 58,-118 76,-134 74,-166,1 104,-140 114,-112 104,-90 84,-82'), 'orange', { sx: -5, sy: -8, light: 6 }),
      fill(smooth('72,-96 72,-112 84,-122 86,-140,1 100,-118 98,-100 86,-92'), '#FFF09A'),
      part(ellipse(-42, -9, 27, 14), 'red'),
      part(ellipse(42, -9, 27, 14), 'red'),
      part(polygon('-64,-120 -92,-142 -78,-104 -98,-96 -74,-76 -50,-90', 4), 'yellow', { sy: -5 }),
      part(polygon('64,-120 88,-146 78,-104 50,-90', 4), 'yellow', { sy: -5 }),
      part(smooth('0,-144 44,-132 66,-100 60,-66 72,-34 44,-8 -44,-8 -72,-34 -60,-66 -66,-100 -44,-132'), 'red', {
        sx: -8,
        sy: -10,
        light: 7,
        inside: fill(ellipse(0, -18, 40, 34), '#FFDf9A') + line('M-26 -26h52M-30 -12h60', '#E0A35A', 4),
      }),
      foeEye(-32, -104, 15, 20, '#B4273B', { line: 4 }) + foeEye(32, -104, 15, -20, '#B4273B', { line: 4 }),
      `<path d="M-48 -72Q0 -54 48 -72Q42 -40 0 -40Q-42 -40 -48 -72Z" fill="#5B1236" stroke="${ink}" stroke-width="4.500" stroke-linejoin="round"/><path d="M-38 -68l8 13l9 -9M38 -68l-8 13l-9 -9M-8 -41l8 -11l8 11" fill="#fff"/>`,
      crown(0, -138, 26, 30),
      gloss(-46, -118, 13, 8, -48),
    ],
    6,
  );

/** A spider that weaves mist. */
export const mistSpider = (): string => {
  const leg = (s: number, lift: number, reach: number) => limb(`M${s * 44} -54Q${s * (reach - 14)} ${-lift} ${s * reach} 0`, 'navy', 13);
  return figure(
    [
      leg(-1, 142, 112),
      leg(-1, 112, 84),
      leg(1, 142, 112),
      leg(1, 112, 84),
      part(puff('-56,-128 -26,-156 20,-156 58,-128 70,-92 48,-62 -48,-62 -70,-92', 0.6), ['#EDE8FF', '#BDB2EA', '#FFFFFF'], {
        sx: -8,
        sy: -10,
        light: 6,
      }),
      part(smooth('0,-108 46,-96 64,-60 48,-20 0,-8 -48,-20 -64,-60 -46,-96'), 'purple', { sx: -7, sy: -9, light: 6 }),
      foeEye(-24, -66, 15, 18, '#6834BF', { line: 4 }) + foeEye(24, -66, 15, -18, '#6834BF', { line: 4 }),
      fill(
        ellipse(-40, -88, 6) + ellipse(40, -88, 6) + ellipse(-14, -94, 5) + ellipse(14, -94, 5),
        '#FFE24A',
        `stroke="${ink}" stroke-width="3.500"`,
      ),
      `<path d="M-20 -38Q0 -30 20 -38L12 -14L4 -28H-4L-12 -14Z" fill="#fff" stroke="${ink}" stroke-width="4" stroke-linejoin="round"/>`,
      part(puff('-92,-14 -70,-28 -46,-14 -54,4 -84,4', 0.62), ['#EDE8FF', '#BDB2EA', '#FFFFFF'], { sy: -4 }),
      part(puff('46,-14 70,-28 92,-14 84,4 54,4', 0.62), ['#EDE8FF', '#BDB2EA', '#FFFFFF'], { sy: -4 }),
      crown(0, -146, 26, 30),
    ],
    6,
  );
};

/** An old tree spirit. The colours are those of its leaves and eyebrows. */
export const woodWarden = (leaves: Colour = 'green', brows: Colour = 'moss'): string =>
  figure(
    [
      part(smooth('-52,-12,1 -84,-2 -70,10,1 -20,2'), 'bark'),
      part(smooth('52,-12,1 84,-2 70,10,1 20,2'), 'bark'),
      limb('M-54 -70Q-96 -74 -100 -112', 'bark', 20),
      limb('M54 -70Q96 -74 100 -112', 'bark', 20),
      part(puff('-118,-112 -112,-138 -88,-138 -80,-114 -98,-102', 0.62), leaves, { sy: -5 }),
      part(puff('80,-114 88,-138 112,-138 118,-112 98,-102', 0.62), leaves, { sy: -5 }),
      part(smooth('-48,-148 48,-148 58,-90 64,-40 52,0 -52,0 -64,-40 -58,-90'), 'bark', {
        sx: -9,
        sy: -8,
        light: 6,
        inside: line('M-46 -20v-28M46 -24v-34M-50 -124v18M-6 -8v-14M20 -4v-10', '#563A3F', 5),
      }),
      part(puff('-66,-142 -48,-172 0,-184 48,-172 66,-142 40,-126 0,-134 -40,-126', 0.62), leaves, { sx: -8, sy: -9, light: 6 }),
      foeEye(-24, -92, 15, 14, '#563A3F', { line: 4, open: 0.55 }) + foeEye(24, -92, 15, -14, '#563A3F', { line: 4, open: 0.55 }),
      part(capsule(-42, -114, -12, -108, 7), brows, { line: 3, sy: -3 }),
      part(capsule(42, -114, 12, -108, 7), brows, { line: 3, sy: -3 }),
      `<path d="M-26 -58Q0 -68 26 -58Q24 -34 0 -32Q-24 -34 -26 -58Z" fill="#2E1830" stroke="${ink}" stroke-width="4.500" stroke-linejoin="round"/><path d="M-16 -61l6 10l6 -11M6 -33l5 -9l6 6" fill="#fff"/>`,
      crown(0, -170, 26, 30),
      gloss(-44, -160, 13, 8, -30),
    ],
    6,
  );

export const snowyWarden = (): string => woodWarden(['#EDF5FF', '#A9C3EA', '#FFFFFF'], 'white');

export const lavaToad = (): string => toadKing(['#5B4668', '#3B2C4C', '#9A83AC'], '#FF9A45', 'orange', '#FFF09A');
