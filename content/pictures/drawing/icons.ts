// Icons. Each is drawn in a box of 100 x 100 around 0,0, and must be recognizable at 32 pixels.
import {
  box,
  type Colour,
  ellipse,
  figure,
  fill,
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
  starPoints,
} from './core';

const chestBands = 'M-26 -20h12v70h-12zM14 -20h12v70h-12z';
const piece = (x: number, y: number, radius: number) => form(ellipse(x, y, radius), 'gold', { line: 3, sy: -4, light: 3 });
/** What lies in an open chest. */
export const treasure = (): string =>
  fill(ellipse(0, -8, 38, 20), '#FFF3A6') + piece(-22, -12, 11) + piece(22, -12, 11) + piece(0, -18, 13);
const cog = Array.from({ length: 32 }, (_, i): Point => {
  const angle = ((i * 11.25 - 95.6) * Math.PI) / 180;
  const radius = i % 4 < 2 ? 46 : 34;
  return [Math.cos(angle) * radius, Math.sin(angle) * radius];
});

export const icons = {
  bolt: () => figure([part(polygon('14,-48 -30,8 -6,8 -16,48 32,-14 8,-14 26,-48', 5), 'yellow', { sx: -5, sy: -5, light: 5 })]),
  coin: () =>
    figure([
      part(ellipse(0, 0, 44), 'gold', { sx: -4, sy: -6, light: 5 }),
      form(ellipse(0, -1, 30), ['#F2A31F', '#FFD75E', '#C9770C'], { line: 0, sx: 0, sy: -4, light: 4 }),
      form(smooth('-16,16,1 -16,-8 14,-20,1 16,4 0,16'), ['#FFE88F', '#FFC94A', '#fff'], { line: 3.5, sy: -3, light: 3 }) +
        line('M-16 18L4 -4', ink, 3),
      gloss(-26, -24, 10, 6, -42),
    ]),
  gem: () =>
    figure([
      part(polygon('-28,-36 28,-36 46,-10 0,44 -46,-10', 6), 'pink', {
        line: 0,
        sx: 0,
        sy: 0,
        light: 0,
        inside:
          fill('M-46 -10H46L0 46Z', '#E0468A') +
          fill('M-20 -10H20L0 44Z', '#FF7BB0') +
          fill('M-28 -38L-20 -10H-48ZM28 -38L20 -10H48Z', '#FFB3D3') +
          fill('M-28 -38H28L20 -10H-20Z', '#FFDCEB'),
      }),
      line('M-44 -10H44M-20 -10L0 40L20 -10L26 -34M-20 -10L-26 -34', '#A92E66', 3, 'opacity=".55"'),
      gloss(-20, -27, 12, 5, 0, 1),
    ]),
  chest: (colour: Colour = 'brown') =>
    figure([
      part(box(-46, -8, 92, 48, 12), colour, { sx: -4, inside: fill(chestBands, '#FFC233') }),
      part('M-48 0V-12C-48 -32 -34 -42 -16 -42H16C34 -42 48 -32 48 -12V0Z', colour, {
        sx: -4,
        sy: -6,
        light: 5,
        inside: fill('M-26 -50h12v60h-12zM14 -50h12v60h-12z', '#FFC233'),
      }),
      part(box(-13, -12, 26, 28, 9), 'gold', { sy: -4 }),
      `<circle cx="0" cy="-1" r="4" fill="${ink}"/><path d="M0 0v8" stroke="${ink}" stroke-width="4" stroke-linecap="round"/>`,
      gloss(-34, -28, 9, 5, -38),
    ]),
  /** `content` lies in it, and is hidden below the edge. */
  openChest: (colour: Colour = 'brown', content = '') =>
    figure([
      part('M-42 -8L-48 -34C-46 -56 -30 -60 -16 -60H16C30 -60 46 -56 48 -34L42 -8Z', colour, {
        sy: -5,
        light: 5,
        inside: fill('M-28 -70h12l3 60h-12zM28 -70h-12l-3 60h12z', '#FFC233'),
      }),
      form(box(-40, -34, 80, 40, 10), ['#5A2B3C', '#3B1B33', '#5A2B3C'], { light: 0, sy: 8 }),
      content,
      part(box(-46, -6, 92, 46, 12), colour, { sx: -4, inside: fill(chestBands, '#FFC233') }),
      part(box(-12, -10, 24, 24, 8), 'gold', { sy: -4 }),
    ]),
  shop: () =>
    figure([
      part(box(-38, -10, 76, 52, 8), 'cream', { sx: -4 }),
      form(box(-26, 8, 24, 36, 6), 'brown', { line: 3 }) + form(box(6, 8, 24, 18, 5), 'ice', { line: 3 }),
      part('M-34 -42H34L48 -8C48 6 30 8 24 -4C18 8 4 8 0 -4C-4 8 -18 8 -24 -4C-30 8 -48 6 -48 -8Z', 'red', {
        sy: -6,
        light: 5,
        inside: fill('M-12 -44h24l4 40q-4 12 -16 12t-16 -12ZM-60 -44h26l-14 52h-20ZM60 -44h-26l14 52h20Z', '#FFF3DA'),
      }),
      gloss(-28, -30, 8, 5, -20),
    ]),
  equip: () =>
    figure([
      limb('M-34 34L32 -34', 'ice', 15),
      limb('M-36 8L-10 34', 'gold', 10),
      limb('M-42 42L-30 30', 'red', 11),
      part(smooth('-18,-24,1 12,-32 40,-24,1 42,6 28,32 11,44,1 -6,32 -20,6'), 'blue', { sx: -4, sy: -6, light: 5 }),
      form(polygon(starPoints(11, 5, 18, 8.5), 3), 'gold', { line: 3.5, sy: -4, light: 3 }),
    ]),
  battle: () =>
    figure([
      limb('M-36 -38L26 30', 'ice', 17),
      limb('M36 -38L-26 30', 'ice', 17),
      limb('M10 38L36 12', 'gold', 12),
      limb('M-10 38L-36 12', 'gold', 12),
      limb('M32 34L42 44', 'red', 12),
      limb('M-32 34L-42 44', 'red', 12),
      part(ellipse(0, -2, 15), 'red', { sy: -5 }),
      gloss(-4, -8, 5, 4, -20),
    ]),
  island: () =>
    figure([
      part(smooth('-48,12 0,2 48,12 30,36 0,48 -30,36'), ['#C98A55', '#8F5636', '#F2BC86'], { sx: -4 }),
      part(smooth('-50,10 -24,-6 0,-10 26,-6 50,10 24,20 0,18 -24,22'), 'green', { sy: -5 }),
      limb('M-14 6Q-18 -12 -10 -24', 'brown', 10),
      part(puff('-34,-26 -22,-44 0,-44 10,-26 -4,-14 -24,-14', 0.6), 'moss', { sy: -6 }),
      part(box(12, -12, 24, 20, 3), 'cream'),
      part(polygon('24,-34 42,-10 6,-10', 4), 'red', { sy: -4 }),
    ]),
  mail: () =>
    figure([
      part(box(-46, -32, 92, 66, 12), 'cream', { sx: -3 }),
      line('M-40 28L-12 2M40 28L12 2', '#D9B97E', 4),
      part('M-44 -26Q-42 -32 -36 -32H36Q42 -32 44 -26L6 8Q0 12 -6 8Z', 'white', { sy: -5 }),
      part(ellipse(0, 6, 12), 'red', { sy: -4 }),
      gloss(-28, -22, 8, 4, 0, 0.9),
    ]),
  gift: () =>
    figure([
      part(box(-38, -8, 76, 50, 10), 'purple', { sx: -4, inside: fill('M-9 -20h18v80h-18z', '#FFC233') }),
      part(box(-46, -22, 92, 24, 9), 'purple', { sy: -5, inside: fill('M-10 -40h20v80h-20z', '#FFE27A') }),
      part(smooth('0,-22,1 -12,-46 -36,-46 -34,-26'), 'gold', { sy: -4 }),
      part(smooth('0,-22,1 12,-46 36,-46 34,-26'), 'gold', { sy: -4 }),
      part(ellipse(0, -24, 8), 'gold', { sy: -3 }),
    ]),
  trophy: () =>
    figure([
      limb('M-26 -30Q-50 -30 -44 -10Q-40 4 -22 4', 'gold', 10),
      limb('M26 -30Q50 -30 44 -10Q40 4 22 4', 'gold', 10),
      part(box(-8, 12, 16, 22, 3), 'gold'),
      part(box(-26, 28, 52, 16, 7), 'brown'),
      part('M-32 -44H32C34 -8 22 20 0 20C-22 20 -34 -8 -32 -44Z', 'gold', { sx: -5, sy: -6, light: 5 }),
      form(polygon(starPoints(0, -14, 15, 7), 3), 'cream', { line: 3, sy: -3, light: 2 }),
    ]),
  calendar: () =>
    figure([
      part(box(-42, -36, 84, 78, 14), 'white', { sx: -3 }),
      part('M-42 -10V-24Q-42 -36 -28 -36H28Q42 -36 42 -24V-10Z', 'red', { sy: -5 }),
      limb('M-20 -44V-30', 'grey', 10),
      limb('M20 -44V-30', 'grey', 10),
      line('M-18 14L-4 28L22 2', '#2E9434', 11),
    ]),
  lamp: () =>
    figure([
      limb('M-16 -36Q0 -56 16 -36', 'brown', 8),
      part(box(-20, -38, 40, 14, 6), 'red', { sy: -4 }),
      part(smooth('0,-28 30,-20 38,6 28,28 0,34 -28,28 -38,6 -30,-20'), 'orange', {
        sx: -5,
        sy: -6,
        light: 5,
        inside: line('M-14 -30Q-26 4 -14 36M14 -30Q26 4 14 36', '#DB5F12', 4),
      }),
      form(ellipse(0, 6, 11, 14), ['#FFF09A', '#FFCB2B', '#fff'], { line: 0 }),
      part(box(-18, 28, 36, 12, 6), 'red', { sy: -4 }),
    ]),
  scroll: () =>
    figure([
      part(box(-32, -36, 64, 72, 6), 'cream', { sx: -4 }),
      line('M-18 -14h36M-18 2h36M-18 18h20', '#C99E5D', 6),
      part(box(-42, -46, 84, 18, 9), 'orange', { sy: -5 }),
      part(box(-42, 30, 84, 18, 9), 'orange', { sy: -5 }),
    ]),
  bag: () =>
    figure([
      limb('M-16 -28Q0 -58 16 -28', 'brown', 9),
      part(smooth('-26,-34 26,-34 44,4 36,38 0,43 -36,38 -44,4'), 'brown', { sx: -5, light: 5 }),
      part(smooth('-32,-32 32,-32 38,-6 0,12 -38,-6'), ['#D98B50', '#A35D30', '#FFC894'], { sy: -5 }),
      part(box(-10, -2, 20, 24, 7), 'gold', { sy: -4 }),
    ]),
  gear: () =>
    figure([part(polygon(cog, 4), 'grey', { sx: -4, sy: -6, light: 5 }), form(ellipse(0, 0, 15), 'navy', { line: 4, sy: 4, light: 0 })]),
  lock: () =>
    figure([
      limb('M-17 -6V-20A17 17 0 0 1 17 -20V-6', 'grey', 12),
      part(box(-32, -10, 64, 50, 13), 'gold', { sx: -4, light: 5 }),
      `<circle cx="0" cy="11" r="7" fill="${ink}"/><path d="M0 13v12" stroke="${ink}" stroke-width="7" stroke-linecap="round"/>`,
    ]),
  tick: () => figure([limb('M-30 2L-8 24L32 -22', 'green', 24)]),
  cross: () => figure([limb('M-24 -24L24 24M24 -24L-24 24', 'white', 20)]),
  plus: () => figure([limb('M0 -24V24M-24 0H24', 'white', 18)]),
  skull: () =>
    figure([
      part(smooth('0,-46 38,-32 44,2 26,18 24,38 -24,38 -26,18 -44,2 -38,-32'), 'white', { sx: -5, sy: -6, light: 4 }),
      `<ellipse cx="-18" cy="-2" rx="11" ry="13" fill="${ink}"/><ellipse cx="18" cy="-2" rx="11" ry="13" fill="${ink}"/><path d="M0 10l-6 10h12ZM-8 28v12M8 28v12" fill="${ink}" stroke="${ink}" stroke-width="4"/>`,
    ]),
  video: () =>
    figure([
      part(box(-46, -34, 92, 68, 13), 'navy', {
        sx: -3,
        light: 4,
        inside: [-30, -10, 10, 30].map((x) => fill(box(x - 5, -29, 10, 9, 2) + box(x - 5, 20, 10, 9, 2), '#FFF3DA')).join(''),
      }),
      form(polygon('-14,-18 20,0 -14,18', 4), 'yellow', { line: 3.5, sy: -4 }),
    ]),
  heart: () =>
    figure([
      part('M0 40C-60 4 -44 -42 -20 -40C-8 -39 0 -28 0 -22C0 -28 8 -39 20 -40C44 -42 60 4 0 40Z', 'red', { sx: -5, sy: -6, light: 5 }),
      gloss(-26, -22, 8, 6, -32),
    ]),
  clock: () => figure([part(ellipse(0, 2, 42), 'white', { sx: -4, sy: -6 }), line('M0 -20V4L16 14', ink, 8)]),
  /** Experience: the liquid has the colour of its orbs. */
  potion: () =>
    figure([
      part(box(-10, -44, 20, 20, 4), 'ice'),
      part(ellipse(0, 10, 34), 'ice', {
        sx: -4,
        inside: fill('M-50 4Q-20 -6 0 4T50 4V60H-50Z', '#2ED8B4') + fill(ellipse(-8, 22, 5) + ellipse(10, 14, 4), '#D5FFF3'),
      }),
      part(box(-14, -50, 28, 12, 5), 'brown', { sy: -3 }),
      gloss(-18, -4, 7, 5, -52),
    ]),
  map: () =>
    figure([
      part(polygon('-44,-30 -15,-40 15,-30 44,-40 44,30 15,40 -15,30 -44,40', 4), 'cream', {
        sx: 0,
        inside:
          fill('M-15 -50H15V50H-15Z', '#E0C38C', 'opacity=".5"') +
          line('M-30 18Q-16 -14 4 4T30 -18', '#DB5F12', 6, 'stroke-dasharray="2 12"'),
      }),
      line('M24 -24l12 12M36 -24l-12 12', '#F04A3E', 7),
    ]),
  megaphone: () =>
    figure([
      limb('M-17 14L-9 38', 'brown', 13),
      part(smooth('-36,-14,1 -12,-18 18,-42,1 20,36,1 -12,16 -36,14,1'), 'red', { sx: -3, light: 5 }),
      part(box(-48, -16, 20, 32, 8), 'cream', { sy: -5 }),
      part(ellipse(20, -3, 12, 38), 'cream', { sx: -3 }),
      line('M40 -24L47 -29M42 -3H50M40 18L47 23', '#FFCB2B', 7),
    ]),
  meal: () =>
    figure([
      part(ellipse(0, -8, 42, 16), ['#FFF3DA', '#EBD3A4', '#FFFFFF']),
      part(ellipse(-14, -20, 16, 13), 'orange', { sy: -5 }),
      part(ellipse(14, -20, 17, 14), 'green', { sy: -5 }),
      part(ellipse(0, -26, 15, 13), 'red', { sy: -5 }),
      part('M-46 -8H46C46 22 24 40 0 40C-24 40 -46 22 -46 -8Z', 'blue', {
        sx: -4,
        light: 6,
        inside: line('M-44 8q11 10 22 0q11 10 22 0q11 10 22 0q11 10 22 0', '#93D8FF', 4),
      }),
      gloss(-30, 2, 8, 5, 60),
    ]),
  piggy: () =>
    figure([
      part(box(-28, 22, 16, 20, 6), 'gold'),
      part(box(12, 22, 16, 20, 6), 'gold'),
      part(smooth('-30,-24,1 -36,-44 -20,-40 -12,-28,1'), 'gold'),
      limb('M38 0q10 -2 7 -14', 'gold', 7),
      part(ellipse(0, 4, 44, 33), 'gold', { sx: -5, light: 5 }),
      part(ellipse(-30, 6, 13, 14), ['#FFD75E', '#E29A1A', '#FFF3B8'], { sy: -4 }),
      fill(ellipse(-34, 6, 2.5, 4) + ellipse(-26, 6, 2.5, 4), ink),
      fill(ellipse(-14, -8, 4, 5.5), ink),
      line('M-2 -22H18', ink, 7),
      part(polygon('-4,-50 20,-50 28,-40 8,-24 -12,-40', 3), 'pink', { sy: -4 }),
    ]),
  anvil: () =>
    figure([
      part(polygon('-20,43 -12,19 12,19 20,43', 4), 'navy', { sx: -3 }),
      part(box(-30, 35, 60, 13, 5), 'navy', { sy: -4 }),
      part(smooth('-48,-7,1 -28,-9 44,-9,1 44,9 24,19 -18,21 -28,7 -44,5'), 'stone', { sx: -3, sy: -6 }),
      limb('M-6 -21L26 -43', 'brown', 10),
      part(polygon('-26,-27 -12,-45 10,-27 -4,-9', 4), 'grey', { sy: -5 }),
    ]),
  capsules: () =>
    figure([
      part(box(-34, 6, 68, 38, 10), 'red', { sx: -4 }),
      part(ellipse(0, -14, 34, 33), ['#DDF3FF', '#A3D4F2', '#FFFFFF'], { sx: -4 }),
      ...(
        [
          [-14, 0, 'yellow'],
          [14, 0, 'green'],
          [0, -16, 'purple'],
          [-2, 6, 'pink'],
        ] as const
      ).map(([x, y, colour]) => form(ellipse(x, y, 11), colour, { line: 3, sy: -3, light: 2.5 })),
      part(box(-40, 8, 80, 11, 5), 'gold', { sy: -4 }),
      form(ellipse(0, 31, 8), 'cream', { line: 3, sy: -2 }),
      gloss(-18, -32, 8, 5, -32),
    ]),
  wheel: () =>
    figure([
      part(ellipse(0, 2, 43), 'gold', { sx: -4, sy: -6, light: 5 }),
      fill(ellipse(0, 2, 33), '#FFF3DA', `stroke="${ink}" stroke-width="3.5"`),
      fill(
        'M0 2L0 -31A33 33 0 0 1 28.600 -14.500ZM0 2L28.600 18.500A33 33 0 0 1 0 35ZM0 2L-28.600 18.500A33 33 0 0 1 -28.600 -14.500Z',
        '#F04A3E',
      ),
      line('M0 -31V35M-28.600 -14.500L28.600 18.500M-28.600 18.500L28.600 -14.500', ink, 3),
      part(ellipse(0, 2, 9), 'gold', { sy: -3 }),
      part(polygon('-11,-50 11,-50 0,-26', 3), 'blue', { sy: -4 }),
    ]),
  tent: () =>
    figure([
      limb('M0 -27V-45', 'brown', 7),
      part(polygon('0,-49,2 28,-41,2 0,-31,2', 2), 'red', { sy: -3 }),
      part(polygon('0,-31 48,47 -48,47', 8), 'orange', {
        sx: -5,
        light: 5,
        inside: fill('M-10 -35L-34 49H-16L-4 -35ZM10 -35L34 49H16L4 -35Z', '#FFF3DA'),
      }),
      form('M0 11L16 49H-16Z', ['#5A2B3C', '#3B1B33', '#5A2B3C'], { light: 0 }),
    ]),
  friends: () =>
    figure([
      part(smooth('4,40,1 6,12 26,4 46,14 48,40,1'), 'green'),
      part(ellipse(26, -10, 18), 'skin'),
      part(smooth('8,-14,1 12,-32 36,-34 44,-12,1 28,-20'), 'brown', { sy: -4 }),
      part(smooth('-46,40,1 -44,14 -20,4 4,14 8,40,1'), 'blue'),
      part(ellipse(-18, -12, 21), 'skin'),
      part(smooth('-39,-16,1 -36,-38 -6,-42 4,-14,1 -16,-24'), 'orange', { sy: -4 }),
      fill(ellipse(-25, -8, 3, 4.5) + ellipse(-11, -8, 3, 4.5), ink),
    ]),
};
