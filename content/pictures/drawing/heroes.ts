// The heroes: a small body under a very large hat. The origin is the middle of the feet.
import {
  at,
  blush,
  box,
  type Colour,
  capsule,
  ellipse,
  eye,
  figure,
  fill,
  form,
  gloss,
  ink,
  limb,
  line,
  part,
  polygon,
  smooth,
} from './core';

const boots = (colour: Colour = 'brown') => [part(ellipse(-17, -9, 16, 11), colour), part(ellipse(17, -9, 16, 11), colour)];
const face = (y: number) =>
  eye(-19, y, 7, 10) +
  eye(19, y, 7, 10) +
  blush(-34, y + 13) +
  blush(34, y + 13) +
  `<path d="M-7 ${y + 11}Q0 ${y + 20} 7 ${y + 11}Z" fill="#8E2B3A" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`;

const cup = ['#F08D2E', '#B8531C', '#FFCB7A'] as const;
const rim = ['#FFE3B0', '#E3AE6C', '#FFF9E6'] as const;
/** Rows of small arcs, the texture of the acorn hat. */
function scales(bottom: number): string {
  let path = '';
  for (let row = 0; row < 4; row++) {
    for (let i = -4; i <= 4; i++) path += `M${i * 22 + (row % 2) * 11 - 11} ${bottom - row * 17}q11 12 22 0`;
  }
  return line(path, '#9E4416', 3.5, 'opacity=".55"');
}
const acornCap = () => [
  limb('M2 -196q-2 -16 10 -24', 'brown', 13),
  part(smooth('8,-222,1 24,-240 50,-240 62,-230,1 48,-214 26,-210'), 'green', { sy: -5 }),
  part('M-70 -128C-74 -180 -34 -204 0 -204C34 -204 74 -180 70 -128C40 -112 -40 -112 -70 -128Z', cup, {
    sx: -14,
    sy: -9,
    light: 6,
    inside: scales(-132),
  }),
  part(smooth('-74,-138 -40,-126 0,-122 40,-126 74,-138 84,-124 74,-110 40,-99 0,-96 -40,-99 -74,-110 -84,-124'), rim, { sy: -8 }),
];
export const acornHero = ({ wave = false } = {}): string =>
  figure(
    [
      part(smooth('16,-70,1 46,-82 78,-70 104,-82,1 102,-54 76,-42 48,-50 18,-48'), 'red'),
      part(smooth('14,-62,1 40,-56 62,-38 84,-38,1 72,-16 48,-20 28,-38'), 'red'),
      ...boots(),
      part(smooth('-20,-64 20,-64 32,-26 24,-13 0,-10 -24,-13 -32,-26'), 'blue'),
      part(capsule(-26, -52, -42, -34, 10), 'blue'),
      part(ellipse(-44, -30, 11), 'cream'),
      ...(wave
        ? [part(capsule(28, -54, 50, -70, 10), 'blue'), part(ellipse(54, -76, 12), 'cream')]
        : [part(capsule(26, -52, 42, -34, 10), 'blue'), part(ellipse(44, -30, 11), 'cream')]),
      `<path d="M-29 -30Q0 -20 29 -30" stroke="${ink}" stroke-width="12" fill="none"/><path d="M-29 -30Q0 -20 29 -30" stroke="#FFE3B0" stroke-width="6" fill="none"/>` +
        form(box(-9, -34, 18, 16, 5), 'gold', { sy: -4, light: 3, line: 3 }),
      part(ellipse(0, -98, 56, 46), 'skin', { sx: -5, sy: -6 }),
      part(
        smooth('-56,-118 -57,-98,1 -46,-92 -40,-104,1 -26,-94,1 -14,-104 2,-96,1 16,-106 34,-98,1 40,-106 50,-92,1 57,-100 56,-118'),
        'brown',
        { flat: true, sy: -3 },
      ),
      part(capsule(-22, -52, 24, -52, 10), 'red'),
      ...acornCap(),
      face(-85),
      gloss(-46, -164, 16, 7, -42),
    ],
    5.5,
  );

/** The acorn hero running to the right. The two steps alternate. */
export const acornHeroRunning = (step: 0 | 1): string => {
  const [ahead, behind] = step ? ([4, -12] as const) : ([34, -34] as const);
  return figure(
    [
      part(smooth('-16,-72,1 -46,-86 -76,-74 -104,-88,1 -104,-60 -76,-46 -46,-54 -18,-50'), 'red'),
      part(smooth('-14,-62,1 -40,-58 -60,-40 -86,-42,1 -74,-18 -48,-22 -26,-38'), 'red'),
      part(ellipse(behind, step ? -26 : -20, 16, 11, step ? 10 : 50), 'brown'),
      part(ellipse(ahead, step ? -9 : -16, 17, 11, step ? 0 : -22), 'brown'),
      part(capsule(20, -52, step ? 34 : 46, step ? -36 : -58, 10), 'blue'),
      part(ellipse(step ? 36 : 52, step ? -30 : -60, 11), 'cream'),
      part(smooth('-20,-64 20,-64 30,-28 22,-17 0,-14 -22,-17 -30,-28'), 'blue'),
      part(capsule(-18, -52, step ? -8 : -40, step ? -34 : -40, 10), 'blue'),
      part(ellipse(step ? 0 : -46, step ? -30 : -36, 11), 'cream'),
      part(ellipse(2, -98, 56, 46), 'skin', { sx: -5, sy: -6 }),
      part(smooth('-54,-118 -57,-92,1 -38,-78 -24,-96,1 -6,-106 14,-97,1 26,-106 42,-98,1 48,-106 56,-92,1 59,-100 58,-118'), 'brown', {
        flat: true,
        sy: -3,
      }),
      part(capsule(-20, -52, 24, -52, 10), 'red'),
      ...acornCap(),
      at(12, 0, 1, face(-85)),
      gloss(-46, -164, 16, 7, -42),
    ],
    5.5,
  );
};

/** The acorn hero from behind and above, as he runs up the field. */
export const acornHeroBack = (): string =>
  figure(
    [
      part(ellipse(20, -26, 14, 11), 'brown'),
      part(ellipse(-18, -10, 15, 13), ['#6E3D28', '#4F2A20', '#A26A45']),
      part(smooth('-24,-74 24,-74 36,-36 24,-22 0,-18 -24,-22 -36,-36'), 'blue'),
      part(capsule(28, -60, 50, -70, 10), 'blue'),
      part(ellipse(56, -74, 12), 'cream'),
      part(capsule(-28, -58, -46, -40, 10), 'blue'),
      part(ellipse(-50, -34, 12), 'cream'),
      part(box(-21, -66, 42, 42, 12), 'brown'),
      form(box(-13, -57, 26, 25, 9), ['#FFE56B', '#FFAF2E', '#FFFBD8'], { line: 3 }) +
        line('M0 -57v25M-13 -44h26', ink, 2.5, 'opacity=".6"'),
      part(smooth('-10,-76,1 -34,-66 -50,-44 -74,-30,1 -62,-10 -38,-18 -24,-44'), 'red'),
      part(smooth('-4,-74,1 -24,-52 -30,-26 -44,-4,1 -20,0 -8,-22 6,-56'), 'red'),
      part(ellipse(0, -106, 52, 40), 'brown'),
      part(capsule(-24, -74, 24, -74, 11), 'red'),
      part('M-74 -124C-76 -184 -38 -212 0 -212C38 -212 76 -184 74 -124C44 -96 -44 -96 -74 -124Z', cup, {
        sx: -14,
        sy: -9,
        light: 6,
        inside: scales(-118) + scales(-186),
      }),
      part(smooth('-80,-132 -44,-112 0,-106 44,-112 80,-132 86,-114 72,-98 40,-84 0,-79 -40,-84 -72,-98 -86,-114'), rim, { sy: -8 }),
      limb('M0 -196q-4 -14 6 -24', 'brown', 14),
      part(smooth('2,-220,1 18,-240 44,-242 58,-232,1 44,-214 20,-208'), 'green', { sy: -5 }),
      gloss(-46, -176, 16, 7, -42),
    ],
    5.5,
  );

/** The bell-flower mage. */
export const bellHero = (): string =>
  figure(
    [
      limb('M56 -8L66 -128', 'brown', 11),
      part(smooth('66,-172,1 84,-142 66,-122 48,-142'), 'ice'),
      ...boots('purple'),
      part(smooth('-18,-64 18,-64 40,-18 20,-10 0,-14 -20,-10 -40,-18'), 'teal'),
      part(capsule(-24, -52, -42, -40, 10), 'teal'),
      part(ellipse(-46, -36, 11), 'skin'),
      part(capsule(24, -52, 50, -56, 10), 'teal'),
      part(ellipse(58, -58, 12), 'skin'),
      part(ellipse(-60, -72, 15, 22, 8), 'gold'),
      part(ellipse(60, -72, 15, 22, -8), 'gold'),
      part(ellipse(0, -98, 54, 45), 'skin', { sx: -5, sy: -6 }),
      part(smooth('-54,-120 -56,-90,1 -34,-96 -20,-112,1 0,-100 40,-94 56,-90,1 54,-120'), 'gold', { flat: true, sy: -3 }),
      part(smooth('0,-54,1 -20,-64 -22,-44'), 'red', { sy: -3 }),
      part(smooth('0,-54,1 20,-64 22,-44'), 'red', { sy: -3 }),
      part(ellipse(0, -54, 7), 'red', { sy: -3 }),
      limb('M0 -222q2 -22 22 -20q14 4 6 16', 'green', 11),
      part(
        'M-86 -112C-60 -128 -58 -226 0 -226C58 -226 60 -128 86 -112C72 -92 58 -98 50 -108C40 -92 20 -92 0 -108C-20 -92 -40 -92 -50 -108C-58 -98 -72 -92 -86 -112Z',
        'purple',
        {
          sx: -15,
          sy: -10,
          light: 6,
          inside: line('M-50 -108C-36 -140 -34 -190 -14 -222M50 -108C36 -140 34 -190 14 -222M0 -108V-226', '#6834BF', 4, 'opacity=".7"'),
        },
      ),
      part(smooth('-24,-212,1 -12,-232 12,-232 24,-212,1 10,-218 0,-206,1 -10,-218'), 'green', { sy: -4 }),
      face(-82),
      gloss(-40, -176, 16, 7, -62),
    ],
    5.5,
  );

/** The kettle guard, whose shield is the kettle's lid. */
export const kettleHero = (): string =>
  figure(
    [
      ...boots('navy'),
      part(smooth('-28,-66 28,-66 42,-28 28,-12 0,-9 -28,-12 -42,-28'), rim),
      part(capsule(32, -52, 52, -40, 12), 'grey'),
      part(ellipse(58, -34, 15), 'grey'),
      part(capsule(-32, -52, -50, -42, 12), 'grey'),
      limb('M54 -120Q80 -118 84 -156L98 -164', 'red', 22),
      limb('M-52 -186Q0 -254 52 -186', 'brown', 14),
      part(smooth('0,-206 40,-196 68,-160 72,-110 52,-68 0,-58 -52,-68 -72,-110 -68,-160 -40,-196'), 'red', { sx: -15, sy: -12, light: 6 }),
      part(smooth('-46,-196 0,-208 46,-196 40,-182 0,-190 -40,-182'), 'cream', { sy: -4 }),
      part(ellipse(0, -212, 12), 'gold'),
      form(box(-48, -128, 96, 52, 26), ['#3A2A5A', '#2A1D47', '#3A2A5A'], { line: 4, light: 0 }),
      `<ellipse cx="-18" cy="-102" rx="9" ry="12" fill="#FFF3B0"/><ellipse cx="18" cy="-102" rx="9" ry="12" fill="#FFF3B0"/><circle cx="-16" cy="-100" r="4.5" fill="${ink}"/><circle cx="20" cy="-100" r="4.5" fill="${ink}"/>`,
      part(ellipse(-56, -34, 30, 31), 'red', { sx: -5 }),
      form(ellipse(-56, -34, 17, 18), 'cream', { line: 3 }) + form(ellipse(-56, -35, 7, 7), 'gold', { line: 3, sy: -3, light: 2 }),
      gloss(-50, -162, 16, 7, -52),
    ],
    5.5,
  );

/** The winged sword, a weapon that hovers beside the hero. */
export const wingedBlade = (): string =>
  figure(
    [
      part(smooth('-10,-34,1 -34,-54 -58,-50,1 -52,-36 -56,-26,1 -44,-20 -42,-10,1 -22,-12 -8,-22'), 'white', { sy: -5 }),
      part(smooth('10,-34,1 34,-54 58,-50,1 52,-36 56,-26,1 44,-20 42,-10,1 22,-12 8,-22'), 'white', { sy: -5 }),
      part(capsule(0, -22, 0, 4, 7), 'red'),
      part(ellipse(0, 10, 9), 'gold', { sy: -4 }),
      part(polygon('0,-128,6 19,-98 16,-34 -16,-34 -19,-98', 6), 'ice', {
        inside: fill('M0 -128L19 -98L16 -34H0Z', '#3AA5E8', 'opacity=".45"'),
      }),
      part(box(-27, -44, 54, 20, 10), 'gold', { sy: -5 }),
      part(ellipse(0, -34, 14), 'white', { sy: -3 }),
      `<circle cx="0" cy="-36" r="6.5" fill="${ink}"/><circle cx="-2" cy="-38.5" r="2.4" fill="#fff"/>`,
    ],
    4.5,
  );

/** The pumpkin farmer with its hoe. */
export const pumpkinHero = (): string =>
  figure(
    [
      limb('M-60 -4L-66 -118', 'brown', 11),
      part(polygon('-74,-132 -38,-130 -32,-112 -70,-114', 4), 'stone', { sy: -5 }),
      ...boots('moss'),
      part(smooth('-20,-64 20,-64 34,-26 24,-13 0,-10 -24,-13 -34,-26'), 'moss'),
      part(smooth('-14,-50 14,-50 18,-22 0,-16 -18,-22'), 'cream', { sy: -4 }),
      part(capsule(-26, -52, -52, -52, 10), 'moss'),
      part(ellipse(-60, -52, 12), 'skin'),
      part(capsule(26, -52, 42, -34, 10), 'moss'),
      part(ellipse(44, -30, 11), 'skin'),
      part(ellipse(0, -98, 54, 45), 'skin', { sx: -5, sy: -6 }),
      part(smooth('-54,-116 -56,-92,1 -40,-104 -20,-96,1 0,-108 22,-96,1 42,-104 56,-92,1 54,-116'), 'brown', { flat: true, sy: -3 }),
      part(capsule(-20, -54, 20, -54, 9), 'yellow'),
      limb('M-4 -204q-2 -18 -16 -22', 'green', 16),
      part(smooth('8,-206,1 26,-226 56,-226 70,-210,1 52,-196 28,-196'), 'green', { sy: -5 }),
      part('M-84 -122C-96 -176 -52 -206 -22 -200C-8 -208 8 -208 22 -200C52 -206 96 -176 84 -122C60 -98 -60 -98 -84 -122Z', 'orange', {
        sx: -14,
        sy: -10,
        light: 6,
        inside: line('M-22 -200C-52 -170 -52 -130 -40 -100M22 -200C52 -170 52 -130 40 -100M0 -204V-98', '#DB5F12', 5, 'opacity=".75"'),
      }),
      face(-84),
      gloss(-60, -164, 16, 7, -52),
    ],
    5.5,
  );

/** The lamplighter with a paper lantern as a hat. */
export const lanternHero = (): string =>
  figure(
    [
      ...boots('red'),
      part(smooth('-18,-64 18,-64 38,-20 20,-11 0,-14 -20,-11 -38,-20'), 'purple'),
      part(capsule(-24, -52, -42, -38, 10), 'purple'),
      part(ellipse(-46, -34, 11), 'skin'),
      part(capsule(24, -52, 48, -62, 10), 'purple'),
      part(ellipse(56, -66, 12), 'skin'),
      `<path d="M-30 -28Q0 -18 30 -28" stroke="${ink}" stroke-width="12" fill="none"/><path d="M-30 -28Q0 -18 30 -28" stroke="#FFC233" stroke-width="6" fill="none"/>`,
      part(ellipse(0, -98, 54, 45), 'skin', { sx: -5, sy: -6 }),
      part(smooth('-54,-116 -57,-84,1 -42,-92 -34,-106,1 0,-98 34,-106,1 42,-92 57,-84,1 54,-116'), 'navy', { flat: true, sy: -3 }),
      part(capsule(-20, -54, 20, -54, 9), 'gold'),
      limb('M-22 -220Q0 -246 22 -220', 'brown', 9),
      part(box(-34, -222, 68, 18, 8), 'gold', { sy: -5 }),
      part('M-42 -208H42C84 -196 94 -150 70 -116C40 -100 -40 -100 -70 -116C-94 -150 -84 -196 -42 -208Z', 'red', {
        sx: -14,
        sy: -10,
        light: 6,
        inside:
          fill(ellipse(0, -152, 34, 32), '#FFCB2B', 'opacity=".75"') +
          fill(ellipse(0, -150, 18, 18), '#FFF6B8') +
          line('M-34 -210C-64 -180 -62 -136 -44 -104M34 -210C64 -180 62 -136 44 -104', '#B4273B', 4.5, 'opacity=".7"'),
      }),
      part(box(-62, -122, 124, 18, 9), 'gold', { sy: -5 }),
      limb('M70 -112Q78 -100 74 -86', 'gold', 7),
      part(smooth('66,-88 82,-88 86,-62,1 74,-66,1 62,-62,1'), 'red', { sy: -3 }),
      face(-82),
      gloss(-62, -170, 16, 7, -52),
    ],
    5.5,
  );

const weaponEye = (x: number, y: number) =>
  `<circle cx="${x}" cy="${y - 2}" r="6.5" fill="${ink}"/><circle cx="${x - 2}" cy="${y - 4.5}" r="2.4" fill="#fff"/>`;

/** A bow of storm clouds that shoots lightning. */
export const thunderBow = (): string =>
  figure(
    [
      `<path d="M-34 -110L-46 -56L-34 -2" fill="none" stroke="${ink}" stroke-width="9" stroke-linejoin="round"/><path d="M-34 -110L-46 -56L-34 -2" fill="none" stroke="#FFE45C" stroke-width="4" stroke-linejoin="round"/>`,
      part(polygon('-46,-62 54,-62 48,-80,3 88,-56,3 48,-32,3 54,-50 -46,-50', 2), 'yellow', { sy: -4 }),
      limb('M-34 -112Q34 -104 30 -56Q34 -8 -34 0', 'purple', 19),
      part(ellipse(-35, -112, 10), 'gold', { sy: -4 }),
      part(ellipse(-35, 0, 10), 'gold', { sy: -4 }),
      part(ellipse(29, -56, 17), 'white', { sy: -4 }),
      weaponEye(30, -55),
    ],
    4.5,
  );

/** A staff with a crown of ice. */
export const frostStaff = (): string =>
  figure(
    [
      limb('M0 -52V10', 'brown', 13),
      part(ellipse(0, 14, 9), 'gold', { sy: -4 }),
      part(polygon('-38,-112,3 -22,-84 -8,-58 -28,-62', 4), 'ice', { sy: -5 }),
      part(polygon('38,-112,3 22,-84 8,-58 28,-62', 4), 'ice', { sy: -5 }),
      part(polygon('0,-132,4 17,-102 15,-62 -15,-62 -17,-102', 5), 'ice', {
        inside: fill('M0 -132L17 -102L15 -62H0Z', '#3AA5E8', 'opacity=".45"'),
      }),
      part(box(-30, -68, 60, 19, 9), 'blue', { sy: -5 }),
      part(ellipse(0, -58, 15), 'white', { sy: -3 }),
      weaponEye(0, -58),
    ],
    4.5,
  );
