// The companions (cores): a round body with ears and a tail of their element, and a gold bell. The origin is the middle of the
// feet.
import { blush, box, type Colour, ellipse, eye, figure, fill, gloss, ink, limb, line, part, polygon, puff, smooth } from './core';

type Part = ReturnType<typeof part>;

interface Spirit {
  body: Colour;
  belly: string;
  /** The left ear. The right one is mirrored. */
  ear: (mirror: (points: string) => string) => Part;
  tail: Part;
  /** Ornament on the head. */
  top: Part;
  feet?: Colour;
  /** Cheeks instead of the usual blush. */
  cheeks?: string;
  fierce?: boolean;
}

const flip = (points: string): string =>
  points
    .split(' ')
    .map((point) => {
      const [x, ...rest] = point.split(',');
      return [-Number(x), ...rest].join(',');
    })
    .reverse()
    .join(' ');

/** Every companion has ten parts: tail, two ears, two feet, body, top, face, bell, gloss. */
const spirit = ({ body, belly, ear, tail, top, feet = body, cheeks, fierce }: Spirit): string =>
  figure(
    [
      tail,
      ear((points) => points),
      ear(flip),
      part(ellipse(-18, -6, 11, 8), feet),
      part(ellipse(18, -6, 11, 8), feet),
      part(ellipse(0, -44, 47, 41), body, { sx: -5, inside: fill(ellipse(0, -14, 30, 23), belly) }),
      top,
      eye(-19, -46, 6, 8) +
        eye(19, -46, 6, 8) +
        (cheeks ? fill(ellipse(-33, -35, 7, 5) + ellipse(33, -35, 7, 5), cheeks) : blush(-33, -36, 6) + blush(33, -36, 6)) +
        (fierce ? line('M-28 -60L-12 -54M28 -60L12 -54', ink, 4) : '') +
        line('M-6 -37q3 5 6 0q3 5 6 0', ink, 3),
      part(ellipse(0, -9, 9), 'gold', { sy: -4, light: 3 }),
      gloss(-26, -70, 10, 5.5, -32),
    ],
    5,
  );

const crownOf = (colour: Colour) => part(polygon('-20,-102,3 -10,-92 0,-110,3 10,-92 20,-102,3 16,-80 -16,-80', 3), colour, { sy: -4 });
const tuft = (colour: Colour) => part(smooth('-12,-82 -16,-98 -2,-114,1 4,-100 16,-104,1 14,-82'), colour, { sy: -4 });
const flame = (x: number, y: number, size: number, colour: Colour) =>
  part(
    smooth(
      `${x},${y} ${x + 16 * size},${y - 14 * size} ${x + 10 * size},${y - 34 * size} ${x + 2 * size},${y - 56 * size},1 ${x - 6 * size},${y - 36 * size} ${x - 18 * size},${y - 40 * size},1 ${x - 16 * size},${y - 14 * size}`,
    ),
    colour,
    {
      inside: fill(ellipse(x, y - 10 * size, 8 * size, 12 * size), '#FFF09A'),
    },
  );

/** Drawings by core id. */
export const companions: Record<number, () => string> = {
  // Courage: an acorn with a heart for a tail.
  10001: () =>
    spirit({
      body: ['#F08D2E', '#B8531C', '#FFCB7A'],
      belly: '#FFE3B0',
      ear: (side) => part(smooth(side('-30,-74,1 -46,-96 -66,-98 -74,-88,1 -60,-74 -42,-66')), 'green', { sy: -4 }),
      tail: part('M70 -14C42 -32 38 -52 50 -60C60 -66 68 -58 70 -50C72 -58 80 -66 90 -60C102 -52 98 -32 70 -14Z', 'red', { sy: -5 }),
      top: part(smooth('-34,-78 0,-86 34,-78 26,-98 6,-106 4,-116 -6,-116 -6,-106 -26,-98'), 'brown', { sy: -5 }),
    }),
  // Wind
  20001: () =>
    spirit({
      body: 'teal',
      belly: '#D9FBF2',
      ear: (side) => part(smooth(side('-28,-74,1 -44,-104 -70,-112,1 -62,-92 -72,-80,1 -42,-62')), 'white', { sy: -5 }),
      tail: limb('M40 -18Q76 -14 82 -40T60 -58T66 -38', 'white', 15),
      top: tuft('white'),
    }),
  20002: () =>
    spirit({
      body: ['#3C8FA8', '#235C7C', '#8ED8E4'],
      belly: '#CDEFF5',
      ear: (side) => part(smooth(side('-26,-76,1 -40,-112 -72,-126,1 -66,-104 -82,-94,1 -68,-82 -76,-66,1 -42,-58')), 'white', { sy: -5 }),
      tail: limb('M40 -16Q88 -10 90 -44T58 -62T68 -36', 'teal', 17),
      top: crownOf('gold'),
      fierce: true,
    }),
  // With full cheeks, blowing.
  20003: () =>
    spirit({
      body: ['#8FE0C8', '#4BA69A', '#D6FBEE'],
      belly: '#FFFFFF',
      ear: (side) => part(smooth(side('-26,-76,1 -34,-108 -62,-124,1 -78,-104 -70,-78 -42,-62')), 'green', { sy: -5 }),
      tail: part(puff('40,-10 46,-34 66,-44 90,-36 98,-14 82,-2', 0.6), 'white', { sy: -6 }),
      top: part(smooth('-8,-80 -22,-96 -12,-114 6,-110,1 0,-100 6,-92 26,-104,1 20,-82 8,-80'), 'teal', { sy: -4 }),
      cheeks: '#FF9EA8',
    }),
  // Lightning: small thunderclouds
  30001: () =>
    spirit({
      body: 'lilac',
      belly: '#F1ECFF',
      ear: (side) => part(puff(side('-52,-70 -54,-92 -34,-98 -20,-84 -30,-64'), 0.6), 'white', { sy: -5 }),
      tail: part(polygon('38,-14 66,-34 56,-44 92,-74,2 80,-46 92,-38 50,-4', 3), 'yellow', { sy: -5 }),
      top: part(polygon('4,-122,2 -14,-96 -2,-94 -8,-76,2 14,-102 2,-104', 2), 'yellow', { sy: -3 }),
      cheeks: '#FFDE3D',
    }),
  30002: () =>
    spirit({
      body: 'purple',
      belly: '#EADBFF',
      ear: (side) => part(polygon(side('-30,-66 -46,-84 -40,-96 -62,-124,2 -28,-100 -32,-90 -12,-76'), 2), 'yellow', { sy: -5 }),
      tail: part(puff('42,-12 48,-38 70,-50 94,-40 98,-18 80,-6', 0.6), 'white', { sy: -6 }),
      top: crownOf('gold'),
      cheeks: '#FFDE3D',
      fierce: true,
    }),
  // Ice
  40001: () =>
    spirit({
      body: 'ice',
      belly: '#FFFFFF',
      ear: (side) => part(polygon(side('-40,-58 -64,-94 -42,-110,3 -14,-78'), 3), 'white', { sy: -6 }),
      tail: part(polygon('36,-16 60,-44 88,-52,2 78,-28 92,-14,2 56,-6', 3), 'blue', { sy: -5 }),
      top: part(polygon('0,-118,2 13,-98 6,-80 -6,-80 -13,-98', 2), 'blue', { sy: -5 }),
    }),
  40002: () =>
    spirit({
      body: 'blue',
      belly: '#E2FBFF',
      ear: (side) => part(polygon(side('-42,-54 -78,-88 -54,-100 -50,-124,3 -12,-80'), 3), 'ice', { sy: -6 }),
      tail: part(polygon('36,-16 60,-52 94,-64,2 84,-36 102,-18,2 56,-4', 3), 'ice', { sy: -5 }),
      top: crownOf('white'),
      fierce: true,
    }),
  40003: () =>
    spirit({
      body: ['#A9C8F5', '#6C93D6', '#E4F0FF'],
      belly: '#FFFFFF',
      ear: (side) => part(puff(side('-22,-74 -30,-96 -50,-104 -66,-90 -62,-70 -44,-60'), 0.6), 'ice', { sy: -5 }),
      tail: part(smooth('40,-16 62,-34 88,-30 96,-12 76,0 50,-2'), 'ice', { sy: -5 }),
      top: part(
        'M-40 -94C-40 -106 -18 -112 0 -112C18 -112 40 -106 40 -94C40 -82 18 -76 0 -76C-18 -76 -40 -82 -40 -94ZM-22 -94C-22 -90 -10 -88 0 -88C10 -88 22 -90 22 -94C22 -98 10 -100 0 -100C-10 -100 -22 -98 -22 -94Z',
        'white',
        { sy: -4 },
      ),
    }),
  // Fire
  50001: () =>
    spirit({
      body: 'red',
      belly: '#FFE0A0',
      ear: (side) => part(smooth(side('-40,-60,1 -52,-84 -46,-112,1 -32,-98 -12,-80,1')), 'orange', { sy: -5 }),
      tail: flame(66, -6, 1.15, 'orange'),
      top: flame(0, -78, 0.6, 'yellow'),
    }),
  // A stone that fell from the sky and still glows.
  50002: () =>
    spirit({
      body: ['#8A6A74', '#5C434F', '#C4A2A8'],
      belly: '#FFB45C',
      feet: 'orange',
      ear: (side) => part(polygon(side('-44,-58 -72,-82 -58,-108,3 -34,-102 -14,-80'), 6), ['#8A6A74', '#5C434F', '#C4A2A8'], { sy: -5 }),
      tail: flame(64, -4, 1.25, 'orange'),
      top: part(polygon('-18,-80 -24,-98 -4,-110 16,-102 20,-82', 6), 'orange', { sy: -5 }),
    }),
  50003: () =>
    spirit({
      body: ['#D8324A', '#8E1D3C', '#FF8A84'],
      belly: '#FFCE63',
      ear: (side) => part(polygon(side('-30,-74 -50,-90 -48,-120,3 -14,-82'), 5), 'cream', { sy: -5 }),
      tail: part(smooth('38,-16 70,-18 92,-40 88,-66 74,-74,1 100,-92,1 112,-64 104,-28 76,-4 44,-2'), ['#D8324A', '#8E1D3C', '#FF8A84']),
      top: flame(0, -78, 0.75, 'yellow'),
      fierce: true,
    }),
  // Impact
  60001: () =>
    spirit({
      body: 'brown',
      belly: '#F5D9A8',
      feet: 'red',
      ear: (side) => part(smooth(side('-50,-78 -44,-94 -28,-92 -20,-78 -30,-64 -46,-64')), 'brown', { sy: -4 }),
      tail: part(ellipse(52, -18, 14), 'brown'),
      top: part(box(-42, -76, 84, 14, 7), 'red', { sy: -4 }),
      fierce: true,
    }),
  // Dark
  70001: () =>
    spirit({
      body: ['#5B4A8A', '#3A2C63', '#9383C8'],
      belly: '#8E7CC4',
      ear: (side) => part(smooth(side('-34,-68,1 -58,-98 -88,-96,1 -78,-78 -84,-62,1 -66,-62 -60,-50,1 -40,-50')), 'navy', { sy: -5 }),
      tail: part(smooth('36,-14 64,-14 78,-36,1 66,-40,1 90,-62,1 98,-32,1 88,-34,1 74,-4 44,-2'), 'navy', { sy: -4 }),
      top: tuft('navy'),
    }),
  70002: () =>
    spirit({
      body: 'navy',
      belly: '#9A5CEE',
      ear: (side) => part(smooth(side('-34,-68,1 -58,-108 -96,-104,1 -82,-82 -92,-62,1 -70,-62 -64,-46,1 -40,-48')), 'purple', { sy: -5 }),
      tail: part(smooth('36,-14 64,-14 78,-36,1 66,-40,1 90,-62,1 98,-32,1 88,-34,1 74,-4 44,-2'), 'purple', { sy: -4 }),
      top: crownOf('pink'),
      fierce: true,
    }),
  // A wave of shadow runs ahead of it.
  70003: () =>
    spirit({
      body: ['#6C5BC0', '#45398A', '#A99BEA'],
      belly: '#D0C4FF',
      ear: (side) =>
        part(smooth(side('-30,-72,1 -44,-100 -72,-106 -88,-90 -74,-84,1 -76,-68 -44,-56')), ['#45398A', '#2C2460', '#7D6FCB'], { sy: -5 }),
      tail: part(smooth('36,-8,1 62,-14 74,-38 98,-50 118,-34 102,-32,1 104,-12 78,0 48,0'), ['#45398A', '#2C2460', '#7D6FCB'], { sy: -5 }),
      top: part(smooth('-30,-78,1 -22,-100 2,-112 26,-102 12,-98,1 16,-84 26,-78,1'), ['#45398A', '#2C2460', '#7D6FCB'], { sy: -4 }),
    }),
  // Swords
  80001: () =>
    spirit({
      body: 'grey',
      belly: '#F7FAFF',
      ear: (side) => part(polygon(side('-42,-56 -70,-104,2 -46,-102 -14,-80'), 3), 'ice', { sy: -6 }),
      tail: part(polygon('34,-10 50,-30 96,-74,2 92,-50 62,-18 48,-2', 2), 'ice', { sy: -5 }),
      top: part(smooth('-6,-80 -18,-96 -4,-118 18,-116,1 8,-98 8,-80'), 'red', { sy: -4 }),
    }),
  80002: () =>
    spirit({
      body: ['#4F6BC8', '#33478F', '#9DB4F5'],
      belly: '#E9EEFF',
      ear: (side) => part(polygon(side('-44,-52 -84,-106,2 -54,-112 -12,-82'), 3), 'gold', { sy: -6 }),
      tail: part(polygon('34,-10 50,-34 104,-84,2 100,-54 64,-18 48,-2', 2), 'ice', { sy: -5 }),
      top: crownOf('gold'),
      fierce: true,
    }),
  // Half light, half dark, with a turning disc on the head.
  80003: () =>
    spirit({
      body: 'white',
      belly: '#C3D0EA',
      feet: 'navy',
      ear: (side) => part(ellipse(...(side('-38,-82').split(',').map(Number) as [number, number]), 17), 'navy', { sy: -5 }),
      tail: part(ellipse(58, -16, 17), 'navy', { sy: -5 }),
      top: part(ellipse(0, -96, 21), 'white', {
        sy: -3,
        inside:
          fill('M0 -117A21 21 0 0 1 0 -75A10.5 10.5 0 0 1 0 -96A10.5 10.5 0 0 0 0 -117Z', '#33407F') +
          fill(ellipse(0, -106, 3.5), '#33407F') +
          fill(ellipse(0, -86, 3.5), '#fff'),
      }),
    }),
};
