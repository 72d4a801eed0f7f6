// The monsters: one body, one feature, yellow eyes. The origin is the middle of the feet.
import {
  box,
  type Colour,
  ellipse,
  figure,
  fill,
  foeEye,
  gloss,
  ink,
  limb,
  line,
  type Point,
  part,
  polygon,
  puff,
  smooth,
  tone,
} from './core';

export const fog = (colour: Colour = 'lilac'): string =>
  figure([
    part(smooth('-34,-20,1 -52,-2 -70,-6,1 -60,10 -26,8 0,0'), colour),
    part(puff('-40,-72 -14,-92 20,-88 42,-68 50,-38 34,-10 4,-2 -30,-6 -50,-32', 0.6), colour, { sx: -6, sy: -9, light: 5 }),
    foeEye(-18, -50, 12, 16, tone(colour)[1]) + foeEye(18, -50, 12, -16, tone(colour)[1]),
    `<path d="M-14 -28Q0 -36 14 -28Q10 -14 0 -14Q-10 -14 -14 -28Z" fill="#3B1E55" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-7 -31l4 8l5 -9Z" fill="#fff"/>`,
    gloss(-26, -76, 10, 6, -28),
  ]);

export const mushroom = (): string =>
  figure([
    part(ellipse(-16, -5, 12, 8), 'cream'),
    part(ellipse(16, -5, 12, 8), 'cream'),
    part(smooth('-26,-52 26,-52 32,-22 20,-6 -20,-6 -32,-22'), 'cream', { sx: -4 }),
    part('M-62 -46C-66 -92 -30 -112 0 -112C30 -112 66 -92 62 -46C58 -34 -58 -34 -62 -46Z', 'purple', {
      sx: -6,
      sy: -9,
      light: 6,
      inside: fill(ellipse(-34, -66, 12, 10) + ellipse(4, -88, 14, 9) + ellipse(38, -62, 11, 10) + ellipse(-4, -50, 9, 6), '#FFE3F4'),
    }),
    foeEye(-12, -30, 9, 18, '#EBD3A4', { line: 3 }) + foeEye(12, -30, 9, -18, '#EBD3A4', { line: 3 }),
    line('M-9 -13l5 -4l4 4l4 -4l5 4', ink, 3.5),
    gloss(-34, -88, 11, 6, -32),
  ]);

export const stump = (): string =>
  figure([
    limb('M14 -84Q16 -104 34 -110', 'brown', 10),
    part(smooth('34,-112,1 44,-128 62,-128,1 54,-110'), 'green', { sy: -4 }),
    part(smooth('-34,-80 34,-80 34,-34 52,-4,1 24,-8 12,0,1 -4,-8 -20,0,1 -28,-8 -54,-4,1 -36,-34'), 'bark', {
      sx: -7,
      inside: line('M-24 -20v-14M24 -16v-16M28 -58v8', '#563A3F', 5),
    }),
    part(ellipse(0, -80, 37, 15), ['#F2C68C', '#D69A5E', '#FFE6BE'], { sy: -4 }),
    line('M-20 -80a20 7 0 0 1 40 0a14 5 0 0 1 -28 0', '#A8683C', 3.5),
    foeEye(-15, -46, 11, 14, '#563A3F') + foeEye(15, -46, 11, -14, '#563A3F'),
    `<path d="M-16 -26H16L12 -16H-12Z" fill="#2E1830" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-9 -26l4 6l4 -6M3 -26l4 6l4 -6" fill="#fff"/>`,
  ]);

export const beetle = (): string =>
  figure([
    limb('M-36 -14L-56 -2', 'navy', 10),
    limb('M36 -14L56 -2', 'navy', 10),
    limb('M-20 -8L-26 2', 'navy', 10),
    limb('M20 -8L26 2', 'navy', 10),
    part(smooth('0,-88 38,-74 54,-40 42,-12 0,-6 -42,-12 -54,-40 -38,-74'), 'teal', {
      sx: -6,
      sy: -9,
      light: 6,
      inside: line('M0 -92V-20', '#0D5F68', 5) + fill(ellipse(-28, -50, 9, 11) + ellipse(28, -50, 9, 11), '#0D5F68'),
    }),
    part(smooth('0,-106,1 12,-66 10,-36 -10,-36 -12,-66'), 'yellow', { sx: -3 }),
    part(smooth('-26,-36 26,-36 30,-16 14,-2 -14,-2 -30,-16'), 'navy'),
    foeEye(-13, -20, 9, 18, '#222B5E', { line: 3 }) + foeEye(13, -20, 9, -18, '#222B5E', { line: 3 }),
    gloss(-28, -70, 10, 6, -32),
  ]);

export const bud = (): string =>
  figure([
    part(smooth('-20,-10,1 -46,-34 -70,-30,1 -60,-8 -30,0'), 'green'),
    part(smooth('20,-10,1 46,-34 70,-30,1 60,-8 30,0'), 'green'),
    part(smooth('0,-108,1 20,-84 46,-58 40,-18 0,-4 -40,-18 -46,-58 -20,-84'), 'pink', {
      sx: -6,
      sy: -8,
      light: 5,
      inside: fill(smooth('0,-112,1 12,-80 0,-60,1 -12,-80'), '#D4457F'),
    }),
    foeEye(-16, -54, 10, 18, '#D4457F') + foeEye(16, -54, 10, -18, '#D4457F'),
    `<path d="M-26 -36Q0 -28 26 -36Q22 -12 0 -12Q-22 -12 -26 -36Z" fill="#5B1236" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-18 -33l5 9l5 -8M8 -32l5 8l5 -9M-5 -13l5 -8l5 8" fill="#fff"/>`,
    gloss(-30, -64, 9, 6, -52),
  ]);

export const crab = (): string =>
  figure([
    limb('M-34 -30L-54 -44', 'orange', 12),
    limb('M34 -30L54 -44', 'orange', 12),
    part('M-58 -42C-84 -48 -88 -84 -62 -92L-60 -72L-46 -86C-34 -66 -42 -46 -58 -42Z', 'orange'),
    part('M58 -42C84 -48 88 -84 62 -92L60 -72L46 -86C34 -66 42 -46 58 -42Z', 'orange'),
    limb('M-26 -12L-36 0', 'orange', 10),
    limb('M26 -12L36 0', 'orange', 10),
    limb('M-8 -8L-12 2', 'orange', 10),
    limb('M8 -8L12 2', 'orange', 10),
    part(polygon('-18,-92 16,-96 42,-72 50,-34 34,-8 -34,-8 -52,-36 -42,-74', 12), 'stone', {
      sx: -6,
      sy: -9,
      light: 5,
      inside: fill(polygon('-18,-92 16,-96 4,-66 -26,-62', 4), '#C3CEE2', 'opacity=".6"') + line('M30 -70l-8 12l8 10', '#616D90', 4),
    }),
    foeEye(-15, -40, 10, 16, '#616D90') + foeEye(15, -40, 10, -16, '#616D90'),
    line('M-10 -20h20', ink, 4),
  ]);

export const kite = (): string =>
  figure([
    limb('M0 -24Q16 -10 2 0T8 18', 'red', 8),
    part(polygon('0,-2 14,-10 14,8', 2), 'yellow', { sy: -2 }),
    part(smooth('-30,-66,1 -58,-98 -88,-92,1 -76,-72 -84,-56,1 -62,-54 -56,-40,1 -24,-44'), 'navy'),
    part(smooth('30,-66,1 58,-98 88,-92,1 76,-72 84,-56,1 62,-54 56,-40,1 24,-44'), 'navy'),
    part(polygon('0,-112 44,-64 0,-16 -44,-64', 14), 'red', {
      sx: -5,
      sy: -8,
      light: 6,
      inside: fill('M0 -112V-16H60V-112Z', '#B4273B', 'opacity=".35"'),
    }),
    foeEye(0, -66, 19, -1, '#B4273B', { look: 0, open: 0.45 }),
    line('M-10 -36q10 -7 20 0', ink, 4),
  ]);

export const jelly = (): string =>
  figure([
    limb('M-26 -36Q-34 -20 -24 -10T-30 8', 'ice', 10),
    limb('M26 -36Q34 -20 24 -10T30 8', 'ice', 10),
    limb('M-8 -34Q-14 -16 -6 -6T-8 10', 'ice', 10),
    limb('M10 -34Q4 -16 12 -6T10 10', 'ice', 10),
    part(
      'M-50 -44C-52 -88 -28 -106 0 -106C28 -106 52 -88 50 -44C44 -28 32 -28 25 -40C18 -28 7 -28 0 -40C-7 -28 -18 -28 -25 -40C-32 -28 -44 -28 -50 -44Z',
      'ice',
      { sx: -6, sy: -9, light: 6, inside: fill(ellipse(0, -86, 18, 13), '#FFF6A8', 'opacity=".9"') },
    ),
    foeEye(-17, -60, 10, 16, '#3AA5E8') + foeEye(17, -60, 10, -16, '#3AA5E8'),
    gloss(-30, -84, 9, 6, -42),
  ]);

// ---------- Elites and bosses wear a crown ----------

const crown = (x: number, y: number, width: number, height: number) => {
  const side = (s: number): Point[] => [
    [x + s * width * 0.5, y - height * 0.45, 3],
    [x + s * width, y - height, 3],
    [x + s * width * 0.8, y, 5],
  ];
  return part(polygon([[x, y - height * 1.25, 3], ...side(1), ...side(-1).reverse()], 4), 'gold', { sy: -6 });
};

export const toadKing = (): string =>
  figure(
    [
      part(ellipse(-66, -10, 30, 14), 'moss'),
      part(ellipse(66, -10, 30, 14), 'moss'),
      part(smooth('52,-110 64,-138 96,-134 98,-110 80,-96'), 'purple', {
        inside: fill(ellipse(72, -122, 6) + ellipse(88, -114, 5), '#FFE3F4'),
      }),
      part(smooth('-56,-112 -70,-132 -98,-124 -96,-102 -80,-92'), 'purple', { inside: fill(ellipse(-78, -116, 6), '#FFE3F4') }),
      part(smooth('0,-134 56,-122 92,-82 96,-34 66,-4 0,0 -66,-4 -96,-34 -92,-82 -56,-122'), 'moss', {
        sx: -8,
        sy: -11,
        light: 7,
        inside:
          fill(ellipse(0, -2, 62, 34), '#D8E8A0') +
          fill(ellipse(70, -84, 9, 11) + ellipse(82, -58, 6, 7) + ellipse(-74, -78, 8, 10), '#2F6B58'),
      }),
      part(ellipse(-38, -128, 26, 25), 'moss'),
      part(ellipse(38, -128, 26, 25), 'moss'),
      foeEye(-38, -128, 18, 14, '#2F6B58', { line: 4 }) + foeEye(38, -128, 18, -14, '#2F6B58', { line: 4 }),
      `<path d="M-70 -74Q0 -54 70 -74Q62 -28 0 -28Q-62 -28 -70 -74Z" fill="#4C1838" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><path d="M-34 -30Q0 -60 34 -30Q20 -28 0 -28Q-20 -28 -34 -30Z" fill="#F4708C"/><path d="M-56 -69l8 17l9 -13M39 -65l9 13l8 -17" fill="#fff" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`,
      part(ellipse(-46, -10, 20, 12), 'moss'),
      part(ellipse(46, -10, 20, 12), 'moss'),
      crown(0, -132, 24, 30),
      gloss(-76, -96, 16, 8, -52),
    ],
    6,
  );

export const thornBoar = (): string =>
  figure(
    [
      part(box(-62, -34, 30, 36, 10), ['#4B4A86', '#34336A', '#7574B8']),
      part(box(32, -34, 30, 36, 10), ['#4B4A86', '#34336A', '#7574B8']),
      part(
        polygon(
          '-96,-60 -118,-88 -86,-96 -100,-128 -64,-124 -62,-158 -30,-138 0,-170 30,-138 62,-158 64,-124 100,-128 86,-96 118,-88 96,-60 0,-30',
          4,
        ),
        'red',
        { sx: -7, sy: -9 },
      ),
      part(smooth('0,-132 54,-118 84,-74 74,-30 0,-14 -74,-30 -84,-74 -54,-118'), ['#6A69B4', '#4B4A86', '#A5A4E4'], {
        sx: -8,
        sy: -10,
        light: 7,
      }),
      part(smooth('-60,-112,1 -84,-138 -94,-116 -78,-94,1'), ['#6A69B4', '#4B4A86', '#A5A4E4']),
      part(smooth('60,-112,1 84,-138 94,-116 78,-94,1'), ['#6A69B4', '#4B4A86', '#A5A4E4']),
      foeEye(-32, -86, 15, 22, '#4B4A86', { line: 4 }) + foeEye(32, -86, 15, -22, '#4B4A86', { line: 4 }),
      part(smooth('-36,-34,1 -62,-44 -66,-74,1 -82,-42 -56,-18 -34,-20'), 'cream'),
      part(smooth('36,-34,1 62,-44 66,-74,1 82,-42 56,-18 34,-20'), 'cream'),
      part(smooth('-34,-62 0,-68 34,-62 40,-38 26,-20 -26,-20 -40,-38'), 'pink', { sx: -4 }),
      `<ellipse cx="-13" cy="-42" rx="6" ry="9" fill="${ink}"/><ellipse cx="13" cy="-42" rx="6" ry="9" fill="${ink}"/>`,
      crown(0, -126, 26, 30),
      gloss(-62, -96, 14, 8, -52),
    ],
    6,
  );

const fur = ['#3F8F86', '#25605F', '#83D6BC'] as const;
const wood = ['#FFE9C4', '#DDB27E', '#FFFFFF'] as const;

/** The old spirit of the forest: antlers, a wooden mask, three times as big as the others. */
export function forestSpirit(): string {
  const antler = (s: number) => [
    limb(`M${s * 46} -250Q${s * 74} -300 ${s * 132} -312Q${s * 168} -322 ${s * 176} -364`, 'bark', 30),
    limb(`M${s * 122} -312Q${s * 118} -344 ${s * 134} -372`, 'bark', 20),
    limb(`M${s * 78} -290Q${s * 62} -322 ${s * 74} -346`, 'bark', 18),
    limb(`M${s * 150} -318Q${s * 186} -312 ${s * 200} -326`, 'bark', 16),
  ];
  const leaves = (x: number, y: number, s: number) => {
    const outline = [
      [-26, 0],
      [-12, -22],
      [14, -20],
      [28, 2],
      [8, 16],
      [-14, 14],
    ] as const;
    return part(
      puff(
        outline.map(([dx, dy]): Point => [x + dx * s, y + dy * s]),
        0.62,
      ),
      'green',
      { sy: -6 },
    );
  };
  const tufts = ['-126 -120', '-106 -62', '96 -128', '78 -58', '-48 -24', '26 -22', '108 -86', '-142 -84']
    .map((p) => `M${p}q7 12 14 0q7 12 14 0`)
    .join('');
  return figure(
    [
      ...antler(-1),
      ...antler(1),
      leaves(-178, -368, 1.1),
      leaves(-70, -350, 0.9),
      leaves(178, -366, 1.1),
      leaves(74, -352, 0.9),
      leaves(206, -326, 0.7),
      leaves(-206, -326, 0.7),
      part(
        puff(
          '-70,-262 -24,-286 30,-284 76,-260 118,-214 150,-150 156,-84 128,-28 70,-2 0,4 -70,-2 -128,-28 -156,-84 -150,-150 -118,-214',
          0.6,
        ),
        fur,
        {
          sx: -26,
          sy: -20,
          light: 8,
          inside: line(tufts, fur[1], 6),
        },
      ),
      part(puff('-196,-98 -160,-118 -122,-96 -112,-50 -134,-12 -184,-10 -208,-50', 0.6), fur, { sx: -14, sy: -14, light: 6 }),
      part(puff('208,-50 184,-10 134,-12 112,-50 122,-96 160,-118 196,-98', 0.6), fur, { sx: -14, sy: -14, light: 6 }),
      part(ellipse(-186, -14, 16, 15), wood),
      part(ellipse(-156, -8, 16, 15), wood),
      part(ellipse(-126, -14, 15, 14), wood),
      part(ellipse(186, -14, 16, 15), wood),
      part(ellipse(156, -8, 16, 15), wood),
      part(ellipse(126, -14, 15, 14), wood),
      part(smooth('-82,-236 -40,-252 0,-244 40,-252 82,-236 94,-180 70,-122 40,-74 0,-58 -40,-74 -70,-122 -94,-180'), wood, {
        sx: -14,
        sy: -14,
        light: 7,
        line: 5,
        inside: line('M0 -244v44M-26 -250v22M26 -250v22M-88 -160l22 8M88 -160l-22 8', '#C58F58', 5),
      }),
      `<path d="M-72 -196L-18 -168Q-20 -136 -44 -138Q-72 -146 -72 -196Z" fill="#2A1440" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><path d="M72 -196L18 -168Q20 -136 44 -138Q72 -146 72 -196Z" fill="#2A1440" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><ellipse cx="-44" cy="-160" rx="13" ry="13" fill="#FFE24A"/><ellipse cx="44" cy="-160" rx="13" ry="13" fill="#FFE24A"/><circle cx="-42" cy="-158" r="5.5" fill="${ink}"/><circle cx="42" cy="-158" r="5.5" fill="${ink}"/>`,
      `<path d="M-40 -112Q0 -124 40 -112Q34 -80 0 -76Q-34 -80 -40 -112Z" fill="#2A1440" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><path d="M-28 -114l7 14l8 -16M28 -114l-7 14l-8 -16M-10 -77l10 -14l10 14" fill="#fff"/>`,
      part(smooth('-14,-210 0,-222 14,-210 0,-186'), 'red', { flat: true, sy: -5 }),
      crown(0, -246, 46, 48),
      gloss(-64, -226, 18, 9, -12),
    ],
    7.5,
  );
}
