/*
 * Draws the signs that lead a player to a spot on the screen: a hand, an arrow, a frame with its
 * light, a tap ring and a speaker's portrait. The frame and its light are both built from bands
 * between two rounded boxes, and are sliced so that they can stretch around targets of different
 * sizes.
 */
import { at, box, clip, ellipse, figure, fill, ink, line, part, polygon, smooth } from '../drawing/core';
import { acornHero } from '../drawing/heroes';
import { icon, picture } from '../drawing/picture';

/**
 * The twelve bands of the halo all end at 28 but start 2 further in each time, so their opacities
 * add up towards the inside.
 */
const light = '#FFE36B';

const finger = () =>
  figure([
    part(smooth('-18,30 -30,8 -16,-2 -12,-8 -14,-44 -2,-52 8,-44 10,-14 26,-12 40,-4 42,18 34,44 -4,46'), 'skin', { sx: -4 }),
    line('M10 -14V4M26 -10V8', '#EFA275', 4),
    part(box(-10, 40, 46, 20, 7), 'blue', { sy: -4 }),
  ]);

const arrow = () => figure([part(polygon('0,44 44,-2 18,-2 18,-44 -18,-44 -18,-2 -44,-2', 8), 'yellow', { sy: -6 })], 6);

/** A frame between two rounded boxes, `from` and `to` away from the edge of the picture. */
const frame = (size: number, radius: number, from: number, to: number, colour: string, attributes = '') =>
  fill(
    box(from, from, size - 2 * from, size - 2 * from, radius - from) + box(to, to, size - 2 * to, size - 2 * to, radius - to),
    colour,
    `fill-rule="evenodd" ${attributes}`,
  );

const ring = () =>
  frame(120, 34, 0, 3, ink) + frame(120, 34, 3, 9, '#FFD84A') + frame(120, 34, 3, 5, '#FFF6C0') + frame(120, 34, 9, 12, ink);

/** Light around the frame. It becomes fainter outwards. */
const halo = () =>
  Array.from({ length: 12 }, (_, i) => frame(160, 56, i * 2, 28, light, `opacity="${(0.035 + i * 0.012).toFixed(3)}"`)).join('');

/**
 * The hero stands at 146, below the picture, so the clip leaves only the upper part. The outline
 * follows outside the clip to keep its full width.
 */
const speaker = () =>
  clip(
    box(4, 4, 112, 112, 28),
    fill(box(0, 0, 120, 120), '#FFE3A8') + fill(ellipse(60, 62, 50), '#FFF3DA') + at(60, 146, 0.9, acornHero()),
  ) + line(box(4, 4, 112, 112, 28), ink, 6);

export const guide = [
  icon('finger', 96, finger, 130),
  icon('arrow', 88, arrow, 112),
  picture('target', 120, 120, ring, { slice: [38, 38, 38, 38] }),
  picture('target-glow', 160, 160, halo, { slice: [60, 60, 60, 60] }),
  // A ring that grows where the finger taps.
  icon('tap', 96, () => line(ellipse(0, 0, 42), '#FFFFFF', 8), 96),
  picture('speaker', 120, 120, speaker),
];
