// Shots and effects: no ink, but a dark line in their own colour, a bright core, a soft glow and a trail. They point upwards. The
// origin is the core.
import { at, danger, ellipse, fill, glow, line, type Point, polygon, smooth, starPoints } from './core';

const round = 'stroke-linejoin="round"';
const outlined = (path: string, colour: string, dark: string, width: number) =>
  fill(path, colour, `stroke="${dark}" stroke-width="${width}" ${round}`);

export function fireShot(x: number, y: number, degrees = 0, scale = 1): string {
  const bit = (dx: number, dy: number, r: number) =>
    outlined(
      `M${dx} ${dy + r * 2.2}Q${dx - r * 1.3} ${dy} ${dx} ${dy - r}Q${dx + r * 1.3} ${dy} ${dx} ${dy + r * 2.2}Z`,
      '#FF9320',
      '#A3271F',
      4,
    );
  const drop =
    outlined(smooth('0,-30 25,-16 30,10 20,38 13,62 20,94,1 -4,72 -12,54 -27,62,1 -26,36 -30,10 -25,-16'), '#F4512C', '#A3271F', 6.5) +
    fill(smooth('0,-23 19,-10 21,10 12,34 6,66,1 -8,42 -20,12 -19,-10'), '#FFA62E') +
    fill(smooth('0,-16 12,-5 11,10 0,32,1 -11,10 -12,-5'), '#FFF6B8');
  return at(x, y, scale, glow(0, 0, 74, '#FF9A3C', 0.75) + bit(4, 136, 6) + bit(-12, 112, 9) + bit(14, 92, 7) + drop, degrees);
}

export function iceShot(x: number, y: number, degrees = 0, scale = 1): string {
  const bit = (dx: number, dy: number) => outlined(`M${dx} ${dy - 8}l6 8l-6 8l-6 -8Z`, '#D8F8FF', '#1C67B4', 3);
  const trail =
    line('M0 44V128M-14 34V92M14 34V92', '#E6FBFF', 6, 'opacity=".8"') + line('M0 44V128', '#5CC6F2', 2.5) + bit(-22, 88) + bit(20, 112);
  const crystal =
    outlined('M0 -48L20 -10L12 30L0 46L-12 30L-20 -10Z', '#6BD3FA', '#1C5FAE', 6) +
    fill('M0 -46L0 44L-12 29L-18 -10Z', '#C4F4FF') +
    fill('M0 -46L18 -10L0 0L-18 -10Z', '#F2FEFF', 'opacity=".85"');
  return at(x, y, scale, glow(0, 0, 62, '#8BE6FF', 0.75) + trail + crystal, degrees);
}

/** Lightning through the given points. */
export function lightning(points: readonly Point[], scale = 1): string {
  const path = `M${points.map(([x, y]) => `${x} ${y}`).join('L')}`;
  return (
    line(path, '#B78BFF', 34 * scale, 'opacity=".28"') +
    line(path, '#4B2A9C', 18 * scale) +
    line(path, '#FFDE3D', 11 * scale) +
    line(path, '#FFFFFF', 4.5 * scale)
  );
}

/** The flash of a hit. */
export const spark = (x: number, y: number, radius: number, colour = '#FFE45C', dark = '#A35A10', spikes = 7): string =>
  outlined(polygon(starPoints(x, y, radius, radius * 0.46, spikes, 0), 2), colour, dark, 5) +
  fill(polygon(starPoints(x, y, radius * 0.55, radius * 0.26, spikes, 12), 1), '#fff');

/** An enemy shot: round, because it can fly in any direction, with a white ring that only enemy shots have. `core` is 14 wide. */
export const foeBall = (core = fill(ellipse(-2, -2, 7), '#fff')): string =>
  fill(ellipse(0, 0, 30), danger[1], 'opacity=".3"') +
  fill(ellipse(0, 0, 22), '#fff') +
  fill(ellipse(0, 0, 18.5), danger[1]) +
  fill(ellipse(0, 0, 14), danger[0]) +
  core;

export const foeIce = (): string => foeBall(fill('M0 -13L9 0L0 13L-9 0Z', '#6BD3FA') + fill('M0 -13L0 13L-9 0Z', '#E2FBFF'));

/** An orb of experience. */
export const orb = (x: number, y: number, scale = 1, [base, dark, light, shade] = ['#2ED8B4', '#0C6B6E', '#D5FFF3', '#1BAA98']): string =>
  at(
    x,
    y,
    scale,
    glow(0, 0, 26, base as string, 0.8) +
      outlined(polygon('0,-15 13,-6 13,8 0,16 -13,8 -13,-6', 3), base as string, dark as string, 5) +
      fill('M0 -13L11 -5L0 1L-11 -5Z', light as string) +
      fill('M0 1L11 -5V7L0 14Z', shade as string),
  );
