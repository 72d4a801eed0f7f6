import type { Picture } from '../../tools/pictures/picture';
import { at, fill, glow, polygon, smooth, starPoints } from '../pictures/drawing/core';
import { lightning } from '../pictures/drawing/effects';
import { around, dot, fade, run, turn } from './effects';

// Effects on monsters for as long as a buff lasts. 0,0 is the middle of the body, which stays visible.

const flame = (x: number, y: number, size: number, t: number): string => {
  const high = 1 + 0.16 * Math.sin(turn(t));
  const drop = (k: number) =>
    smooth(`0,${-34 * k * high},1 ${12 * k},${-12 * k} ${10 * k},2 0,${8 * k} ${-10 * k},2 ${-12 * k},${-12 * k}`);
  return at(
    x,
    y,
    size,
    fill(drop(1), '#F4512C', 'stroke="#A3271F" stroke-width="5"') + fill(drop(0.66), '#FFA62E') + fill(drop(0.36), '#FFF6B8'),
  );
};
const burning = (t: number): string =>
  glow(0, 34, 52, '#FF9A3C', 0.45) +
  flame(-34, 44, 0.86, t) +
  flame(34, 44, 0.86, t + 0.4) +
  flame(-2, 52, 1, t + 0.7) +
  [0, 0.33, 0.66]
    .map((start, i) => {
      const life = (t + start) % 1;
      return fade(
        dot(0, 0, 4.5 * (1 - life) + 0.5, '#FFCE63').replace(
          '<path',
          `<path transform="translate(${-30 + i * 30} ${(20 - 74 * life).toFixed(1)})"`,
        ),
        1.2 - life,
      );
    })
    .join('');

const flake = (size: number): string => {
  const arms = [0, 60, 120]
    .map(
      (angle) =>
        `<path transform="rotate(${angle})" d="M0 ${-size}V${size}M${-size * 0.28} ${-size * 0.84}L0 ${-size * 0.55}L${size * 0.28} ${-size * 0.84}M${-size * 0.28} ${size * 0.84}L0 ${size * 0.55}L${size * 0.28} ${size * 0.84}"/>`,
    )
    .join('');
  const strokes = (colour: string, width: number) =>
    `<g fill="none" stroke="${colour}" stroke-width="${width}" stroke-linecap="round">${arms}</g>`;
  return strokes('#1C67B4', 9) + strokes('#E2FBFF', 4);
};
const chilled = (t: number): string =>
  glow(0, 0, 58, '#8BE6FF', 0.4) +
  [-40, 4, 42]
    .map((x, i) => {
      const life = (t + i * 0.37) % 1;
      return fade(
        at(x + 5 * Math.sin(turn(life)), -44 + 92 * life, i === 1 ? 0.8 : 1, flake(13), 60 * life),
        Math.sin(life * Math.PI) * 1.8,
      );
    })
    .join('');

const shard = (x: number, y: number, degrees: number, size: number): string =>
  at(
    x,
    y,
    size,
    fill('M0 -40L12 -16L9 6H-9L-12 -16Z', '#6BD3FA', 'stroke="#1C5FAE" stroke-width="5" stroke-linejoin="round"') +
      fill('M0 -36V4H-8L-10 -16Z', '#E2FBFF'),
    degrees,
  );
const frozen = (t: number): string =>
  shard(-42, 52, -24, 0.9) +
  shard(42, 52, 24, 0.9) +
  shard(-16, 58, -8, 0.72) +
  shard(18, 58, 10, 0.8) +
  at(
    [-44, 40, 12, -14][Math.floor(t * 4)] as number,
    24,
    0.5 + 0.5 * Math.sin(turn(t * 4) / 2) ** 2,
    fill(polygon(starPoints(0, 0, 13, 4, 4), 1), '#fff'),
  );

/** Stars that circle around the head. The ones behind are smaller. */
const stunned = (t: number): string =>
  [0, 1, 2]
    .map((i) => ({ angle: turn(t / 3 + i / 3) }))
    .sort((a, b) => Math.sin(a.angle) - Math.sin(b.angle))
    .map(({ angle }) =>
      at(
        44 * Math.cos(angle),
        -52 + 13 * Math.sin(angle),
        0.85 + 0.25 * Math.sin(angle),
        fill(polygon(starPoints(0, 0, 17, 8), 2), '#FFDE3D', 'stroke="#4B2A9C" stroke-width="5" stroke-linejoin="round"'),
      ),
    )
    .join('');

const marked = (t: number): string =>
  at(
    0,
    -46,
    0.84 + 0.07 * Math.sin(turn(t)),
    glow(0, 0, 34, '#9A5CEE', 0.8) +
      fill('M8 -20A21 21 0 1 0 20 8A17 17 0 1 1 8 -20Z', '#D0A8FF', 'stroke="#3B1A7E" stroke-width="5.500" stroke-linejoin="round"') +
      fill(polygon(starPoints(9, -5, 8, 3.5, 4), 1), '#fff'),
  );

const windy = (t: number): string =>
  [26, 44]
    .map((y, i) => {
      const width = 54 - i * 12;
      const round = (colour: string, stroke: number) =>
        `<ellipse cy="${y}" rx="${width}" ry="${(width * 0.28).toFixed(1)}" fill="none" stroke="${colour}" stroke-width="${stroke}" stroke-linecap="round" pathLength="100" stroke-dasharray="36 14" stroke-dashoffset="${(-50 * (t + i * 0.3)).toFixed(1)}"/>`;
      return round('#128487', 11) + round('#8AF2DA', 6);
    })
    .join('');

const charged = (t: number): string => {
  const step = Math.floor(t * 4);
  const bolts = [
    [-50, -20, -36, 4, -52, 12, -40, 40],
    [46, -30, 34, -8, 52, 0, 40, 30],
    [-30, 52, -8, 40, 4, 56, 30, 44],
    [-34, -48, -10, -58, 6, -44, 32, -54],
  ];
  const path = (i: number) => {
    const [x0 = 0, y0 = 0, x1 = 0, y1 = 0, x2 = 0, y2 = 0, x3 = 0, y3 = 0] = bolts[i % 4] as number[];
    return lightning(
      [
        [x0, y0],
        [x1, y1],
        [x2, y2],
        [x3, y3],
      ],
      0.5,
    );
  };
  return path(step) + path(step + 1) + around(3, (angle) => dot(angle + turn(t), 50, 3, '#FFDE3D'));
};

const size = [140, 150] as const;
export const buffs: Record<string, Picture[]> = {
  'buff/burn': run(8, size, burning),
  'buff/cold': run(12, size, chilled),
  'buff/frost': run(8, size, frozen),
  'buff/stun': run(8, size, stunned),
  'buff/dark': run(8, size, marked),
  'buff/wind': run(8, size, windy),
  'buff/charge': run(4, size, charged),
};
