// The monsters: one body with one special feature and yellow eyes. The origin is the middle of the feet. Monsters of several
// regions take their colours as parameters.
import {
  box,
  type Colour,
  capsule,
  ellipse,
  eye,
  figure,
  fill,
  foeEye,
  form,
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

export const slime = (colour: Colour): string =>
  figure([
    part(smooth('0,-96 40,-78 54,-40 66,-14 46,0 0,-4 -46,0 -66,-14 -54,-40 -40,-78'), colour, {
      sx: -7,
      sy: -10,
      light: 7,
      inside: fill(ellipse(34, -22, 7, 8) + ellipse(-40, -20, 5, 6) + ellipse(20, -76, 5, 5), tone(colour)[2]),
    }),
    foeEye(-17, -48, 12, 14, tone(colour)[1]) + foeEye(17, -48, 12, -14, tone(colour)[1]),
    `<path d="M-15 -28Q0 -20 15 -28Q11 -12 0 -12Q-11 -12 -15 -28Z" fill="#3B1E55" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/>`,
    gloss(-28, -74, 12, 7, -34),
  ]);

export const mushroom = (cap: Colour = 'purple', dots = '#FFE3F4'): string =>
  figure([
    part(ellipse(-16, -5, 12, 8), 'cream'),
    part(ellipse(16, -5, 12, 8), 'cream'),
    part(smooth('-26,-52 26,-52 32,-22 20,-6 -20,-6 -32,-22'), 'cream', { sx: -4 }),
    part('M-62 -46C-66 -92 -30 -112 0 -112C30 -112 66 -92 62 -46C58 -34 -58 -34 -62 -46Z', cap, {
      sx: -6,
      sy: -9,
      light: 6,
      inside: fill(ellipse(-34, -66, 12, 10) + ellipse(4, -88, 14, 9) + ellipse(38, -62, 11, 10) + ellipse(-4, -50, 9, 6), dots),
    }),
    foeEye(-12, -30, 9, 18, '#EBD3A4', { line: 3 }) + foeEye(12, -30, 9, -18, '#EBD3A4', { line: 3 }),
    line('M-9 -13l5 -4l4 4l4 -4l5 4', ink, 3.5),
    gloss(-34, -88, 11, 6, -32),
  ]);

/** Carries treasure in its cap, and runs away. */
export const treasureMushroom = (): string =>
  figure([
    part(ellipse(-17, -5, 13, 8), 'cream'),
    part(ellipse(17, -5, 13, 8), 'cream'),
    part(smooth('-28,-52 28,-52 34,-22 20,-6 -20,-6 -34,-22'), 'cream', { sx: -4 }),
    part(ellipse(-26, -114, 13, 12), 'gold', { sy: -3 }),
    part(ellipse(24, -116, 13, 12), 'gold', { sy: -3 }),
    part(polygon('-2,-134 14,-120 -2,-102 -18,-120', 3), 'pink', { sy: -4 }),
    part('M-62 -50C-64 -92 -32 -110 0 -110C32 -110 64 -92 62 -50C58 -38 -58 -38 -62 -50Z', 'brown', {
      sx: -6,
      sy: -9,
      light: 6,
      inside: fill('M-40 -120H-26V-30H-40ZM26 -120H40V-30H26Z', '#FFC233') + line('M-70 -72Q0 -88 70 -72', '#7B4329', 5),
    }),
    part(box(-13, -76, 26, 28, 7), 'gold', { sy: -5 }),
    `<circle cy="-65" r="4.500" fill="${ink}"/><path d="M0 -64V-56" stroke="${ink}" stroke-width="4.500" stroke-linecap="round"/>`,
    eye(-13, -28, 5.5, 8) + eye(13, -28, 5.5, 8),
    line('M-7 -13q3.500 -5 7 0q3.500 5 7 0', ink, 3.5),
    fill('M40 -36Q49 -24 40 -18Q31 -24 40 -36Z', '#9BE4FF', `stroke="${ink}" stroke-width="3"`),
    gloss(-42, -86, 9, 6, -38),
  ]);

export const stump = (bark: Colour = 'bark', leaf: Colour = 'green'): string =>
  figure([
    limb('M14 -84Q16 -104 34 -110', 'brown', 10),
    part(smooth('34,-112,1 44,-128 62,-128,1 54,-110'), leaf, { sy: -4 }),
    part(smooth('-34,-80 34,-80 34,-34 52,-4,1 24,-8 12,0,1 -4,-8 -20,0,1 -28,-8 -54,-4,1 -36,-34'), bark, {
      sx: -7,
      inside: line('M-24 -20v-14M24 -16v-16M28 -58v8', tone(bark)[1], 5),
    }),
    part(ellipse(0, -80, 37, 15), ['#F2C68C', '#D69A5E', '#FFE6BE'], { sy: -4 }),
    line('M-20 -80a20 7 0 0 1 40 0a14 5 0 0 1 -28 0', '#A8683C', 3.5),
    foeEye(-15, -46, 11, 14, tone(bark)[1]) + foeEye(15, -46, 11, -14, tone(bark)[1]),
    `<path d="M-16 -26H16L12 -16H-12Z" fill="#2E1830" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-9 -26l4 6l4 -6M3 -26l4 6l4 -6" fill="#fff"/>`,
  ]);

export const beetle = (shell: Colour = 'teal', seam = '#0D5F68', horn: Colour = 'yellow'): string =>
  figure([
    limb('M-36 -14L-56 -2', 'navy', 10),
    limb('M36 -14L56 -2', 'navy', 10),
    limb('M-20 -8L-26 2', 'navy', 10),
    limb('M20 -8L26 2', 'navy', 10),
    part(smooth('0,-88 38,-74 54,-40 42,-12 0,-6 -42,-12 -54,-40 -38,-74'), shell, {
      sx: -6,
      sy: -9,
      light: 6,
      inside: line('M0 -92V-20', seam, 5) + fill(ellipse(-28, -50, 9, 11) + ellipse(28, -50, 9, 11), seam),
    }),
    part(smooth('0,-106,1 12,-66 10,-36 -10,-36 -12,-66'), horn, { sx: -3 }),
    part(smooth('-26,-36 26,-36 30,-16 14,-2 -14,-2 -30,-16'), 'navy'),
    foeEye(-13, -20, 9, 18, '#222B5E', { line: 3 }) + foeEye(13, -20, 9, -18, '#222B5E', { line: 3 }),
    gloss(-28, -70, 10, 6, -32),
  ]);

export const bud = (petals: Colour = 'pink', leaves: Colour = 'green'): string =>
  figure([
    part(smooth('-20,-10,1 -46,-34 -70,-30,1 -60,-8 -30,0'), leaves),
    part(smooth('20,-10,1 46,-34 70,-30,1 60,-8 30,0'), leaves),
    part(smooth('0,-108,1 20,-84 46,-58 40,-18 0,-4 -40,-18 -46,-58 -20,-84'), petals, {
      sx: -6,
      sy: -8,
      light: 5,
      inside: fill(smooth('0,-112,1 12,-80 0,-60,1 -12,-80'), tone(petals)[1]),
    }),
    foeEye(-16, -54, 10, 18, tone(petals)[1]) + foeEye(16, -54, 10, -18, tone(petals)[1]),
    `<path d="M-26 -36Q0 -28 26 -36Q22 -12 0 -12Q-22 -12 -26 -36Z" fill="#5B1236" stroke="${ink}" stroke-width="3.5" stroke-linejoin="round"/><path d="M-18 -33l5 9l5 -8M8 -32l5 8l5 -9M-5 -13l5 -8l5 8" fill="#fff"/>`,
    gloss(-30, -64, 9, 6, -52),
  ]);

export const crab = (claws: Colour = 'orange', rock: Colour = 'stone'): string =>
  figure([
    limb('M-34 -30L-54 -44', claws, 12),
    limb('M34 -30L54 -44', claws, 12),
    part('M-58 -42C-84 -48 -88 -84 -62 -92L-60 -72L-46 -86C-34 -66 -42 -46 -58 -42Z', claws),
    part('M58 -42C84 -48 88 -84 62 -92L60 -72L46 -86C34 -66 42 -46 58 -42Z', claws),
    limb('M-26 -12L-36 0', claws, 10),
    limb('M26 -12L36 0', claws, 10),
    limb('M-8 -8L-12 2', claws, 10),
    limb('M8 -8L12 2', claws, 10),
    part(polygon('-18,-92 16,-96 42,-72 50,-34 34,-8 -34,-8 -52,-36 -42,-74', 12), rock, {
      sx: -6,
      sy: -9,
      light: 5,
      inside:
        fill(polygon('-18,-92 16,-96 4,-66 -26,-62', 4), tone(rock)[2], 'opacity=".6"') + line('M30 -70l-8 12l8 10', tone(rock)[1], 4),
    }),
    foeEye(-15, -40, 10, 16, tone(rock)[1]) + foeEye(15, -40, 10, -16, tone(rock)[1]),
    line('M-10 -20h20', ink, 4),
  ]);

export const kite = (body: Colour = 'red', wings: Colour = 'navy'): string =>
  figure([
    limb('M0 -24Q16 -10 2 0T8 18', body, 8),
    part(polygon('0,-2 14,-10 14,8', 2), 'yellow', { sy: -2 }),
    part(smooth('-30,-66,1 -58,-98 -88,-92,1 -76,-72 -84,-56,1 -62,-54 -56,-40,1 -24,-44'), wings),
    part(smooth('30,-66,1 58,-98 88,-92,1 76,-72 84,-56,1 62,-54 56,-40,1 24,-44'), wings),
    part(polygon('0,-112 44,-64 0,-16 -44,-64', 14), body, {
      sx: -5,
      sy: -8,
      light: 6,
      inside: fill('M0 -112V-16H60V-112Z', tone(body)[1], 'opacity=".35"'),
    }),
    foeEye(0, -66, 19, -1, tone(body)[1], { look: 0, open: 0.45 }),
    line('M-10 -36q10 -7 20 0', ink, 4),
  ]);

export const jelly = (body: Colour = 'ice'): string =>
  figure([
    limb('M-26 -36Q-34 -20 -24 -10T-30 8', body, 10),
    limb('M26 -36Q34 -20 24 -10T30 8', body, 10),
    limb('M-8 -34Q-14 -16 -6 -6T-8 10', body, 10),
    limb('M10 -34Q4 -16 12 -6T10 10', body, 10),
    part(
      'M-50 -44C-52 -88 -28 -106 0 -106C28 -106 52 -88 50 -44C44 -28 32 -28 25 -40C18 -28 7 -28 0 -40C-7 -28 -18 -28 -25 -40C-32 -28 -44 -28 -50 -44Z',
      body,
      { sx: -6, sy: -9, light: 6, inside: fill(ellipse(0, -86, 18, 13), '#FFF6A8', 'opacity=".9"') },
    ),
    foeEye(-17, -60, 10, 16, tone(body)[1]) + foeEye(17, -60, 10, -16, tone(body)[1]),
    gloss(-30, -84, 9, 6, -42),
  ]);

// ---------- Elites and bosses wear a crown ----------

export const crown = (x: number, y: number, width: number, height: number) => {
  const side = (s: number): Point[] => [
    [x + s * width * 0.5, y - height * 0.45, 3],
    [x + s * width, y - height, 3],
    [x + s * width * 0.8, y, 5],
  ];
  return part(polygon([[x, y - height * 1.25, 3], ...side(1), ...side(-1).reverse()], 4), 'gold', { sy: -6 });
};

export const toadKing = (skin: Colour = 'moss', belly = '#D8E8A0', ears: Colour = 'purple', dots = '#FFE3F4'): string =>
  figure(
    [
      part(ellipse(-66, -10, 30, 14), skin),
      part(ellipse(66, -10, 30, 14), skin),
      part(smooth('52,-110 64,-138 96,-134 98,-110 80,-96'), ears, {
        inside: fill(ellipse(72, -122, 6) + ellipse(88, -114, 5), dots),
      }),
      part(smooth('-56,-112 -70,-132 -98,-124 -96,-102 -80,-92'), ears, { inside: fill(ellipse(-78, -116, 6), dots) }),
      part(smooth('0,-134 56,-122 92,-82 96,-34 66,-4 0,0 -66,-4 -96,-34 -92,-82 -56,-122'), skin, {
        sx: -8,
        sy: -11,
        light: 7,
        inside:
          fill(ellipse(0, -2, 62, 34), belly) +
          fill(ellipse(70, -84, 9, 11) + ellipse(82, -58, 6, 7) + ellipse(-74, -78, 8, 10), tone(skin)[1]),
      }),
      part(ellipse(-38, -128, 26, 25), skin),
      part(ellipse(38, -128, 26, 25), skin),
      foeEye(-38, -128, 18, 14, tone(skin)[1], { line: 4 }) + foeEye(38, -128, 18, -14, tone(skin)[1], { line: 4 }),
      `<path d="M-70 -74Q0 -54 70 -74Q62 -28 0 -28Q-62 -28 -70 -74Z" fill="#4C1838" stroke="${ink}" stroke-width="5" stroke-linejoin="round"/><path d="M-34 -30Q0 -60 34 -30Q20 -28 0 -28Q-20 -28 -34 -30Z" fill="#F4708C"/><path d="M-56 -69l8 17l9 -13M39 -65l9 13l8 -17" fill="#fff" stroke="${ink}" stroke-width="3" stroke-linejoin="round"/>`,
      part(ellipse(-46, -10, 20, 12), skin),
      part(ellipse(46, -10, 20, 12), skin),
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

/** The boss of the first region: antlers and a wooden mask, three times as big as the others. */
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
      mask('M-72 -196L-18 -168Q-20 -136 -44 -138Q-72 -146 -72 -196Z') +
        mask('M72 -196L18 -168Q20 -136 44 -138Q72 -146 72 -196Z') +
        bossEyes(44, -160, 13),
      fangs,
      part(smooth('-14,-210 0,-222 14,-210 0,-186'), 'red', { flat: true, sy: -5 }),
      crown(0, -246, 46, 48),
      gloss(-64, -226, 18, 9, -12),
    ],
    7.5,
  );
}

/** An old mushroom with a beard of roots. */
export const mushroomElder = (): string =>
  figure(
    [
      part(ellipse(-40, -8, 24, 13), 'cream'),
      part(ellipse(40, -8, 24, 13), 'cream'),
      part(smooth('-54,-86 54,-86 66,-34 46,-6 -46,-6 -66,-34'), 'cream', { sx: -7 }),
      part(smooth('-46,-38 -20,-46 0,-42 20,-46 46,-38 40,-10 24,-18,1 16,6 0,-12,1 -16,6 -24,-18,1 -40,-10'), 'stone', { sy: -5 }),
      part('M-112 -74C-118 -138 -62 -172 0 -172C62 -172 118 -138 112 -74C104 -50 -104 -50 -112 -74Z', 'red', {
        sx: -10,
        sy: -12,
        light: 7,
        inside: fill(ellipse(-62, -104, 21, 17) + ellipse(6, -136, 24, 15) + ellipse(70, -100, 18, 17) + ellipse(0, -78, 15, 9), '#FFF3DA'),
      }),
      foeEye(-24, -50, 15, 20, '#EBD3A4', { line: 4 }) + foeEye(24, -50, 15, -20, '#EBD3A4', { line: 4 }),
      crown(0, -164, 26, 30),
      gloss(-78, -128, 16, 8, -42),
    ],
    6,
  );

/** A crab inside a rock. */
export const rockCrab = (): string =>
  figure(
    [
      limb('M-66 -50L-96 -72', 'orange', 19),
      limb('M66 -50L96 -72', 'orange', 19),
      part('M-100 -66C-144 -76 -150 -134 -108 -148L-104 -116L-80 -138C-62 -106 -74 -74 -100 -66Z', 'orange'),
      part('M100 -66C144 -76 150 -134 108 -148L104 -116L80 -138C62 -106 74 -74 100 -66Z', 'orange'),
      limb('M-50 -20L-70 0', 'orange', 16),
      limb('M50 -20L70 0', 'orange', 16),
      limb('M-18 -14L-26 3', 'orange', 16),
      limb('M18 -14L26 3', 'orange', 16),
      part(polygon('-40,-146 -8,-158 36,-150 74,-116 88,-58 62,-12 -62,-12 -90,-58 -74,-118', 16), 'stone', {
        sx: -9,
        sy: -12,
        light: 7,
        inside:
          fill(polygon('-36,-146 24,-150 6,-104 -50,-98', 6), '#C3CEE2', 'opacity=".6"') +
          line('M52 -120l-14 20l14 18M-62 -60l16 10', '#616D90', 6),
      }),
      part(polygon('-70,-122 -58,-158 -40,-138', 4), 'ice', { sy: -5 }),
      part(polygon('48,-140 66,-172 78,-118', 4), 'ice', { sy: -5 }),
      foeEye(-26, -66, 17, 18, '#616D90', { line: 4 }) + foeEye(26, -66, 17, -18, '#616D90', { line: 4 }),
      `<path d="M-30 -36H30L22 -20H-22Z" fill="#2E2A4A" stroke="${ink}" stroke-width="4.500" stroke-linejoin="round"/><path d="M-20 -36l7 9l7 -9M6 -36l7 9l7 -9" fill="#fff"/>`,
      crown(0, -150, 26, 30),
    ],
    6,
  );

export const mask = (path: string) => fill(path, '#2A1440', `stroke="${ink}" stroke-width="5" stroke-linejoin="round"`);
export const bossEyes = (x: number, y: number, radius: number) =>
  fill(ellipse(-x, y, radius) + ellipse(x, y, radius), '#FFE24A') +
  fill(ellipse(-x + 2, y + 2, radius * 0.42) + ellipse(x - 2, y + 2, radius * 0.42), ink);
export const fangs = `${mask('M-40 -112Q0 -124 40 -112Q34 -80 0 -76Q-34 -80 -40 -112Z')}${fill('M-28 -114l7 14l8 -16M28 -114l-7 14l-8 -16M-10 -77l10 -14l10 14', '#fff')}`;

/** The queen of the swamp: a heap of mud with water lilies and reeds. */
export function mireQueen(): string {
  const mud = ['#7E6A8E', '#57466A', '#B7A3C6'] as const;
  const reed = (x: number, height: number, lean: number) => [
    limb(`M${x} -220Q${x + lean * 0.3} ${-220 - height / 2} ${x + lean} ${-220 - height}`, 'moss', 11),
    part(capsule(x + lean, -220 - height, x + lean * 1.15, -262 - height, 11), 'brown'),
  ];
  const lily = (x: number, y: number, s: number) =>
    part(smooth(`${x - 30 * s},${y} ${x},${y - 13 * s} ${x + 30 * s},${y} ${x + 8 * s},${y + 5 * s},1 ${x},${y + 14 * s}`), 'green', {
      sy: -5,
    });
  return figure(
    [
      ...reed(-96, 60, -30),
      ...reed(-60, 96, -14),
      ...reed(96, 60, 30),
      ...reed(62, 92, 16),
      part(
        smooth(
          '0,-286 60,-270 104,-222 112,-160 150,-96 178,-30 150,0 60,-6 0,4 -60,-6 -150,0 -178,-30 -150,-96 -112,-160 -104,-222 -60,-270',
        ),
        mud,
        {
          sx: -24,
          sy: -20,
          light: 8,
          inside: line('M-120 -70q14 20 28 0M92 -66q14 20 28 0M-60 -30q14 20 28 0M36 -26q14 20 28 0', mud[1], 7),
        },
      ),
      part(smooth('-150,-112 -118,-128 -92,-96 -104,-40 -132,-10 -172,-24 -176,-72'), mud, { sx: -12, sy: -12, light: 6 }),
      part(smooth('150,-112 118,-128 92,-96 104,-40 132,-10 172,-24 176,-72'), mud, { sx: -12, sy: -12, light: 6 }),
      lily(-128, -116, 1.1),
      lily(132, -114, 1.2),
      part(ellipse(118, -128, 13, 10), 'pink', { sy: -4 }),
      part(smooth('-78,-238 0,-256 78,-238 90,-176 62,-104 0,-58 -62,-104 -90,-176'), ['#DDF0D0', '#A9C9A4', '#FFFFFF'], {
        sx: -14,
        sy: -14,
        light: 7,
        line: 5,
      }),
      mask('M-70 -196Q-40 -200 -16 -170Q-22 -140 -46 -142Q-68 -152 -70 -196Z') +
        mask('M70 -196Q40 -200 16 -170Q22 -140 46 -142Q68 -152 70 -196Z'),
      bossEyes(42, -164, 13),
      fangs,
      part(ellipse(0, -214, 11, 14), 'pink', { flat: true, sy: -5 }),
      crown(0, -250, 48, 50),
      gloss(-60, -228, 18, 9, -12),
    ],
    7.5,
  );
}

/** A colossus of sandstone blocks. */
export function sandColossus(): string {
  const sand = ['#E2B266', '#B57B3A', '#FBE0A4'] as const;
  const block = (points: string, cracks = '') =>
    part(polygon(points, 16), sand, { sx: -16, sy: -14, light: 7, inside: cracks && line(cracks, sand[1], 6) });
  return figure(
    [
      block('-80,-70 -20,-70 -16,0 -92,0'),
      block('80,-70 20,-70 16,0 92,0'),
      block('-112,-210 112,-210 130,-120 96,-40 -96,-40 -130,-120', 'M-96 -80l24 14l-6 18M92 -110l-20 10l10 22M-30 -58h34'),
      block('-206,-222 -116,-236 -104,-160 -124,-128 -204,-136', 'M-180 -180l22 8'),
      block('206,-222 116,-236 104,-160 124,-128 204,-136', 'M176 -196l-18 14'),
      block('-214,-128 -136,-120 -124,-54 -148,-14 -206,-14 -224,-60'),
      block('214,-128 136,-120 124,-54 148,-14 206,-14 224,-60'),
      part(smooth('-196,-226,1 -204,-262 -178,-276 -156,-232,1'), 'green', { sy: -6 }),
      part(smooth('172,-232,1 176,-266 200,-268 204,-226,1'), 'green', { sy: -6 }),
      part(polygon('-84,-268 84,-268 98,-180 66,-76 -66,-76 -98,-180', 20), ['#FFE9C4', '#DDB27E', '#FFFFFF'], {
        sx: -14,
        sy: -14,
        light: 7,
        line: 5,
        inside: line('M-94 -216h40M94 -216h-40M0 -268v30', '#C58F58', 6),
      }),
      mask('M-74 -194H-16V-150L-60 -152Z') + mask('M74 -194H16V-150L60 -152Z'),
      bossEyes(42, -170, 13),
      mask('M-46 -122H46L38 -90H-38Z') +
        fill('M-36 -122h18v13h-18zM-8 -122h16v13h-16zM18 -122h18v13h-18zM-20 -90v-10h16v10zM8 -90v-10h16v10z', '#fff'),
      part(polygon('0,-236 15,-220 0,-200 -15,-220', 3), 'teal', { flat: true, sy: -5 }),
      crown(0, -264, 48, 50),
      gloss(-66, -252, 18, 9, -4),
    ],
    7.5,
  );
}

/** The boss of the ice region, a horned beast. */
export function frostFang(): string {
  const coat = ['#CFE3F8', '#8FAFDB', '#FFFFFF'] as const;
  const horn = (s: number) =>
    part(
      smooth(`${s * 60},-250,1 ${s * 130},-262 ${s * 178},-312 ${s * 172},-364,1 ${s * 206},-306 ${s * 174},-232 ${s * 92},-206,1`),
      'ice',
      { sx: -8, sy: -10, light: 6 },
    );
  const paw = (s: number) => [
    part(
      puff(
        s < 0 ? '-186,-84 -150,-104 -112,-84 -102,-40 -124,-6 -176,-6 -200,-42' : '200,-42 176,-6 124,-6 102,-40 112,-84 150,-104 186,-84',
        0.6,
      ),
      coat,
      { sx: -12, sy: -12, light: 6 },
    ),
    ...[118, 146, 174].map((x) =>
      part(smooth(`${s * (x - 12)},-20,1 ${s * x},-30 ${s * (x + 12)},-20,1 ${s * x},12,1`), 'navy', { sy: -5 }),
    ),
  ];
  return figure(
    [
      horn(-1),
      horn(1),
      part(
        puff(
          '-64,-262 -20,-284 26,-284 70,-260 116,-214 148,-150 152,-84 126,-28 70,-4 0,2 -70,-4 -126,-28 -152,-84 -148,-150 -116,-214',
          0.6,
        ),
        coat,
        {
          sx: -26,
          sy: -20,
          light: 8,
          inside: line(
            'M-126 -120q7 12 14 0q7 12 14 0M96 -128q7 12 14 0q7 12 14 0M-48 -24q7 12 14 0q7 12 14 0M26 -22q7 12 14 0q7 12 14 0',
            coat[1],
            6,
          ),
        },
      ),
      ...paw(-1),
      ...paw(1),
      part(
        smooth('-80,-236 -34,-250 0,-238 34,-250 80,-236 96,-184 74,-118 34,-72 0,-60 -34,-72 -74,-118 -96,-184'),
        ['#5E74C9', '#43539C', '#9DB0F2'],
        { sx: -14, sy: -14, light: 7, line: 5 },
      ),
      mask('M-74 -198L-18 -168Q-20 -138 -44 -140Q-72 -148 -74 -198Z') + mask('M74 -198L18 -168Q20 -138 44 -140Q72 -148 74 -198Z'),
      bossEyes(44, -161, 13),
      mask('M-46 -118Q0 -130 46 -118Q40 -90 0 -86Q-40 -90 -46 -118Z'),
      part(smooth('-38,-118,1 -28,-122 -18,-118,1 -26,-66,1'), 'white', { sy: -6 }),
      part(smooth('38,-118,1 28,-122 18,-118,1 26,-66,1'), 'white', { sy: -6 }),
      part(polygon('0,-226 12,-206 0,-182 -12,-206', 2), 'ice', { flat: true, sy: -5 }),
      crown(0, -246, 46, 48),
      gloss(-62, -224, 18, 9, -12),
    ],
    7.5,
  );
}

/** The boss of the volcano: one eye in a crust of cold lava. */
export function emberEye(): string {
  const crust = ['#5B4668', '#3B2C4C', '#8E779E'] as const;
  const flame = (x: number, y: number, s: number) =>
    part(
      smooth(
        `${x - 26 * s},${y} ${x - 30 * s},${y - 34 * s} ${x - 8 * s},${y - 54 * s} ${x - 4 * s},${y - 92 * s},1 ${x + 26 * s},${y - 50 * s} ${x + 30 * s},${y - 20 * s} ${x + 22 * s},${y}`,
      ),
      'orange',
      {
        sx: -6,
        sy: -9,
        light: 6,
      },
    );
  const fist = (s: number) =>
    part(polygon(`${s * 204},-104 ${s * 150},-122 ${s * 112},-84 ${s * 120},-24 ${s * 156},-6 ${s * 206},-24`, 18), crust, {
      sx: -12,
      sy: -12,
      light: 6,
      inside: line(`M${s * 180} -90l${-s * 16} 26l${s * 14} 20`, '#FF9320', 7),
    });
  return figure(
    [
      flame(-86, -222, 1.2),
      flame(86, -222, 1.2),
      flame(-30, -252, 1.5),
      flame(34, -252, 1.4),
      part(polygon('-70,-276 70,-276 130,-220 158,-130 138,-36 80,0 -80,0 -138,-36 -158,-130 -130,-220', 26), crust, {
        sx: -22,
        sy: -18,
        light: 8,
        inside:
          line('M-136 -150l30 16l-8 34l26 22M132 -168l-26 22l12 26l-22 30M-60 -14l14 -28l26 4M40 -12l10 -24', '#FF9320', 9) +
          line('M-136 -150l30 16l-8 34l26 22M132 -168l-26 22l12 26l-22 30', '#FFE56B', 3.5),
      }),
      fist(-1),
      fist(1),
      part(ellipse(0, -168, 84, 74), ['#FFE9C4', '#DDB27E', '#FFFFFF'], { sx: -10, sy: -10, light: 7, line: 5 }),
      form(ellipse(0, -164, 50, 52), ['#FF9320', '#DB5F12', '#FFCE63'], { line: 5, sy: 8, light: 0 }),
      `<ellipse cx="0" cy="-162" rx="15" ry="38" fill="${ink}"/><circle cx="-20" cy="-188" r="10" fill="#fff"/>`,
      part(smooth('-98,-204,1 0,-232 98,-204,1 78,-188 0,-204 -78,-188'), crust, { sy: -6, sx: 0 }),
      mask('M-58 -76H58L44 -42H-44Z') +
        fill('M-44 -76l10 15l10 -15M-10 -76l10 15l10 -15M24 -76l10 15l10 -15M-26 -42l9 -12l9 12M8 -42l9 -12l9 12', '#FFE56B'),
      crown(0, -252, 48, 50),
    ],
    7.5,
  );
}
