import type { ParticleLook } from '../../src/engine/particles/ParticleLook';
import type { Picture } from '../../tools/pictures/picture';
import { box, ellipse, fill, glow, polygon, starPoints } from '../pictures/drawing/core';
import { icon } from '../pictures/drawing/picture';

/** White, because each effect gives them its own colour. */
export const particlePictures: Picture[] = [
  icon('star', 48, () => glow(0, 0, 20, '#FFFFFF', 0.35) + fill(polygon(starPoints(0, 0, 23, 6, 4, 0), 1), '#FFFFFF'), 48),
  icon('light', 48, () => glow(0, 0, 23, '#FFFFFF', 1) + fill(ellipse(0, 0, 6), '#FFFFFF'), 48),
  icon('paper', 24, () => fill(box(-9, -6, 18, 12, 3), '#FFFFFF'), 24),
];

const calm: ParticleLook = {
  picture: 'star',
  rate: 6,
  duration: 0,
  life: [0.9, 1.6],
  area: [40, 30],
  angle: [80, 100],
  speed: [20, 45],
  gravity: [0, 0],
  size: [0.7, 0.2],
  spin: [-40, 40],
  colors: [0xffffff, 0xfff0a0, 0xffe56b],
};

/** Particle effects by key. */
export const particles: Record<string, ParticleLook> = {
  default: calm,
  // Stars that rise over a button.
  light_star: calm,
  light_star_big: { ...calm, rate: 9, area: [64, 44], size: [1, 0.3], speed: [28, 60] },
  // A spark with a short tail, for lights that run along a border.
  default_3: {
    ...calm,
    picture: 'light',
    rate: 34,
    life: [0.25, 0.5],
    area: [3, 3],
    angle: [0, 360],
    speed: [4, 26],
    size: [0.8, 0.1],
    additive: true,
    tail: true,
  },
  lightBurn: {
    ...calm,
    picture: 'light',
    rate: 26,
    life: [0.4, 0.8],
    area: [24, 6],
    speed: [60, 120],
    size: [0.9, 0.1],
    colors: [0xffce63, 0xff9320, 0xf04a3e],
    additive: true,
  },
  // Slow sparkles in front of a door.
  door: { ...calm, rate: 5, area: [110, 70], speed: [8, 24], size: [0.55, 0.15] },
  // Confetti after a victory, from the upper edge of the screen.
  gameWin: {
    picture: 'paper',
    rate: 60,
    duration: 3,
    life: [2.4, 4],
    area: [400, 30],
    angle: [250, 290],
    speed: [120, 320],
    gravity: [0, -160],
    size: [1.1, 0.9],
    spin: [-360, 360],
    colors: [0xf04a3e, 0xffcb2b, 0x56c836, 0x359af6, 0x9a5cee, 0xff7bb0],
  },
};
