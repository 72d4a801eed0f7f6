import type { Picture } from '../../tools/pictures/picture';
import { shadow } from '../pictures/drawing/core';
import { minors } from '../pictures/drawing/minors';
import { picture } from '../pictures/drawing/picture';

/** Width and height of all frames. The monster's body is in the middle. */
const SIZE = 260;
const FEET = 178;

/** Shape of the body at one moment of a clip. */
interface Pose {
  width?: number;
  height?: number;
  /** Degrees by which the body leans sideways. */
  lean?: number;
  up?: number;
  /** Strength of the white flash, 0 to 1. */
  flash?: number;
  opacity?: number;
}

/** Rounded, so that both halves of a movement have the same frames, which are stored only once. */
const wave = (t: number): number => +Math.sin(t * 2 * Math.PI).toFixed(4);

/** Clips of each monster. In the last frame of `dead` it is nearly invisible. */
const poses: Record<string, { frames: number; at: (t: number) => Pose }> = {
  // Hops from one foot to the other.
  idle: {
    frames: 10,
    at: (t) => ({
      lean: 5 * wave(t),
      up: 5 * Math.abs(wave(t)),
      height: 1 + 0.05 * Math.abs(wave(t)) - 0.02,
      width: 1 - 0.04 * Math.abs(wave(t)) + 0.02,
    }),
  },
  hurt: { frames: 4, at: (t) => ({ width: 1.14 - 0.14 * t, height: 0.84 + 0.16 * t, lean: -6 * (1 - t), flash: 0.8 * (1 - t) }) },
  hurt2: { frames: 4, at: (t) => ({ width: 0.9 + 0.1 * t, height: 1.12 - 0.12 * t, up: 14 * (1 - t), flash: 0.8 * (1 - t) }) },
  dead: { frames: 6, at: (t) => ({ width: 1.1 + 0.35 * t, height: 0.9 - 0.6 * t, flash: 0.9 - 0.5 * t, opacity: 1 - 0.6 * t }) },
  // Swells and trembles before a jump.
  angry: { frames: 8, at: (t) => ({ width: 1.08 + 0.05 * wave(t * 2), height: 1.04 - 0.05 * wave(t * 2), lean: 3 * wave(t * 4) }) },
};

function frame(name: string, draw: () => string, foot: number, width: number, pose: Pose): Picture {
  const { width: sx = 1, height: sy = 1, lean = 0, up = 0, flash = 0, opacity = 1 } = pose;
  return picture(name, SIZE, SIZE, () => {
    const body = `<g transform="translate(${SIZE / 2} ${(FEET - up).toFixed(2)}) skewX(${(-lean).toFixed(2)}) scale(${sx.toFixed(3)} ${sy.toFixed(3)}) translate(0 ${foot})" opacity="${opacity.toFixed(2)}">${draw()}</g>`;
    const ground = shadow(SIZE / 2, FEET, width * (1 - up / 60), undefined, 0.28 * opacity);
    return ground + (flash ? body + white(body, flash) : body);
  });
}

/** A white copy of the drawing, for flashes. */
const white = (drawn: string, strength: number): string =>
  `<g opacity="${strength.toFixed(2)}">${drawn
    .replace(/(fill|stroke)="#[0-9A-Fa-f]{3,6}"/g, '$1="#fff"')
    .replace(/id="(\w+)"/g, 'id="w$1"')
    .replace(/#(i\w+)(["')])/g, '#w$1$2')}</g>`;

/** Clips that every small monster has. */
const usual = ['idle', 'hurt', 'dead'];

export const monsters: Record<string, Picture[]> = Object.fromEntries(
  Object.entries(minors).flatMap(([id, { draw, foot = 0, width = 42, angry }]) =>
    Object.entries(poses)
      .filter(([name]) => angry || usual.includes(name))
      .map(([name, { frames, at }]) => [
        `mons/${id}_${name}`,
        Array.from({ length: frames }, (_, i) => frame(`${name}_${i}`, draw, foot, width, at(i / frames))),
      ]),
  ),
);
