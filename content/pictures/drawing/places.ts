// The five regions: the scenes of the stage cards, and the ground of battles.
import { at, box, type Colour, ellipse, fill, glow, line, newId, random, short, type Tone } from './core';
import { flameLizard, iceBeard, lavaToad, mistSpider, snowyWarden, woodWarden } from './elites';
import { basalt, dunes, type Floor, ice, planks, slabs } from './floors';
import { type Light, lightOf, type Tint } from './lights';
import { emberEye, forestSpirit, frostFang, mireQueen, mushroomElder, rockCrab, sandColossus, thornBoar, toadKing } from './monsters';
import { bush, firefly, gradient, grassTuft, mist, pine, rock, toadstool, tree, woods } from './scenery';

/** Draws a tree, rock or plant at x, y. `seed` varies its shape. */
type Stand = (x: number, y: number, scale: number, seed?: number) => string;

/** The boss or elder in a scene. */
interface Ruler {
  draw: () => string;
  scale: number;
  /** Position of the shining eyes at night: distance from the middle, and height. */
  eyes?: readonly [x: number, y: number];
}

export interface Place {
  name: string;
  /** Sky from top to bottom. */
  sky: [string, string, string];
  sun: string;
  /** Colours of the woods or rocks in the distance and nearby. */
  far: string;
  near: string;
  /** Light edge and main colour of the ground. */
  ground: [string, string];
  /** Details on the path. */
  floor: Floor;
  /** Colours of the path, its edge, the details on it (lower edge, two tops), and pebbles (dark, light). */
  path: string;
  rim: string;
  slabs: [string, string, string];
  pebbles: [string, string];
  /** Colours of the grass beside the path: outer, middle, inner. */
  grass: [string, string, string];
  tufts: string;
  leaves: [string, string, string];
  /** Colour of the dark sides. */
  side: string;
  /** Opacity of the fog banks. */
  fog: number;
  ruler: () => string;
  /** Position of the boss's eyes: distance from the middle, and height. */
  eyes: readonly [x: number, y: number];
  /** The elders, which end the other stages of the region. */
  elders: readonly [Ruler, Ruler, ...Ruler[]];
  /** Scenery: two tall ones, two low ones, a small one. */
  stands: [Stand, Stand, Stand, Stand, Stand];
}

const dead = { colour: ['#7F7A8E', '#5C586E', '#A9A4B8'] as Tone, trunk: ['#6A5F73', '#4A4358', '#8D8298'] as Tone };
const line4 = (colour: string, paths: string) =>
  `<g fill="${colour}" stroke="${colour}" stroke-width="9" stroke-linejoin="round">${paths}</g>`;

const cactus: Stand = (x, y, scale) => {
  const stem = box(-13, -104, 26, 104, 13);
  const arms = 'M-13 -34H-30Q-44 -34 -44 -48V-68a9 9 0 0 1 18 0V-52H-13ZM13 -50H28V-76a9 9 0 0 1 18 0V-48Q46 -32 30 -32H13Z';
  return at(
    x,
    y,
    scale,
    line4('#2B5A55', `<path d="${stem}"/><path d="${arms}"/>`) +
      fill(arms, '#58A66F') +
      fill(stem, '#6DBB7C') +
      line('M-4 -90V-10M6 -84V-16', '#438E66', 4) +
      fill(ellipse(0, -106, 9, 7), '#F7799A'),
  );
};

const crystal =
  (base: string, dark: string, light: string, edge: string): Stand =>
  (x, y, scale) => {
    const shape = 'M-34 0L-44 -40L-28 -62L-14 -34L-4 -96L16 -112L28 -88L24 -30L40 -52L50 -34L42 0Z';
    return at(
      x,
      y,
      scale,
      line4(edge, `<path d="${shape}"/>`) +
        fill(shape, base) +
        fill('M-4 -96L16 -112L12 0H-12ZM-44 -40L-28 -62L-26 0H-34Z', light) +
        fill('M28 -88L24 -30L26 0H12L16 -112ZM50 -34L42 0H30L40 -52Z', dark),
    );
  };

const withLook =
  (
    draw: (x: number, y: number, scale: number, look: { colour?: Colour; trunk?: Colour; line?: string; seed?: number }) => string,
    colour?: Colour,
    dark?: string,
  ): Stand =>
  (x, y, scale, seed = 1) =>
    draw(x, y, scale, { seed, ...(colour && { colour }), ...(dark && { line: dark }) });

export const places: Place[] = [
  {
    name: 'forest',
    sky: ['#9FD8CF', '#DDF1D2', '#F5F5CF'],
    sun: '#FFF9DA',
    far: '#B4DDCB',
    near: '#86C2B6',
    ground: ['#8CCB9C', '#74B98F'],
    floor: slabs,
    path: '#E2DBAE',
    rim: '#B9AE7C',
    slabs: ['#C8BE8C', '#EEE8C4', '#E9E2B9'],
    pebbles: ['#CBC292', '#F5F0D2'],
    grass: ['#5A9F88', '#7FBE98', '#A5D8A6'],
    tufts: '#4F9680',
    leaves: ['#E9A95A', '#D98C62', '#9CC58A'],
    side: '#3F8A86',
    fog: 0.7,
    ruler: forestSpirit,
    eyes: [44, -160],
    elders: [
      { draw: mushroomElder, scale: 1.2 },
      { draw: mistSpider, scale: 1.34 },
      { draw: thornBoar, scale: 1.42 },
      { draw: woodWarden, scale: 1.2 },
    ],
    stands: [withLook(tree), withLook(pine), withLook(bush), withLook(rock), withLook(toadstool)],
  },
  {
    name: 'swamp',
    sky: ['#8FB8C4', '#C5DCC6', '#E9E9BE'],
    sun: '#F4F7CE',
    far: '#A9C9BE',
    near: '#7BA79F',
    ground: ['#93B57F', '#7A9E70'],
    floor: planks,
    path: '#C9C7A0',
    rim: '#8E9470',
    slabs: ['#A5A67E', '#D9D7B4', '#D1CFA9'],
    pebbles: ['#AFAF88', '#E4E3C6'],
    grass: ['#4E8479', '#6DA184', '#90BE92'],
    tufts: '#41766C',
    leaves: ['#7FA66A', '#B9B45E', '#6A9C8A'],
    side: '#35696E',
    fog: 0.7,
    ruler: mireQueen,
    eyes: [42, -164],
    elders: [
      { draw: toadKing, scale: 1.42 },
      { draw: woodWarden, scale: 1.2 },
    ],
    stands: [
      withLook(tree, ['#5E9A7C', '#3F7569', '#94C79B']),
      withLook(pine, ['#4B8A83', '#34666C', '#7FB9A6']),
      withLook(bush, ['#7BA867', '#557F58', '#B0D18C']),
      withLook(rock),
      withLook(toadstool, 'purple'),
    ],
  },
  {
    name: 'desert',
    sky: ['#8ED0E0', '#FBE7BE', '#FFD79A'],
    sun: '#FFF6CF',
    far: '#F0CD9C',
    near: '#D9A877',
    ground: ['#F4D593', '#E6BC76'],
    floor: dunes,
    path: '#F3DFA8',
    rim: '#CDA765',
    slabs: ['#DDBD7C', '#FBEEC8', '#F7E6B8'],
    pebbles: ['#DFC285', '#FFF6DC'],
    grass: ['#D49A5E', '#E4B272', '#EFC98A'],
    tufts: '#A98A4C',
    leaves: ['#C98F58', '#A9B56A', '#E0A45C'],
    side: '#B5713F',
    fog: 0.45,
    ruler: sandColossus,
    eyes: [42, -170],
    elders: [
      { draw: thornBoar, scale: 1.42 },
      { draw: rockCrab, scale: 1.3 },
    ],
    stands: [
      cactus,
      withLook(rock, ['#D9A063', '#A96F42', '#F5CF95'], '#7A4A35'),
      withLook(bush, ['#A3B565', '#74864C', '#D0DC92'], '#56603C'),
      withLook(rock, ['#D9A063', '#A96F42', '#F5CF95'], '#7A4A35'),
      withLook(bush, ['#A3B565', '#74864C', '#D0DC92'], '#56603C'),
    ],
  },
  {
    name: 'snow',
    sky: ['#86B4E6', '#CFE6FA', '#F3F8FF'],
    sun: '#FFFFFF',
    far: '#BCD6F0',
    near: '#93B8DE',
    ground: ['#FFFFFF', '#DCEAF9'],
    floor: ice,
    path: '#D9E6F4',
    rim: '#A3BBD8',
    slabs: ['#B3C8E0', '#F1F7FD', '#E8F1FA'],
    pebbles: ['#BDD0E6', '#FFFFFF'],
    grass: ['#A9C6E4', '#C9DDF1', '#E9F3FC'],
    tufts: '#7FA3C8',
    leaves: ['#FFFFFF', '#B9D2EC', '#FFFFFF'],
    side: '#4A78B0',
    fog: 0.7,
    ruler: frostFang,
    eyes: [44, -161],
    elders: [
      { draw: iceBeard, scale: 1.3 },
      { draw: snowyWarden, scale: 1.2 },
    ],
    stands: [
      withLook(pine, ['#8FB9CF', '#5E8CAE', '#F4FAFF'], '#2B4A78'),
      withLook(pine, ['#7CA9C6', '#5480A6', '#EAF4FD'], '#2B4A78'),
      withLook(bush, ['#E6F0FA', '#AAC3DE', '#FFFFFF'], '#4A6C98'),
      withLook(rock, ['#A9BCD6', '#7A90B2', '#F4FAFF'], '#3A5580'),
      crystal('#8FD5F7', '#5BA9DD', '#D5F3FF', '#2F6397'),
    ],
  },
  {
    name: 'volcano',
    sky: ['#5A4A78', '#B8617A', '#FFB070'],
    sun: '#FFE3A8',
    far: '#8E5C7E',
    near: '#6A4A6E',
    ground: ['#8A6878', '#6E5268'],
    floor: basalt,
    path: '#B59A94',
    rim: '#75596A',
    slabs: ['#8F7680', '#CDB4AA', '#C3A9A1'],
    pebbles: ['#94798A', '#E0CBBF'],
    grass: ['#4E3C56', '#65506A', '#7E6578'],
    tufts: '#FF8A3C',
    leaves: ['#FFB14A', '#FF7A3C', '#D98C62'],
    side: '#35254A',
    fog: 0.3,
    ruler: emberEye,
    eyes: [0, -164],
    elders: [
      { draw: flameLizard, scale: 1.4 },
      { draw: lavaToad, scale: 1.42 },
    ],
    stands: [
      (x, y, scale, seed = 1) => tree(x, y, scale, { ...dead, seed, line: '#2E2440' }),
      crystal('#6B5578', '#4A3A5A', '#927C9E', '#2E2440'),
      withLook(rock, ['#75607F', '#52425F', '#A08BAA'], '#2E2440'),
      withLook(rock, ['#75607F', '#52425F', '#A08BAA'], '#2E2440'),
      crystal('#FF8F3C', '#D9551F', '#FFD67A', '#5A2438'),
    ],
  },
];

function sky({ sky, sun }: Place, width: number, height: number, floor: number): string {
  return (
    heaven(sky, width, height) +
    glow(width / 2, floor * 0.6, 240, sun, 1) +
    fill(ellipse(width / 2, short(floor * 0.48), 104), sun, 'opacity=".85"')
  );
}

const heaven = (sky: Place['sky'], width: number, height: number): string =>
  gradient(0, 0, width, height, [
    [0, sky[0]],
    [0.5, sky[1]],
    [1, sky[2]],
  ]);

/** The sky at a time of the day. */
function skyAt(place: Place, { sky = place.sky, sun, stars }: Light, width: number, height: number): string {
  const next = random(11);
  const star = () => ellipse(short(next() * width), short(next() * height * 0.5), short(1 + next() * 1.6));
  const [colour, x, y, radius] = sun;
  return (
    heaven(sky, width, height) +
    (stars ? fill(Array.from({ length: 34 }, star).join(''), '#FFFFFF', 'opacity=".85"') : '') +
    glow(width * x, height * y, radius * 3, colour, 0.9) +
    fill(ellipse(width * x, height * y, radius), colour)
  );
}

/** Woods and mist, down to the horizon. */
const horizon = ({ far, near, fog }: Place, width: number, floor: number): string =>
  woods(-20, width + 20, floor - 50, 1, far, 41) +
  mist(-20, floor * 0.63, 240, 26, fog * 0.85) +
  mist(width - 200, floor * 0.57, 220, 26, fog * 0.85) +
  woods(-20, 140, floor - 8, 1.25, near, 7) +
  woods(width - 140, width + 30, floor - 8, 1.25, near, 15);

function ground({ ground: [light, base] }: Place, width: number, height: number, floor: number): string {
  const wave = (top: number) =>
    `M0 ${top}Q${short(width * 0.19)} ${top - 18} ${short(width * 0.38)} ${top}T${short(width * 0.73)} ${top - 2}T${width} ${top - 4}V${height}H0Z`;
  return fill(wave(floor + 2), light) + fill(wave(floor + 8), base);
}

/** A strip of the region without figures. */
export const view = (place: Place, width: number, height: number): string =>
  sky(place, width, height, height * 0.8) + horizon(place, width, height * 0.8) + ground(place, width, height, height * 0.8);

function tinted([red, green, blue]: Tint, content: string): string {
  const id = newId();
  return (
    `<filter id="${id}" color-interpolation-filters="sRGB"><feColorMatrix values="${red} 0 0 0 0 0 ${green} 0 0 0 0 0 ${blue} 0 0 0 0 0 1 0"/></filter>` +
    `<g filter="url(#${id})">${content}</g>`
  );
}

/**
 * The scene of a stage card: the boss or elder stands behind the nearest trees. Everything important lies in the middle
 * four fifths.
 */
function scene(place: Place, light: Light, { draw, scale, eyes }: Ruler, width = 560, height = 420): string {
  const { fog, stands, tufts } = place;
  const [tall, other, low, stone, small] = stands;
  const middle = width / 2;
  const floor = height * 0.7;
  const path = `M${middle - 40} ${floor}Q${middle + 60} ${floor + 26} ${middle - 40} ${floor + 56}Q${middle - 130} ${floor + 82} ${middle - 160} ${height}H${middle + 180}Q${middle + 150} ${floor + 82} ${middle + 80} ${floor + 58}Q${middle + 120} ${floor + 26} ${middle + 50} ${floor}Z`;
  const tuft = (x: number, y: number) => grassTuft(x, floor + y, 0.8, tufts);
  const spark = (x: number, y: number) => firefly(x, y, 1.1);
  const shine = (x: number, y: number) => glow(middle + 12 + x * scale, floor - 2 + y * scale, 30, '#FFE24A', 0.7);
  const foreground =
    ground(place, width, height, floor) +
    fill(path, place.path) +
    mist(-40, floor - 6, 260, 26, fog) +
    mist(width - 240, floor, 260, 24, fog) +
    mist(middle - 130, floor + 14, 240, 18, fog * 0.7) +
    tall(54, floor + 66, 1.25, 3) +
    other(width - 50, floor + 68, 1.2, 5) +
    small(124, floor + 84, 0.8) +
    stone(width - 132, floor + 92, 0.7) +
    low(width - 24, floor + 106, 0.8, 4) +
    (tuft(76, 110) + tuft(176, 62) + tuft(380, 58) + tuft(452, 112) + tuft(262, 96));
  return (
    skyAt(place, light, width, height) +
    tinted(light.land, horizon(place, width, floor)) +
    tinted(light.ruler, at(middle + 12, floor - 2, scale, draw())) +
    (eyes ? shine(-eyes[0], eyes[1]) + shine(eyes[0], eyes[1]) : '') +
    tinted(light.land, foreground) +
    (spark(90, 120) + spark(150, 210) + spark(420, 110) + spark(468, 200) + spark(390, 56) + spark(206, 46))
  );
}

/** Scenes for each region: the first two elders, the boss, and other elders. */
export const scenes = (place: Place): (() => string)[] => {
  const [first, second, ...others] = place.elders;
  const boss: Ruler = { draw: place.ruler, scale: 0.74, eyes: place.eyes };
  return [first, second, boss, ...others].map((ruler, i) => () => scene(place, lightOf(i), ruler));
};

/**
 * A part of the path in battles. Parts with different seeds fit together, because only the first two trees cross the
 * edge and these are always the same.
 */
export function battleGround(place: Place, width: number, height: number, seed: number): string {
  const next = random(seed);
  const between = (from: number, to: number) => short(from + next() * (to - from));
  const middle = width / 2;
  // Drawn three times, so that trees which cross one end continue at the other.
  const wrapped = (draw: string) => [-height, 0, height].map((dy) => `<g transform="translate(0 ${short(dy)})">${draw}</g>`).join('');

  // Whole number of waves along the edge of the path, so that the ends fit.
  const swings = 6;
  const edge = (distance: number, side: number) => {
    const step = height / swings / 2;
    let path = `M${middle} 0H${middle + side * distance}`;
    for (let i = 0; i < swings; i++)
      path += `q${side * 14} ${short(step / 2)} 0 ${short(step)}q${-side * 8} ${short(step / 2)} 0 ${short(step)}`;
    return `${path}H${middle}Z`;
  };
  const band = (distance: number, colour: string, dy = 0) =>
    wrapped(`<g transform="translate(0 ${dy})">${fill(edge(distance, -1) + edge(distance, 1), colour)}</g>`);

  const floor = place.floor({ middle, height, colours: place.slabs, next });
  const pebbles = Array.from({ length: 26 }, () =>
    fill(ellipse(middle + between(-257, 257), between(8, height - 8), between(3, 8), between(2, 5)), place.pebbles[next() > 0.5 ? 0 : 1]),
  );
  const tufts = Array.from({ length: 18 }, () =>
    grassTuft(middle + (next() > 0.5 ? 1 : -1) * between(251, 279), between(22, height - 4), between(0.6, 0.95), place.tufts),
  );
  const leaves = Array.from({ length: 7 }, (_, i) =>
    at(
      middle + between(-245, 245),
      between(12, height - 12),
      1,
      fill('M-10 0Q0 -9 10 0Q0 9 -10 0Z', place.leaves[i % 3] as string, 'opacity=".8"'),
      between(0, 180),
    ),
  );
  // Scenery beside the path only, from top to bottom, so that nearer things cover the ones behind.
  const [tall, other, low, stone, small] = place.stands;
  const stand = (draw: Stand, side: number, distance: number, y: number, size: number, i: number) => {
    const x = middle + side * distance;
    const ground = `<ellipse cx="${x}" cy="${short(y)}" rx="${58 * size}" ry="${16 * size}" fill="${place.side}" opacity=".35"/>`;
    return { y, drawn: ground + draw(x, short(y), size, i) };
  };
  const trees = [
    stand(tall, -1, 361, 124, 1.2, 2),
    stand(other, 1, 352, 108, 1.1, 3),
    stand(other, -1, 342, between(310, 350), 1.15, seed + 4),
    stand(tall, 1, 364, between(320, 360), 1.2, seed + 6),
    stand(low, -1, 306, between(385, 410), 0.8, 2),
    stand(stone, 1, 314, between(395, 420), 0.8, 1),
    stand(tall, -1, 368, between(530, 570), 1.3, seed + 9),
    stand(other, 1, 352, between(560, 600), 1.2, 5),
    stand(small, -1, 292, between(590, 620), 1, 1),
    stand(small, 1, 288, between(630, 660), 0.9, 1),
  ];
  const standing = [-height, 0, height]
    .flatMap((dy) => trees.map((t) => ({ y: t.y + dy, drawn: `<g transform="translate(0 ${short(dy)})">${t.drawn}</g>` })))
    .sort((a, b) => a.y - b.y)
    .map((t) => t.drawn);

  return (
    fill(box(0, 0, width, height), place.grass[0]) +
    band(330, place.grass[1]) +
    band(284, place.side, 12).replaceAll('/>', ' opacity=".55"/>') +
    band(284, place.grass[2]) +
    band(270, place.rim) +
    band(266, place.path) +
    [floor, ...pebbles, ...tufts, ...leaves].join('') +
    gradient(
      middle - 315,
      0,
      630,
      height,
      [
        [0, place.side, 0.55],
        [0.22, place.side, 0],
        [0.78, place.side, 0],
        [1, place.side, 0.55],
      ],
      true,
    ) +
    standing.join('')
  );
}
