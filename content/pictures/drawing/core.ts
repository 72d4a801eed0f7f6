// The functions that draw every picture of the game: a thick ink outline, a flat base, one shade and one light edge.

export const ink = '#1B2250';

/** Base, shade, light. */
export type Tone = readonly [string, string, string];

export const tones = {
  frame: ['#2F57BC', '#203C8C', '#6C9BF5'],
  cream: ['#FFF3DA', '#EBD3A4', '#FFFFFF'],
  orange: ['#FF9320', '#DB5F12', '#FFCE63'],
  green: ['#56C836', '#2E9434', '#B6F26C'],
  yellow: ['#FFCB2B', '#EA8F14', '#FFF09A'],
  red: ['#F04A3E', '#B4273B', '#FF9C80'],
  blue: ['#359AF6', '#1C67CC', '#93D8FF'],
  purple: ['#9A5CEE', '#6834BF', '#D0A8FF'],
  pink: ['#FF7BB0', '#D4457F', '#FFC3DB'],
  teal: ['#27BFB0', '#128487', '#8AF2DA'],
  grey: ['#A5B1C9', '#7481A2', '#DCE4F2'],
  brown: ['#B26C3C', '#7B4329', '#E0A266'],
  bark: ['#7D5A4F', '#563A3F', '#A98470'],
  skin: ['#FFD2A4', '#EFA275', '#FFEACF'],
  white: ['#F7FAFF', '#C3D0EA', '#FFFFFF'],
  navy: ['#33407F', '#222B5E', '#5F70BB'],
  ice: ['#7FE0FF', '#3AA5E8', '#E2FBFF'],
  moss: ['#4E9C6B', '#2F6B58', '#93D58C'],
  gold: ['#FFC233', '#D98512', '#FFF0A0'],
  stone: ['#8E9BB8', '#616D90', '#C3CEE2'],
  lilac: ['#A99BE8', '#7564BE', '#DCD3FF'],
} as const satisfies Record<string, Tone>;

/** The colour of enemy shots. Nothing else on the field has it, so shots are easy to see on any ground. */
export const danger: Tone = ['#E0379A', '#7A1258', '#FF9AD2'];

/** One of the tones by name, three colours, or one colour for all three. */
export type Colour = keyof typeof tones | `#${string}` | Tone;

const isName = (colour: Colour): colour is keyof typeof tones => typeof colour === 'string' && colour in tones;

export function tone(colour: Colour): Tone {
  if (isName(colour)) return tones[colour];
  return typeof colour === 'string' ? [colour, colour, colour] : colour;
}

// Ids of clip paths and gradients. Each ends with an underscore, because shapes append letters. `drawing` resets the ids, so that
// the text of a picture does not depend on earlier pictures. Content that is drawn before its picture gets ids of another series,
// so that they never collide.
let ids = 0;
let series = 'a';
export const newId = (): string => `${series}${(ids++).toString(36)}_`;

function numbered(name: string, draw: () => string): string {
  const around = { ids, series };
  ids = 0;
  series = name;
  const content = draw();
  ({ ids, series } = around);
  return content;
}

/** The SVG text of one picture, with the given viewBox. */
export function drawing(x: number, y: number, width: number, height: number, draw: () => string): string {
  const content = numbered('i', draw);
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="${x} ${y} ${width} ${height}">${content}</svg>`;
}

/** Rounds to one digit, which is enough for paths. */
export const short = (value: number): number => +value.toFixed(1);

/** Repeatable random numbers from 0 to 1. */
export function random(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 16807) % 2147483647;
    return state / 2147483647;
  };
}

// ---------- Outlines ----------

/** x, y, and a value whose meaning depends on the outline: corner, radius or bulge. */
export type Point = readonly [number, number, number?];

/** Points by value, or as a text: "0,-90 20,-64,1 -20,-64". */
export type Points = string | readonly Point[];

const read = (points: Points): readonly Point[] =>
  typeof points === 'string' ? points.split(' ').map((point) => point.split(',').map(Number) as unknown as Point) : points;

export function ellipse(x: number, y: number, rx: number, ry = rx, degrees = 0): string {
  const angle = (degrees * Math.PI) / 180;
  const dx = rx * Math.cos(angle);
  const dy = rx * Math.sin(angle);
  // Not rounded to one digit: where the ends of a half come a little too close, it bulges.
  const half = (side: number) => `a${rx} ${ry} ${degrees} 1 1 ${+(2 * side * dx).toFixed(3)} ${+(2 * side * dy).toFixed(3)}`;
  return `M${short(x - dx)} ${short(y - dy)}${half(1)}${half(-1)}Z`;
}

export function box(x: number, y: number, width: number, height: number, radius = 0): string {
  const r = short(Math.min(radius, width / 2, height / 2));
  const w = short(width - 2 * r);
  const h = short(height - 2 * r);
  const arc = `a${r} ${r} 0 0 1`;
  return `M${short(x + r)} ${short(y)}h${w}${arc} ${r} ${r}v${h}${arc} ${-r} ${r}h${-w}${arc} ${-r} ${-r}v${-h}${arc} ${r} ${-r}Z`;
}

/** A closed curve through points; a third value of 1 makes a corner. */
export function smooth(outline: Points): string {
  const points = read(outline);
  const count = points.length;
  const point = (i: number) => points[(i + count) % count] as Point;
  const [x0, y0] = point(0);
  let path = `M${short(x0)} ${short(y0)}`;
  for (let i = 0; i < count; i++) {
    const [before, from, to, after] = [point(i - 1), point(i), point(i + 1), point(i + 2)];
    const out = from[2] ? from : [from[0] + (to[0] - before[0]) / 6, from[1] + (to[1] - before[1]) / 6];
    const into = to[2] ? to : [to[0] - (after[0] - from[0]) / 6, to[1] - (after[1] - from[1]) / 6];
    path += `C${[out[0], out[1], into[0], into[1], to[0], to[1]].map((v) => short(v as number)).join(' ')}`;
  }
  return `${path}Z`;
}

/** Straight sides, rounded corners; a third value is the corner's own radius. */
export function polygon(outline: Points, radius = 8): string {
  const points = read(outline);
  const count = points.length;
  const path = points.map((corner, i) => {
    const towards = (other: Point) => {
      const length = Math.hypot(other[0] - corner[0], other[1] - corner[1]) || 1;
      const part = Math.min(corner[2] ?? radius, length / 2) / length;
      return `${short(corner[0] + (other[0] - corner[0]) * part)} ${short(corner[1] + (other[1] - corner[1]) * part)}`;
    };
    const start = towards(points[(i - 1 + count) % count] as Point);
    const end = towards(points[(i + 1) % count] as Point);
    return `${i ? 'L' : 'M'}${start}Q${short(corner[0])} ${short(corner[1])} ${end}`;
  });
  return `${path.join('')}Z`;
}

/** An outline of arcs for clouds, bushes and fur. The smaller the bulge, the rounder the puffs. */
export function puff(outline: Points, bulge = 0.58): string {
  const points = read(outline);
  const [x0, y0] = points[0] as Point;
  let path = `M${short(x0)} ${short(y0)}`;
  for (let i = 1; i <= points.length; i++) {
    const from = points[i - 1] as Point;
    const to = points[i % points.length] as Point;
    const radius = short(Math.hypot(to[0] - from[0], to[1] - from[1]) * (to[2] ?? bulge));
    path += `A${radius} ${radius} 0 0 1 ${short(to[0])} ${short(to[1])}`;
  }
  return `${path}Z`;
}

/** A thick line with round ends, as an outline. */
export function capsule(x1: number, y1: number, x2: number, y2: number, radius: number): string {
  const angle = Math.atan2(y2 - y1, x2 - x1);
  const dx = Math.sin(angle) * radius;
  const dy = Math.cos(angle) * radius;
  const end = (side: number) => `a${radius} ${radius} 0 0 1 ${+(2 * side * dx).toFixed(3)} ${+(-2 * side * dy).toFixed(3)}`;
  return `M${short(x1 + dx)} ${short(y1 - dy)}L${short(x2 + dx)} ${short(y2 - dy)}${end(-1)}L${short(x1 - dx)} ${short(y1 + dy)}${end(1)}Z`;
}

/** Points of a star, for `polygon`. */
export function starPoints(x: number, y: number, outer: number, inner = outer * 0.5, spikes = 5, degrees = -90): Point[] {
  return Array.from({ length: spikes * 2 }, (_, i) => {
    const angle = ((degrees + (i * 180) / spikes) * Math.PI) / 180;
    const radius = i % 2 ? inner : outer;
    return [x + Math.cos(angle) * radius, y + Math.sin(angle) * radius];
  });
}

/** Wedges around a point, all one path. Fade them with `fill-opacity`: with `opacity`, those that reach beyond the picture are cut off. */
export function rays(x: number, y: number, radius: number, count: number, width: number, start = 0): string {
  return Array.from({ length: count }, (_, i) => {
    const from = (i * 2 * Math.PI) / count + start;
    const at = (angle: number) => `L${short(x + Math.cos(angle) * radius)} ${short(y + Math.sin(angle) * radius)}`;
    return `M${short(x)} ${short(y)}${at(from)}${at(from + width)}Z`;
  }).join('');
}

// ---------- Forms: the one way to shade ----------

export interface Shading {
  /** Offset of the light part. The rest of the shape shows the shade. */
  sx?: number;
  sy?: number;
  /** Width of the light upper edge. */
  light?: number;
  /** Width of the inner line; 0 for none. */
  line?: number;
  lineColour?: string;
  /** Drawn on top and clipped to the shape. */
  inside?: string;
}

export function form(path: string, colour: Colour, shading: Shading = {}): string {
  const [base, shade, light] = tone(colour);
  const { sx = -3, sy = -7, light: edge = 4, line: width = 3.5, lineColour = ink, inside = '' } = shading;
  const id = newId();
  const copy = (fill: string, move = '') => `<use href="#${id}s" fill="${fill}"${move}/>`;
  const lit = `${copy(light)}${copy(base, ` transform="translate(${-sx} ${short(-sy + edge)})"`)}`;
  return (
    `<clipPath id="${id}"><path id="${id}s" d="${path}"/></clipPath><g clip-path="url(#${id})">${copy(shade)}` +
    `<g transform="translate(${sx} ${sy})" clip-path="url(#${id})">${lit}</g>${inside}</g>` +
    (width ? `<use href="#${id}s" fill="none" stroke="${lineColour}" stroke-width="${width}" stroke-linejoin="round"/>` : '')
  );
}

/** A thick stroke with shade and light: antler, leg, tail. */
function tube(path: string, colour: Colour, thickness: number, line = 3.5): string {
  const [base, shade, light] = tone(colour);
  const stroke = (colour: string, width: number, x = 0, y = 0) =>
    `<path d="${path}" stroke="${colour}" stroke-width="${short(width)}"${x ? ` transform="translate(${short(x)} ${short(y)})"` : ''}/>`;
  return (
    '<g fill="none" stroke-linecap="round" stroke-linejoin="round">' +
    stroke(ink, thickness + line) +
    stroke(shade, thickness - line) +
    stroke(base, (thickness - line) * 0.66, -thickness * 0.07, -thickness * 0.1) +
    stroke(light, Math.max(1.5, thickness * 0.13), -thickness * 0.1, -thickness * 0.24) +
    '</g>'
  );
}

// ---------- Figures: all silhouettes in ink first, then the parts ----------

interface PartOptions extends Shading {
  /** Lies on another part and does not widen the outline of the figure. */
  flat?: boolean;
}

interface Part extends PartOptions {
  path: string;
  colour: Colour;
  /** Only limbs: thickness of the stroke along the path. */
  thickness?: number;
}

export const part = (path: string, colour: Colour, options: PartOptions = {}): Part => ({ path, colour, ...options });
export const limb = (path: string, colour: Colour, thickness: number): Part => ({ path, colour, thickness });

/** Parts from back to front. Parts that are plain text are drawn as they are. */
export interface Figure {
  parts: readonly (Part | string)[];
  /** Width of the outside line. */
  outline: number;
}

interface Drawn extends Figure {
  text: string;
}
let drawn: Drawn | undefined;

export function figure(parts: Figure['parts'], outline = 5): string {
  const text = silhouettes(parts, outline) + bodies(parts);
  drawn = { parts, outline, text };
  return text;
}

/**
 * Returns the parts of a figure one by one, for skeletons. They use a separate series of ids, because the rest of the
 * picture is drawn later.
 */
export function partsOf(draw: () => string): Figure {
  drawn = undefined;
  const whole = numbered('p', draw);
  const last = drawn as Drawn | undefined;
  // A drawing that is more than one figure stays in one piece.
  return last?.text === whole ? last : { parts: [whole], outline: 0 };
}

/** The ink shapes behind the parts, which form the outline. */
export function silhouettes(parts: Figure['parts'], outline: number): string {
  const shapes = parts.map((p) => {
    if (typeof p === 'string' || p.flat) return '';
    return p.thickness ? `<path d="${p.path}" fill="none" stroke-width="${short(p.thickness + outline * 2)}"/>` : `<path d="${p.path}"/>`;
  });
  return `<g fill="${ink}" stroke="${ink}" stroke-width="${outline * 2}" stroke-linejoin="round" stroke-linecap="round">${shapes.join('')}</g>`;
}

/** The parts without the ink behind them. */
export const bodies = (parts: Figure['parts']): string =>
  parts
    .map((p) => {
      if (typeof p === 'string') return p;
      return p.thickness ? tube(p.path, p.colour, p.thickness, p.line) : form(p.path, p.colour, p);
    })
    .join('');

// ---------- Small marks ----------

export const fill = (path: string, colour: string, attributes = ''): string => `<path d="${path}" fill="${colour}" ${attributes}/>`;

export const line = (path: string, colour = ink, width = 4, attributes = ''): string =>
  `<path d="${path}" fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round" ${attributes}/>`;

/** Clips `content` to an outline. The renderer fails if a shape or clip in `content` lies completely outside. */
export function clip(path: string, content: string): string {
  const id = newId();
  return `<clipPath id="${id}"><path d="${path}"/></clipPath><g clip-path="url(#${id})">${content}</g>`;
}

export const at = (x: number, y: number, scale: number, content: string, degrees = 0, attributes = ''): string =>
  `<g transform="translate(${short(x)} ${short(y)})${degrees ? ` rotate(${degrees})` : ''}${scale === 1 ? '' : ` scale(${+scale.toFixed(3)})`}" ${attributes}>${content}</g>`;

/** The flat shadow at a figure's feet. */
export const shadow = (x: number, y: number, rx: number, ry = rx * 0.32, opacity = 0.28): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${short(ry)}" fill="${ink}" opacity="${opacity}"/>`;

/** The highlight at the upper left: a dash and a dot. Every object has one. */
export const gloss = (x: number, y: number, length = 14, width = 6, degrees = -18, opacity = 0.8): string =>
  `<g transform="translate(${short(x)} ${short(y)}) rotate(${degrees})" stroke="#fff" stroke-width="${short(width)}" stroke-linecap="round" opacity="${opacity}"><path d="M0 0h${short(length)}"/><path d="M${short(-width * 1.9)} ${short(width * 0.55)}h.1"/></g>`;

/** Soft light. It is the only gradient that lies on objects. */
export function glow(x: number, y: number, radius: number, colour: string, opacity = 0.6): string {
  const id = newId();
  const stop = (offset: number, alpha: number) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${+alpha.toFixed(3)}"/>`;
  return `<radialGradient id="${id}">${stop(0, opacity)}${stop(0.55, opacity * 0.35)}${stop(1, 0)}</radialGradient><circle cx="${x}" cy="${y}" r="${radius}" fill="url(#${id})"/>`;
}

/** Fills a shape with a colour that fades out towards the edge of a circle. */
export function fillFading(shape: string, x: number, y: number, radius: number, colour: string, opacity: number): string {
  const id = newId();
  const stop = (offset: number, alpha: number) => `<stop offset="${offset}" stop-color="${colour}" stop-opacity="${alpha}"/>`;
  const light = `<radialGradient id="${id}" gradientUnits="userSpaceOnUse" cx="${x}" cy="${y}" r="${radius}">${stop(0.5, opacity)}${stop(1, 0)}</radialGradient>`;
  return light + fill(shape, `url(#${id})`);
}

// ---------- Faces ----------

/** Eye of heroes, pets and companions. */
export const eye = (x: number, y: number, rx = 6.5, ry = 9): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${rx}" ry="${ry}" fill="${ink}"/><circle cx="${short(x - rx * 0.25)}" cy="${short(y - ry * 0.4)}" r="${short(rx * 0.42)}" fill="#fff"/><circle cx="${short(x + rx * 0.35)}" cy="${short(y + ry * 0.45)}" r="${short(rx * 0.2)}" fill="#fff" opacity=".8"/>`;

interface FoeEye {
  /** Sideways position of the pupil. */
  look?: number;
  /** How far the eye is open, 0 to 1. */
  open?: number;
  line?: number;
}

/** Eye of monsters: yellow, with a small pupil under a slanted lid. */
export function foeEye(x: number, y: number, radius: number, slant: number, lid: string, options: FoeEye = {}): string {
  const { look = -Math.sign(slant || 1) * radius * 0.18, open = 0.35, line: width = 3.5 } = options;
  const r = radius;
  const lidDrawn =
    `<g transform="translate(${x} ${y}) rotate(${slant})"><rect x="${-r * 2}" y="${-r * 2}" width="${r * 4}" height="${short(r * (2 - open))}" fill="${lid}"/>` +
    `<path d="M${-r * 2} ${short(-r * open)}h${r * 4}" stroke="${ink}" stroke-width="${short(Math.max(3, r * 0.3))}"/></g>`;
  return (
    `<circle cx="${x}" cy="${y}" r="${r}" fill="#FFE24A"/><circle cx="${short(x + look)}" cy="${short(y + r * 0.18)}" r="${short(r * 0.42)}" fill="${ink}"/>` +
    `<circle cx="${short(x - r * 0.3)}" cy="${short(y - r * 0.05)}" r="${short(r * 0.16)}" fill="#fff"/>${clip(ellipse(x, y, r), lidDrawn)}` +
    `<circle cx="${x}" cy="${y}" r="${r}" fill="none" stroke="${ink}" stroke-width="${width}"/>`
  );
}

export const blush = (x: number, y: number, radius = 7): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${radius}" ry="${short(radius * 0.62)}" fill="#FF7E6B" opacity=".55"/>`;

// ---------- Texts that are part of a picture ----------

interface Lettering {
  size?: number;
  colour?: string;
  outline?: number;
  outlineColour?: string;
  anchor?: 'start' | 'middle' | 'end';
  /** Width of an additional line in the letters' own colour, which makes them bolder. */
  weight?: number;
  spacing?: number;
}

/** White letters with an ink outline, and a copy of the outline slightly lower. */
export function text(x: number, y: number, content: string, lettering: Lettering = {}): string {
  const { size = 26, colour = '#fff', outline = Math.max(3, size * 0.17), outlineColour = ink, anchor = 'middle', spacing } = lettering;
  const { weight = size * 0.035 } = lettering;
  const letters = (dy: number, fill: string, stroke: number) =>
    `<text x="${short(x)}" y="${short(y + dy)}" fill="${fill}" stroke="${fill}" stroke-width="${short(stroke)}">${content}</text>`;
  const behind = outline ? letters(Math.max(1.5, size * 0.07), outlineColour, outline * 2) + letters(0, outlineColour, outline * 2) : '';
  const style = `font-family="Noto Sans SC" font-weight="700" stroke-linejoin="round" text-anchor="${anchor}" font-size="${short(size)}"`;
  return `<g ${style}${spacing ? ` letter-spacing="${spacing}"` : ''}>${behind}${letters(0, colour, weight)}</g>`;
}
