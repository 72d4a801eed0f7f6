// Parts of the interface: buttons, panels, ribbons, cells, bars. Sizes are design units. x, y is the upper left corner of the
// face; outline and shadow lie outside.
import {
  at,
  box,
  type Colour,
  clip,
  ellipse,
  figure,
  fill,
  form,
  gloss,
  ink,
  line,
  part,
  polygon,
  rays,
  starPoints,
  type Tone,
  text,
  tone,
} from './core';
import { glyphPath } from './glyphs';

/** The ink shape behind a part, with its shadow. */
export const plate = (x: number, y: number, width: number, height: number, radius: number, outline = 5, drop = 6): string => {
  const silhouette = (dy: number) => box(x - outline, y - outline + dy, width + 2 * outline, height + 2 * outline, radius + outline);
  return fill(silhouette(drop), ink, 'opacity=".28"') + fill(silhouette(0), ink);
};

// ---------- Buttons ----------

interface ButtonLook {
  radius?: number;
  gloss?: boolean;
}

/** A button with a lower lip, a lighter upper half and a highlight. */
export function button(x: number, y: number, width: number, height: number, colour: Colour | 'off', look: ButtonLook = {}): string {
  const { radius = Math.min(26, height * 0.34), gloss: shiny = height >= 50 } = look;
  const off = colour === 'off';
  const [base, shade, light]: Tone = off ? ['#B9C0CF', '#8D96AC', '#D9DEE8'] : tone(colour);
  const face = height - (height < 50 ? 5 : 9);
  const edge = Math.min(radius * 1.4, width / 2);
  // The middle is straight, so that the picture can be stretched.
  const lit = `M${x} ${y}H${x + width}V${y + face * 0.44}Q${x + width - edge * 0.5} ${y + face * 0.5} ${x + width - edge} ${y + face * 0.5}H${x + edge}Q${x + edge * 0.5} ${y + face * 0.5} ${x} ${y + face * 0.44}Z`;
  return (
    plate(x, y, width, height, radius) +
    fill(box(x, y, width, height, radius), shade) +
    form(box(x, y, width, face, radius), [base, shade, light], {
      sx: 0,
      sy: 0,
      light: 4.5,
      line: 0,
      inside: fill(lit, light, `opacity="${off ? 0.3 : 0.4}"`),
    }) +
    (shiny && !off ? gloss(x + radius * 0.55 + 10, y + 11, Math.min(26, Math.max(9, width * 0.08)), height < 80 ? 5 : 6, 0, 0.95) : '')
  );
}

// ---------- Panels ----------

interface PanelLook {
  radius?: number;
  /** Width of the coloured frame. */
  rim?: number;
  colour?: Colour;
  inner?: Colour;
  rivets?: boolean;
}

export const rivet = (x: number, y: number): string => form(ellipse(x, y, 8), 'gold', { sx: -1, sy: -3, light: 2.5 });

/** A panel: coloured frame, outline, and a cream area with a shade below the upper frame. */
export function panel(x: number, y: number, width: number, height: number, look: PanelLook = {}): string {
  const { radius = 34, rim = 16, colour = 'frame', inner = 'cream', rivets = true } = look;
  const inside = box(x + rim, y + rim, width - 2 * rim, height - 2 * rim, radius - rim + 4);
  const inset = rim / 2 + 5;
  return (
    plate(x, y, width, height, radius, 6, 10) +
    form(box(x, y, width, height, radius), colour, { sx: 0, sy: -7, light: 5, line: 0 }) +
    fill(inside, ink, `stroke="${ink}" stroke-width="7"`) +
    clip(inside, fill(inside, tone(inner)[0]) + fill(box(x + rim, y + rim, width - 2 * rim, 9), tone(inner)[1], 'opacity=".8"')) +
    (rivets
      ? rivet(x + inset, y + inset) +
        rivet(x + width - inset, y + inset) +
        rivet(x + inset, y + height - inset) +
        rivet(x + width - inset, y + height - inset)
      : '')
  );
}

/** A ribbon for titles, with its tails behind it. x is the left end of the front band. */
export function ribbon(x: number, y: number, width: number, height = 66, colour: Colour = 'orange'): string {
  const [base, shade] = tone(colour);
  const dark = colour === 'orange' ? '#A8400E' : shade;
  const k = height / 66;
  const right = x + width;
  const middle = x + width / 2;
  const tail = (end: number, s: number) =>
    `M${end - s * 30} ${y + 18 * k}L${end + s * 46} ${y + 18 * k}L${end + s * 26} ${y + 49 * k}L${end + s * 46} ${y + 80 * k}L${end - s * 30} ${y + 80 * k}Z`;
  const fold = (end: number, s: number) => `M${end} ${y + height - 2}L${end - s * 30} ${y + height - 2}L${end - s * 30} ${y + 80 * k}Z`;
  const band = `M${x} ${y + 6}Q${middle} ${y - 8} ${right} ${y + 6}V${y + height + 2}Q${middle} ${y + height - 12} ${x} ${y + height + 2}Z`;
  const seam = `M${x + 12} ${y + height - 10 * k}Q${middle} ${y + height - 23 * k} ${right - 12} ${y + height - 10 * k}`;
  const silhouette = fill(tail(x, -1) + tail(right, 1) + band, ink, `stroke="${ink}" stroke-width="8" stroke-linejoin="round"`);
  return (
    `<g transform="translate(0 10)" opacity=".26">${silhouette}</g>` +
    figure([
      part(tail(x, -1), [shade, dark, base], { sy: -5, sx: 0, line: 4 }),
      part(tail(right, 1), [shade, dark, base], { sy: -5, sx: 0, line: 4 }),
      part(fold(x, -1), dark as Colour, { line: 4 }),
      part(fold(right, 1), dark as Colour, { line: 4 }),
      part(band, colour, { sx: 0, sy: -6, light: 5, line: 4 }),
      line(seam, dark, 2.5, 'stroke-dasharray="9 8" opacity=".6"'),
    ]) +
    gloss(x + 24, y + 17, 20, 6, -4, 0.85)
  );
}

/** A tab on a panel, without a lower edge. The selected one is taller and orange. */
export function tab(x: number, y: number, width: number, height: number, colour: Colour, chosen = false): string {
  const radius = 18;
  const outline = (o: number) =>
    `M${x - o} ${y + height}V${y + radius}q0 ${-radius - o} ${radius + o} ${-radius - o}H${x + width - radius}q${radius + o} 0 ${radius + o} ${radius + o}V${y + height}Z`;
  const lit = chosen ? fill(box(x, y, width, height * 0.46), tone(colour)[2], 'opacity=".4"') : '';
  return fill(outline(5), ink) + form(outline(0), colour, { sx: 0, sy: 0, light: 5, line: 0, inside: lit });
}

// ---------- Cells ----------

/** Colours by quality, from 1 to 7: frame, dark centre, and the disc in it. */
export const qualities: { frame: Tone; well: string; disc: string; rays?: string }[] = [
  { frame: ['#AEB9CE', '#7683A3', '#E1E8F3'], well: '#5E6B8C', disc: '#AEB9CE' },
  { frame: ['#5CC83C', '#2E9434', '#BDF277'], well: '#2A6F43', disc: '#5CC83C' },
  { frame: ['#3F9FF8', '#1C67CC', '#9ADBFF'], well: '#234F9E', disc: '#3F9FF8' },
  { frame: ['#A365F2', '#6834BF', '#D9B4FF'], well: '#4F2C94', disc: '#A365F2' },
  { frame: ['#FF9A2A', '#D9600F', '#FFD573'], well: '#A0461A', disc: '#FF9A2A', rays: '#FFD573' },
  { frame: ['#F3503F', '#AF2439', '#FFA288'], well: '#8A1F3D', disc: '#F3503F', rays: '#FFA288' },
  { frame: ['#FFC233', '#D98512', '#FFF0A0'], well: '#A83574', disc: '#F0619F', rays: '#FFE27A' },
];

/** An item cell: frame in the quality's colour, dark centre, and one white stud on the lower frame for each quality level. */
export function cell(x: number, y: number, quality: number, size = 104): string {
  const { frame, well, disc, rays: beams } = qualities[quality - 1] as (typeof qualities)[number];
  const k = size / 104;
  const radius = 22 * k;
  const rim = 9 * k;
  const inside = box(x + rim, y + rim, size - 2 * rim, size - 2 * rim, radius - rim + 4);
  const middle = x + size / 2;
  const content =
    fill(inside, well) +
    fill(ellipse(middle, y + size * 0.46, size * 0.38), disc, 'opacity=".62"') +
    (beams ? fill(rays(middle, y + size / 2, 90 * k, 8, 0.36, 0.2), beams, 'fill-opacity=".38"') : '') +
    fill(box(x, y + rim, size, 6 * k), ink, 'opacity=".28"');
  const studs = Array.from({ length: quality }, (_, i) =>
    ellipse(middle + (i - (quality - 1) / 2) * 11.5 * k, y + size - 3.5 * k, 4.6 * k),
  );
  return (
    plate(x, y, size, size, radius, 4 * k, 5 * k) +
    form(box(x, y, size, size, radius), frame, { sx: 0, sy: -6 * k, light: 4 * k, line: 0 }) +
    fill(inside, ink, `stroke="${ink}" stroke-width="${5 * k}"`) +
    clip(inside, content) +
    fill(studs.join(''), '#fff', `stroke="${ink}" stroke-width="${3 * k}"`)
  );
}

/** The ring around the selected cell: white between two outlines, with a yellow pointer above. */
export const chosenRing = (x: number, y: number): string => {
  const size = 104;
  const ring = (from: number, to: number, colour: string) =>
    fill(
      box(x - from, y - from, size + 2 * from, size + 2 * from, 22 + from) + box(x - to, y - to, size + 2 * to, size + 2 * to, 22 + to),
      colour,
      'fill-rule="evenodd"',
    );
  const middle = x + size / 2;
  const pointer = polygon(
    [
      [middle - 16, y - 32],
      [middle + 16, y - 32],
      [middle, y - 10],
    ],
    4,
  );
  return ring(13, 9, ink) + ring(9, 5, '#fff') + ring(5, 1, ink) + figure([part(pointer, 'yellow', { sy: -4 })], 4);
};

// ---------- Small things ----------

export const redDot = (x: number, y: number): string =>
  at(
    x,
    y,
    1,
    fill(ellipse(0, 0, 19), ink) +
      fill(ellipse(0, 0, 14.5), '#B4273B') +
      fill(ellipse(0, -2, 14.5), '#F04A3E') +
      line('M-8 -9a12 12 0 0 1 12 -4', '#FFB3A0', 3.5) +
      text(0, 7.5, '!', { size: 21, outline: 0, weight: 1.4 }),
  );

/** Background of a progress bar. */
export const barGroove = (x: number, y: number, width: number, height: number): string => {
  const radius = Math.min(width, height) / 2;
  return (
    fill(box(x - 5, y - 5, width + 10, height + 10, radius + 5), ink) +
    fill(box(x, y, width, height, radius), '#39427A') +
    clip(box(x, y, width, height, radius), fill(box(x, y, width, radius * 0.8), ink, 'opacity=".4"'))
  );
};

/** Filling of a progress bar: light above, shade below, slanted stripes. */
export function barFill(x: number, y: number, width: number, height: number, colour: Colour, stripes = true): string {
  const [base, shade, light] = tone(colour);
  const stripe = Array.from(
    { length: Math.ceil(width / 34) + 1 },
    (_, i) => `M${x + i * 34 - 8} ${y + height}l${height * 0.7} ${-height}h14l${-height * 0.7} ${height}Z`,
  );
  return clip(
    box(x, y, width, height, Math.min(width, height) / 2),
    fill(box(x, y, width, height), shade) +
      fill(box(x, y, width, height * 0.76), base) +
      (stripes ? fill(stripe.join(''), light, 'opacity=".28"') : '') +
      fill(box(x, y, width, height * 0.2), light),
  );
}

export const star = (x: number, y: number, radius: number, on = true): string =>
  at(
    x,
    y,
    1,
    figure(
      [
        part(polygon(starPoints(0, 0, radius, radius * 0.53), radius * 0.16), on ? 'yellow' : ['#5B679C', '#46518A', '#7784BA'], {
          sx: -2,
          sy: -radius * 0.22,
          light: radius * 0.14,
          line: 0,
        }),
      ],
      Math.max(3, radius * 0.2),
    ) + (on ? gloss(-radius * 0.3, -radius * 0.2, radius * 0.16, radius * 0.16, -28) : ''),
  );

export const upArrow = (colour: Colour, outline: number): string =>
  figure([part(polygon('0,-40 40,2 17,2 17,40 -17,40 -17,2 -40,2', 7), colour)], outline);
export const downArrow = (colour: Colour, outline: number): string =>
  figure([part(polygon('0,40 40,-2 17,-2 17,-40 -17,-40 -17,-2 -40,-2', 7), colour)], outline);

/** A badge with a wavy edge, for levels and "new". */
export const badge = (x: number, y: number, radius: number, colour: Colour, spikes = 8): string =>
  at(
    x,
    y,
    1,
    figure([part(polygon(starPoints(0, 0, radius, radius * 0.79, spikes, 0), radius * 0.18), colour, { sx: -2, sy: -6, line: 0 })], 5),
  );

/** The round plate behind an entrance icon. The icon is taller than the plate. */
export const entranceDisc = (x: number, y: number, colour: Colour = 'frame'): string => {
  const radius = 42;
  return (
    fill(ellipse(x, y + 10, radius + 5, radius + 4), ink, 'opacity=".28"') +
    fill(ellipse(x, y, radius + 5), ink) +
    form(ellipse(x, y, radius), colour, { sx: 0, sy: -7, light: 5, line: 0 }) +
    fill(ellipse(x, y - 1, radius - 10), tone('cream')[0], `stroke="${ink}" stroke-width="3.5"`) +
    line(`M${x - 28} ${y - 12}A31 31 0 0 1 ${x + 28} ${y - 12}`, tone('cream')[1], 5, 'opacity=".8"')
  );
};

// ---------- Skills: a plate in the element's colour, a white glyph with an ink line ----------

export const elements = {
  fire: ['#F4572F', '#B02A2C', '#FFB067'],
  ice: ['#37A6F2', '#1B62BE', '#9BE8FF'],
  lightning: ['#8C5BEA', '#5831AC', '#CDB0FF'],
  wind: ['#22B3A0', '#0F7478', '#90F2D6'],
  wood: ['#5BB738', '#2C7C3C', '#C0F07C'],
  steel: ['#7F8DB4', '#525E8A', '#C9D4EE'],
  heart: ['#F2679C', '#B33370', '#FFC0D8'],
  dark: ['#5A4A9A', '#372A69', '#A393E0'],
  gold: ['#F5A623', '#B96A10', '#FFE08A'],
} as const satisfies Record<string, Tone>;

export type Element = keyof typeof elements;

/** Colours and signs of the elements of attacks, in the order of their numbers. */
export const elementSigns = {
  physical: ['steel', 'broadsword'],
  fire: ['fire', 'flame'],
  ice: ['ice', 'snowflake-1'],
  thunder: ['lightning', 'focused-lightning'],
  wind: ['wind', 'whirlwind'],
  dark: ['dark', 'moon'],
} as const satisfies Record<string, readonly [Element, string]>;

/** A white sign around 0,0, tinted at its foot in the element's colour. */
export const glyph = (name: string, size: number, colour: Tone = ['#FFFFFF', '#C9D4EE', '#FFFFFF']): string => {
  const path = glyphPath(name);
  return at(
    -size / 2,
    -size / 2,
    size / 512,
    fill(path, ink, `stroke="${ink}" stroke-width="${Math.round((9 * 512) / size)}" stroke-linejoin="round"`) +
      form(path, colour, { line: 0, sx: -10, sy: -34, light: 0 }),
  );
};

/** x, y is the middle. */
export function skillPlate(x: number, y: number, size: number, element: Element): string {
  const [base, shade, light] = elements[element];
  const radius = size * 0.26;
  const left = x - size / 2;
  const top = y - size / 2;
  const rim = size * 0.085;
  return (
    plate(left, top, size, size, radius, Math.max(4, size * 0.045), size * 0.05) +
    form(box(left, top, size, size, radius), [base, shade, light], { sx: 0, sy: -size * 0.06, light: size * 0.04, line: 0 }) +
    clip(
      box(left + rim, top + rim, size - 2 * rim, size - 2 * rim, radius - rim * 0.6),
      fill(box(left, top, size, size), shade) +
        fill(`M${left} ${top + size}L${left + size} ${top}H${left}Z`, base, 'opacity=".75"') +
        fill(box(left, top, size, rim + size * 0.05), ink, 'opacity=".25"'),
    )
  );
}

export const skillIcon = (x: number, y: number, size: number, name: string, element: Element): string =>
  skillPlate(x, y, size, element) +
  at(x, y, 1, glyph(name, size * 0.62, ['#FFFFFF', elements[element][2], '#FFFFFF'])) +
  gloss(x - size * 0.3, y - size * 0.425, size * 0.14, size * 0.045, 0, 0.9);
