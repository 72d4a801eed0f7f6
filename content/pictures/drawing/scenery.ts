// Grounds and scenery. Distant things have no outline, near ones a dark one in their own colour. Only figures and buttons have an
// ink outline.
import {
  at,
  box,
  type Colour,
  ellipse,
  fill,
  form,
  glow,
  line,
  newId,
  type Point,
  polygon,
  puff,
  random,
  short,
  smooth,
  type Tone,
  tone,
} from './core';

/** Outline colour of near scenery. */
const sceneryLine = '#1F4560';
const sceneryTones = {
  green: ['#5DB07E', '#3E8A74', '#97D993'],
  pine: ['#4A9C86', '#31777A', '#86CBA2'],
  near: ['#4E9398', '#3F8089', '#6BB0A8'],
  rock: ['#9FBDB2', '#74998F', '#CFE3D4'],
  trunk: ['#6B6272', '#4D4A62', '#8F8490'],
} as const satisfies Record<string, Tone>;

interface Look {
  colour?: Colour;
  trunk?: Colour;
  /** Colour of the outline; empty for none. */
  line?: string;
  /** Varies the shape. */
  seed?: number;
}

const outline = (paths: string, colour: string, width = 9) =>
  colour ? `<g fill="${colour}" stroke="${colour}" stroke-width="${short(width)}" stroke-linejoin="round">${paths}</g>` : '';

/** Pairs of small arcs, for leaves and moss. */
const tufts = (places: string, colour: string) =>
  line(
    places
      .split(' ')
      .map((place) => `M${place}q4.5 8 9 0q4.5 8 9 0`)
      .join(''),
    colour,
    4,
  );

/** Round outline of a treetop. The origin is its lower middle. */
function crown(next: () => number, width: number, height: number): string {
  const points: Point[] = Array.from({ length: 9 }, (_, i) => {
    const angle = Math.PI * (1 + i / 8);
    const reach = 0.86 + next() * 0.22;
    return [Math.cos(angle) * width * reach, -height * 0.42 + Math.sin(angle) * height * 0.62 * reach];
  });
  points.push([width * 0.62, -height * 0.1], [width * 0.15, 0], [-width * 0.35, -height * 0.02], [-width * 0.75, -height * 0.12]);
  return puff(points, 0.6);
}

export function tree(x: number, y: number, scale: number, look: Look = {}): string {
  const { colour = sceneryTones.green, trunk = sceneryTones.trunk, line: dark = sceneryLine, seed = 1 } = look;
  const leaves = crown(random(seed * 77 + 5), 62, 118);
  const stem = smooth('-13,-70 13,-70 14,-20 30,2,1 0,-3 -30,2,1 -14,-20');
  return at(
    x,
    y,
    scale,
    outline(`<path d="${stem}"/><path d="${leaves}" transform="translate(0 -40)"/>`, dark, 9 / Math.max(0.8, scale)) +
      form(stem, trunk, { line: 0, sx: -8, sy: 0, light: 0 }) +
      at(
        0,
        -40,
        1,
        form(leaves, colour, {
          line: 0,
          sx: -14,
          sy: -13,
          light: 6,
          inside: tufts('-35,-64 5,-84 19,-46 -17,-40 -49,-36', tone(colour)[1]),
        }),
      ),
  );
}

export function pine(x: number, y: number, scale: number, look: Look = {}): string {
  const { colour = sceneryTones.pine, trunk = sceneryTones.trunk, line: dark = sceneryLine } = look;
  const layers = (
    [
      [0, 70],
      [-38, 60],
      [-76, 46],
    ] as const
  ).map(([bottom, width]) => {
    const w = (part: number) => short(width * part);
    return `M0 ${bottom - 78}C${w(0.3)} ${bottom - 50} ${w(0.8)} ${bottom - 22} ${width} ${bottom - 10}Q${w(0.7)} ${bottom + 6} ${w(0.36)} ${bottom - 2}Q0 ${bottom + 12} ${w(-0.36)} ${bottom - 2}Q${w(-0.7)} ${bottom + 6} ${-width} ${bottom - 10}C${w(-0.8)} ${bottom - 22} ${w(-0.3)} ${bottom - 50} 0 ${bottom - 78}Z`;
  });
  const silhouettes = layers.map((d) => `<path d="${d}" transform="translate(0 -24)"/>`).join('');
  return at(
    x,
    y,
    scale,
    outline(`${silhouettes}<path d="M-10 -30h20v30h-20z"/>`, dark) +
      fill('M-10 -34h20v34h-20z', tone(trunk)[0]) +
      layers.map((d) => at(0, -24, 1, form(d, colour, { line: 0, sx: -11, sy: -9, light: 5 }))).join(''),
  );
}

export function bush(x: number, y: number, scale: number, look: Look = {}): string {
  const { colour = sceneryTones.green, line: dark = sceneryLine, seed = 3 } = look;
  const next = random(seed * 31);
  const top = (
    [
      [-46, -30],
      [-22, -48],
      [8, -52],
      [36, -38],
    ] as const
  ).map(([px, py]): Point => [px, py - next() * 8]);
  const leaves = puff([[-50, -8], ...top, [52, -12], [34, 2], [0, 5], [-34, 2]], 0.6);
  return at(
    x,
    y,
    scale,
    outline(`<path d="${leaves}"/>`, dark) +
      form(leaves, colour, { line: 0, sx: -10, sy: -10, light: 5, inside: tufts('-28,-28 4,-34 16,-14 -12,-12', tone(colour)[1]) }),
  );
}

export function rock(x: number, y: number, scale: number, look: Look = {}): string {
  const { colour = sceneryTones.rock, line: dark = sceneryLine } = look;
  const stone = polygon('-34,0 -40,-22 -18,-40 14,-42 36,-24 40,0', 12);
  return at(x, y, scale, outline(`<path d="${stone}"/>`, dark) + form(stone, colour, { line: 0, sx: -9, sy: -9, light: 5 }));
}

export function toadstool(x: number, y: number, scale: number, look: Look = {}): string {
  const { colour = 'orange', line: dark = sceneryLine } = look;
  const stem = box(-9, -26, 18, 28, 7);
  const cap = 'M-28 -20C-30 -46 -14 -54 0 -54C14 -54 30 -46 28 -20C16 -14 -16 -14 -28 -20Z';
  const dots = fill(ellipse(-11, -36, 5, 4) + ellipse(8, -43, 6, 4) + ellipse(14, -27, 5, 4), '#fff', 'opacity=".75"');
  return at(
    x,
    y,
    scale,
    outline(`<path d="${stem}"/><path d="${cap}"/>`, dark, 8) +
      form(stem, ['#F6EACB', '#CDBF9C', '#fff'], { line: 0 }) +
      form(cap, colour, { line: 0, sx: -6, inside: dots }),
  );
}

export const grassTuft = (x: number, y: number, scale: number, colour = '#4F9680'): string =>
  at(x, y, scale, line('M-9 0Q-9 -9 -14 -14M0 0V-18M9 0Q9 -9 14 -14', colour, 5));

/** A flat bank of fog. */
export function mist(x: number, y: number, width: number, height: number, opacity = 0.5): string {
  const hump = (at: number, dy: number, rx: number, ry: number) =>
    ellipse(x + width * at, y + height * dy, short(width * rx), short(height * ry));
  const bars = box(x, y, width, height, height / 2) + box(x + width * 0.3, y + height * 1.25, width * 0.5, height * 0.42, height * 0.21);
  return fill(bars + hump(0.36, 0.35, 0.2, 0.85) + hump(0.62, 0.4, 0.14, 0.6), '#F2FBF4', `opacity="${opacity}"`);
}

export const firefly = (x: number, y: number, scale = 1): string =>
  glow(x, y, 16 * scale, '#FFF2A0', 0.9) + fill(ellipse(x, y, short(3.4 * scale)), '#FFFCE0');

/** A rectangle with a gradient from top to bottom, or from left to right. Stops are offset, colour and opacity. */
export function gradient(
  x: number,
  y: number,
  width: number,
  height: number,
  stops: readonly (readonly [number, string, number?])[],
  sideways = false,
): string {
  const id = newId();
  const colours = stops.map(([offset, colour, alpha = 1]) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${alpha}"/>`);
  return `<linearGradient id="${id}" x2="${sideways ? 1 : 0}" y2="${sideways ? 0 : 1}">${colours.join('')}</linearGradient><rect x="${x}" y="${y}" width="${width}" height="${height}" fill="url(#${id})"/>`;
}

/** A row of flat trees. */
export function woods(from: number, to: number, y: number, scale: number, colour: string, seed: number, step = 60): string {
  const next = random(seed);
  let drawn = '';
  for (let x = from; x < to; x += step * scale * (0.7 + next() * 0.6)) {
    const size = scale * (0.8 + next() * 0.55);
    const height = 120 + next() * 60;
    const h = (part: number) => short(-height * part);
    const fir = `M-8 4V-20H8V4ZM0 ${h(1.2)}C14 ${h(0.7)} 40 -40 54 -20Q0 4 -54 -20C-40 -40 -14 ${h(0.7)} 0 ${h(1.2)}Z`;
    drawn += at(x, y, size, fill(next() > 0.45 ? `M-9 4V${h(0.5)}H9V4Z${crown(next, 52, height)}` : fir, colour));
  }
  return drawn;
}

/**
 * A clearing in the woods at dusk, 750 wide, with small lights below `top`. The ground begins at `floor`; `grass` is its
 * number of tufts.
 */
export function duskGlade({ height, floor, top, grass }: { height: number; floor: number; top: number; grass: number }): string {
  const next = random(9);
  const dusk: Colour = ['#5E9A8C', '#437A7A', '#93CBA8'];
  const lights = Array.from({ length: 24 }, () =>
    fill(ellipse(80 + next() * 590, top + next() * (floor - top - 80), 2.5 + next() * 4), '#FFF6C8', `opacity="${0.5 + next() * 0.5}"`),
  );
  const tufts = Array.from({ length: grass }, () => grassTuft(next() * 750, floor + 40 + next() * 170, 0.7, '#4F8C78'));
  return (
    gradient(0, 0, 750, floor + 40, [
      [0, '#6C7FC9'],
      [0.5, '#C9A9D8'],
      [1, '#FFDFB8'],
    ]) +
    glow(375, floor - 210, 430, '#FFF3C8', 0.95) +
    mist(-50, top + 130, 240, 34, 0.45) +
    mist(540, top + 180, 260, 34, 0.45) +
    woods(-40, 800, floor - 60, 1.2, '#A79CC9', 21, 52) +
    woods(-40, 800, floor - 20, 1, '#8387B5', 5, 50) +
    fill(`M0 ${floor - 30}Q190 ${floor - 78} 375 ${floor - 50}T750 ${floor - 40}V${height}H0Z`, '#8CBF9A') +
    fill(`M0 ${floor - 6}Q160 ${floor - 40} 360 ${floor - 18}T750 ${floor - 12}V${height}H0Z`, '#6FA98B') +
    tree(0, floor + 20, 1.7, { seed: 8, colour: dusk }) +
    tree(756, floor + 24, 1.6, { seed: 3, colour: dusk }) +
    lights.join('') +
    tufts.join('')
  );
}
