// Hazards of the regions, which strike the ground. They hurt from their first moment, so they appear suddenly.
import type { SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { at, danger, ellipse, figure, fill, glow, line, part, polygon, smooth, type Tone } from '../pictures/drawing/core';
import { effect } from './effects';

/**
 * Kept as one path because `thrown` strokes it twice beneath the boulder. Those strokes reach 13.5
 * and 9.5 beyond the edge, which leaves 4 of the warning colour around the white.
 */
const BOULDER = polygon('-40,-14 -22,-42 10,-44 38,-22 42,12 20,38 -16,40 -40,18', 5);

/**
 * Cracks take the second, darker colour of the tone unless another is given; the fiery rock passes
 * a bright orange so that they glow.
 */
const boulder = (colour: Tone, cracks = colour[1]): string =>
  figure([
    part(BOULDER, colour, {
      sx: -8,
      sy: -11,
      light: 6,
      inside: line('M0 -18L-22 -4L-40 -10M0 -18L10 -44M0 -18L16 4L42 8M16 4L8 38', cracks, 5),
    }),
  ]);

/** The light rim makes it visible on the ground. */
const thrown = (colour: Tone): string =>
  `<g fill="none" stroke-linejoin="round"><path d="${BOULDER}" stroke="${danger[1]}" stroke-width="27"/><path d="${BOULDER}" stroke="#fff" stroke-width="19"/></g>${boulder(colour)}`;

/**
 * The callback gets a point on a circle of radius 1 and scales both axes itself, so callers can
 * flatten the ring to make it lie on the ground. The index lets them vary size, colour or
 * rotation.
 */
const around = (count: number, draw: (x: number, y: number, i: number) => string): string =>
  Array.from({ length: count }, (_, i) => {
    // The half step keeps pieces off the horizontal axis on the right: with 8 pieces the angles
    // are 22.5, 67.5 and so on, 45 degrees apart.
    const angle = ((i + 0.5) / count) * Math.PI * 2;
    return draw(Math.cos(angle), Math.sin(angle), i);
  }).join('');

const rock: Tone = ['#D9A063', '#A96F42', '#F5CF95'];
const lava: Tone = ['#5B4668', '#3B2C4C', '#8E779E'];

/** Falls within a few frames, breaks, and leaves dust. */
const falling = (draw: () => string, dust: string, dark: string): SkeletonSource =>
  effect({
    layers: {
      dust: {
        // The puffs alternate between two sizes on a ring 66 wide and 34 high. They reach scale
        // 0.3 at 0.08 seconds, just before the rock lands at 0.09, and then spread. The bits made
        // from the same drawing wait until 0.2, when the rock is about to fade.
        draw: () =>
          around(8, (x, y, i) =>
            fill(ellipse(x * 66, y * 34, i % 2 ? 26 : 20, i % 2 ? 20 : 16), dust, `stroke="${dark}" stroke-width="5"`),
          ),
        bones: 'b',
      },
      bits: { draw: () => around(7, (x, y, i) => at(x * 54, y * 40, 0.2 + (i % 3) * 0.06, draw(), i * 50)), bones: 'c' },
      body: { draw: () => at(0, -14, 1.35, draw()), bones: 'a' },
    },
    animations: {
      animation: {
        seconds: 0.7,
        once: true,
        move: {
          a: { y: '0:-150:quadIn 0.09:0', scaleY: '0:1.1 0.09:0.82 0.18:1', opacity: '0:1 0.24:1 0.32:0' },
          b: { scale: '0:0 0.08:0.3:quadOut 0.4:1.25', opacity: '0:0 0.08:1 0.35:0.9 0.7:0' },
          c: {
            scale: '0:0 0.2:0.4:quadOut 0.6:1.8',
            y: '0:0 0.2:0:quadOut 0.4:-26:quadIn 0.7:14',
            opacity: '0:0 0.2:0 0.21:1 0.5:1 0.7:0',
          },
        },
      },
    },
  });

/**
 * Draws one ice column whose shoulders are at 0.66 of its height. For height 150 and width 52
 * around 0, the sides are at -26 and 26, the shoulders at -99 and the tip at -150. The foot lies
 * at 14, slightly below the ground line at 0, from which the pillar is stretched upwards.
 */
const column = (x: number, height: number, width: number): string => {
  const half = width / 2;
  // The light face covers the left half only. It starts 4 inside the edge, because the stroke of 7
  // takes up 3.5 there and would otherwise be painted over.
  return (
    fill(
      polygon(
        [
          [x - half, 14],
          [x - half, -height * 0.66],
          [x, -height, 2],
          [x + half, -height * 0.66],
          [x + half, 14],
        ],
        5,
      ),
      '#6BD3FA',
      'stroke="#1C5FAE" stroke-width="7" stroke-linejoin="round"',
    ) + fill(`M${x - half + 4} 10V${-height * 0.64}L${x} ${-height + 10}V10Z`, '#D8F8FF')
  );
};

/** A bubble that rises from a pool and bursts. */
const bubble = (pool: string, rim: string, skin: string, shine: string) =>
  effect({
    layers: {
      pool: {
        draw: () =>
          fill(smooth('-82,0 -52,-26 0,-34 54,-28 82,0 52,28 0,34 -54,28'), pool, `stroke="${rim}" stroke-width="8"`) +
          fill(ellipse(0, 2, 54, 19), skin),
        bones: 'b',
      },
      bubble: {
        // The lower edge is at 14, so the bubble sits in its pool. The lighter shapes move up and
        // to the left, which makes it look round and lit from there.
        draw: () =>
          fill(ellipse(0, -30, 46, 44), skin, `stroke="${rim}" stroke-width="7"`) +
          fill(ellipse(-4, -36, 30, 28), shine) +
          fill(ellipse(-16, -50, 10, 7), '#fff'),
        bones: 'a',
      },
      drops: {
        // The ring is raised by 30 to share the middle of the bubble. The drops become visible at
        // 0.19 seconds, while the bubble fades between 0.18 and 0.22, so it seems to turn into
        // them.
        draw: () => around(8, (x, y) => fill(ellipse(x * 60, y * 40 - 30, 10), skin, `stroke="${rim}" stroke-width="5"`)),
        bones: 'c',
      },
    },
    animations: {
      animation: {
        seconds: 0.8,
        once: true,
        move: {
          a: { scale: '0:0.6:quadOut 0.16:1.25 0.2:1.4', opacity: '0:1 0.18:1 0.22:0' },
          b: { scale: '0:0.8:backOut 0.12:1.1 0.6:1 0.8:0.3', opacity: '0:1 0.6:1 0.8:0' },
          c: {
            scale: '0:0 0.18:0.5:quadOut 0.55:1.5',
            y: '0:0 0.18:0:quadOut 0.35:-24:quadIn 0.6:24',
            opacity: '0:0 0.18:0 0.19:1 0.45:1 0.6:0',
          },
        },
      },
    },
  });

/**
 * The `hazard/` entries play once and finish with all their layers transparent, so nothing pops
 * out at the end. The boulder in flight has no `once`, and its full turn leads back to the start
 * of the loop.
 */
export const hazards: Record<string, SkeletonSource> = {
  // A boulder that turns in flight.
  'shot/boulder': effect({
    layers: { body: { draw: () => thrown(rock), bones: 'a' } },
    animations: { animation: { seconds: 0.7, move: { a: { angle: [0, -360] } } } },
  }),
  'hazard/rockfall': falling(() => boulder(rock), '#F4E3B4', '#B99A5C'),
  'hazard/fire_rock': falling(() => boulder(lava, '#FF9320'), '#FF9320', '#A3271F'),
  'hazard/quicksand': effect({
    layers: {
      pit: {
        // Each inner shape is darker and lies a little lower than the one around it, at 0, 2 and
        // 6, which gives the pit its depth.
        draw: () =>
          fill(smooth('-92,0 -60,-34 0,-44 62,-34 92,0 60,34 0,42 -62,34'), '#C98F4B', 'stroke="#8A5A2C" stroke-width="8"') +
          fill(ellipse(0, 2, 56, 25), '#8A5A2C') +
          fill(ellipse(0, 6, 26, 11), '#5E3A1E'),
        bones: 'a',
      },
      swirl: {
        // Two arcs follow a wide ellipse and two a smaller one, in opposite directions. The
        // animation mirrors them by taking `scaleX` from 1 to -1 and back, which suggests spinning
        // while the swirl stays flat on the ground; a real rotation would tilt it.
        draw: () => line('M-74 4A74 32 0 0 1 0 -30M74 -2A74 32 0 0 1 4 32M-44 4A44 18 0 0 0 0 20M44 2A44 18 0 0 0 4 -15', '#F8DFA8', 8),
        bones: 'b',
      },
    },
    animations: {
      animation: {
        seconds: 0.9,
        once: true,
        move: {
          a: { scale: '0:0.7:backOut 0.12:1 0.7:1 0.9:0.2', opacity: '0:1 0.75:1 0.9:0' },
          b: { scaleX: '0:1 0.25:-1 0.5:1 0.75:-1 0.9:0.2', scaleY: '0:1 0.7:0.9 0.9:0.2', opacity: '0:1 0.7:1 0.85:0' },
        },
      },
    },
  }),
  'hazard/ice_pillar': effect({
    layers: {
      shine: { draw: () => glow(0, -40, 110, '#8BE6FF', 0.7), bones: 'b', additive: true },
      ice: { draw: () => column(-38, 92, 38) + column(40, 78, 36) + column(0, 150, 52), bones: 'a' },
      snow: {
        // The ring is lowered by 12, so its front mounds reach past the feet of the columns at 14
        // and cover them.
        draw: () => around(9, (x, y) => fill(ellipse(x * 62, y * 22 + 12, 17, 12), '#fff', 'stroke="#8BCDF0" stroke-width="5"')),
        bones: 'c',
      },
    },
    animations: {
      animation: {
        seconds: 0.8,
        once: true,
        move: {
          a: { scaleY: '0:0.2:backOut 0.12:1 0.6:1:quadIn 0.8:0.1', opacity: '0:1 0.66:1 0.8:0' },
          b: { opacity: '0:1 0.5:0.3 0.8:0' },
          c: { scale: '0:0.6:quadOut 0.2:1.1 0.8:1.2', opacity: '0:1 0.5:1 0.8:0' },
        },
      },
    },
  }),
  'hazard/lava_bubble': bubble('#F4512C', '#7A1D18', '#FF9320', '#FFCE63'),
  'hazard/mud_bubble': bubble('#5C7A3A', '#2C4526', '#8FB04A', '#D3E58A'),
};
