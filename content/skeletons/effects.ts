/*
 * Builds the skeletons of shots, bursts, glows and banners out of drawing functions and key
 * frames. Everything passes through `effect`, which supplies the common settings and the bones
 * `a`, `b` and `c`; a layer hangs on one of these bones and the animations move it, so layers on
 * different bones can grow, turn and fade independently. Builders such as `chain`, `beam` and
 * `burst` vary one design by colour and size. The finished skeletons are collected by name in
 * `effects`.
 */
import type { Animation, Layer, SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { at, box, type Colour, ellipse, fill, glow, ink, line, polygon, random, rays, starPoints, tone } from '../pictures/drawing/core';
import { orb, spark } from '../pictures/drawing/effects';

/**
 * Bones and sharpness may be left out because `effect` has defaults for them; layers and
 * animations have to be given.
 */
type Effect = Pick<SkeletonSource, 'layers' | 'animations'> & { bones?: SkeletonSource['bones']; sharpness?: number };

/**
 * The layer is spread after `lasting`, so a layer can turn it off, as those of the pedestal do.
 * Given bones are likewise added to the defaults or replace them by name. `a`, `b` and `c` have no
 * parent, so moving `root` does not carry them along.
 */
export const effect = ({ layers, animations, bones, sharpness = 1 }: Effect): SkeletonSource => ({
  size: 1,
  sharpness,
  bones: { root: [0, 0], a: [0, 0], b: [0, 0], c: [0, 0], ...bones },
  layers: Object.fromEntries(Object.entries(layers).map(([name, layer]) => [name, { lasting: true, ...layer }])),
  animations,
});

/** Shows three drawings in turn, each for a third of the time. */
const inTurns = (seconds: number): Animation => {
  // The first turn needs no hidden stretch before it, because it is visible from time 0.
  const shown = (turn: number): { opacity: string } => {
    // Rounding to milliseconds keeps long fractions out of the key frames. With 0.24 seconds the
    // turns are 0 to 0.08, 0.08 to 0.16 and 0.16 to 0.24.
    const [from, to] = [(turn * seconds) / 3, ((turn + 1) * seconds) / 3].map((time) => +time.toFixed(3)) as [number, number];
    // The change takes 2 milliseconds, and one drawing leaves in the same moment as the next
    // arrives, so there is no gap. The second turn of 0.24 seconds reads 0:0 0.078:0 0.08:1
    // 0.158:1 0.16:0. A third of the time must be longer than those 2 milliseconds, or the frames
    // would fall out of order.
    return { opacity: `${turn ? `0:0 ${from - 0.002}:0 ` : ''}${from}:1 ${to - 0.002}:1 ${to}:0` };
  };
  // The caller has to hang its three drawings on `a`, `b` and `c`, one on each.
  return { seconds, move: { a: shown(0), b: shown(1), c: shown(2) } };
};

/** A chain that hangs down from its start. Both ends are in the middle of the picture's width. */
function chain(length: number, colours: readonly [glow: string, dark: string, body: string, core: string], size = 1): SkeletonSource {
  const [shine, dark, body, core] = colours;
  // The generator is made inside the inner function, so each drawing starts again from its seed
  // instead of continuing an earlier sequence.
  const bolt = (seed: number) => (): string => {
    const next = random(seed * 991);
    // Joints lie about 46 apart: a length of 400 gives 9 steps of some 44, and 620 gives 13. A
    // length under 23 would round to no steps and make the division below yield NaN.
    const steps = Math.round(length / 46);
    const path = Array.from({ length: steps + 1 }, (_, i) => {
      // The first and last points stay at 0 so that the chain meets its start and its target.
      // Those between alternate, odd ones to the right and even ones to the left, by 7 to 25.
      const x = i === 0 || i === steps ? 0 : (i % 2 ? 1 : -1) * Math.round(7 + next() * 18);
      return `${i ? 'L' : 'M'}${x} ${Math.round((i * length) / steps)}`;
    }).join('');
    // Four strokes on one path, from the widest to the thinnest, so each leaves a border of the
    // one beneath. `size` widens only the strokes: at 1.5 they are 51, 27, 16.5 and 6.75, while
    // the zigzag keeps its reach.
    return (
      line(path, shine, 34 * size, 'opacity=".3"') +
      line(path, dark, 18 * size) +
      line(path, body, 11 * size) +
      line(path, core, 4.5 * size)
    );
  };
  // Three seeds give three different zigzags, and switching between them makes the chain flicker.
  return effect({
    layers: { a: { draw: bolt(3), bones: 'a' }, b: { draw: bolt(5), bones: 'b' }, c: { draw: bolt(8), bones: 'c' } },
    animations: { animation: inTurns(0.24) },
  });
}

/** A steady ray of light. */
function beam(length: number, [shine, dark, body, core]: readonly [string, string, string, string]): SkeletonSource {
  const ray = () =>
    line(`M0 0V${length}`, shine, 58, 'opacity=".3"') +
    line(`M0 0V${length}`, dark, 36) +
    line(`M0 0V${length}`, body, 27) +
    line(`M0 0V${length}`, core, 11);
  // The bone lies on the axis of the ray, so `scaleX` narrows it evenly from both sides. `show`
  // ends at full width, where the looping animation and `hide` begin, so they follow one another
  // without a jump.
  return effect({
    layers: { ray: { draw: ray, bones: 'a' } },
    animations: {
      animation: { seconds: 0.2, move: { a: { scaleX: [1, 0.82] } } },
      show: { seconds: 0.15, once: true, move: { a: { scaleX: [0.1, 1] } } },
      hide: { seconds: 0.15, once: true, move: { a: { scaleX: [1, 0.05], opacity: [1, 0] } } },
    },
  });
}

/** A ray of cold light, along which crystals fly. It begins above the hero's head, so its lower end is empty. */
function frostRay(): SkeletonSource {
  const path = 'M0 8V340';
  const ray = () =>
    line(path, '#8BE6FF', 46, 'opacity=".35"') + line(path, '#1C67B4', 25) + line(path, '#7FD3FF', 17) + line(path, '#FFFFFF', 7);
  // Battles stretch the picture to nearly twice its height, so its crystals are flat.
  const crystal = (x: number, y: number) =>
    fill(polygon(`${x},${y - 11} ${x + 11},${y} ${x},${y + 11} ${x - 11},${y}`, 2), '#EFFBFF', 'stroke="#1C67B4" stroke-width="4"');
  // The crystals are 80 apart and alternate sides, starting on the left.
  const ice = () => [50, 130, 210, 290].map((y, i) => crystal(i % 2 ? 20 : -20, y)).join('');
  // The ice climbs 60 in 0.4 seconds at an even pace and then jumps back. It is transparent at
  // both ends of the loop, which hides the jump.
  return effect({
    layers: { ray: { draw: ray, bones: 'a' }, ice: { draw: ice, bones: 'b' } },
    animations: {
      animation: {
        seconds: 0.4,
        move: { a: { scaleX: [1, 0.8, 1, 0.8] }, b: { y: '0:0:linear 0.4:-60', opacity: '0:0 0.1:1 0.3:1 0.4:0' } },
      },
    },
  });
}

/**
 * The colours run from the outer glow through the dark edge and the body to the core. `as const`
 * keeps each list a tuple of four, which `chain` and `beam` require; a plain array of strings
 * would not fit.
 */
const yellow = ['#B78BFF', '#4B2A9C', '#FFDE3D', '#FFFFFF'] as const;
const red = ['#FFA24A', '#A3271F', '#FF9A2A', '#FFF6B8'] as const;
const bright = ['#FFFFFF', '#7C5CD6', '#FFF3A0', '#FFFFFF'] as const;
const jade = ['#9FFFE4', '#12706E', '#2ED8B4', '#EFFFFA'] as const;
const shadow = ['#B78BFF', '#3B1A7E', '#9A5CEE', '#F1E4FF'] as const;

/** A small burst. */
function burst(colour: string, dark: string, light: string, size: number): SkeletonSource {
  // Nine dots at steps of 0.7 radians end at 5.6, leaving a gap of about 0.68 to the first, so the
  // ring looks closed and even.
  const bits = () =>
    Array.from({ length: 9 }, (_, i) => fill(ellipse(Math.cos(i * 0.7) * 60, Math.sin(i * 0.7) * 60, 9), i % 2 ? light : colour)).join('');
  // Each layer has its own bone and its own end: the star is gone at 0.3 seconds, while the dots
  // and the glow last until 0.45. At size 1 the dots fly from 18 to 90 units from the middle, as
  // their ring of 60 is scaled from 0.3 to 1.5.
  return effect({
    layers: {
      glow: { draw: () => glow(0, 0, 110 * size, colour, 0.8), bones: 'c', additive: true },
      star: { draw: () => at(0, 0, size, spark(0, 0, 60, colour, dark, 9)), bones: 'a' },
      bits: { draw: () => at(0, 0, size, bits()), bones: 'b' },
    },
    animations: {
      animation: {
        seconds: 0.45,
        once: true,
        move: {
          a: { scale: '0:0.3:quadOut 0.14:1.1 0.3:0.7', angle: '0:0 0.3:40', opacity: '0:1 0.16:1 0.3:0' },
          b: { scale: '0:0.3:quadOut 0.45:1.5', opacity: '0:1 0.2:1 0.45:0' },
          c: { scale: '0:0.5:quadOut 0.2:1.1 0.45:0.9', opacity: '0:1 0.45:0' },
        },
      },
    },
  });
}

const sunburst = (radius: number, colour: string, opacity: number) =>
  fill(rays(0, 0, radius, 12, 0.26), colour, `fill-opacity="${opacity}"`);

/** Turning rays with a bright middle. */
const halo = (colour: string, light: string, size: number): Record<string, Layer> => ({
  rays: { draw: () => sunburst(150 * size, colour, 0.5), bones: 'a' },
  shine: { draw: () => glow(0, 0, 130 * size, light, 0.9), bones: 'b', additive: true },
});
/**
 * A full turn at constant speed ends where it began, so the loop has no visible seam.
 */
const turning: Animation = { seconds: 6, move: { a: { angle: '0:0:linear 6:360' }, b: { scale: [0.9, 1.08, 0.9, 1.08] } } };

/** Light on the ground behind a companion, by rarity. */
const pedestal = (colour: Colour): string => {
  const [base, , light] = tone(colour);
  return (
    sunburst(190, light, 0.45) +
    glow(0, 0, 180, base, 0.75) +
    `<ellipse cy="120" rx="130" ry="34" fill="${base}" opacity=".55"/><ellipse cy="120" rx="92" ry="22" fill="${light}" opacity=".7"/>`
  );
};

const panel = (colour: Colour): SkeletonSource => {
  const [base, , light] = tone(colour);
  // The moves of `turning` are kept for the rays and the shine, and `c` is added for the stars.
  // Layers here must therefore use `a` and `b` in the same roles as in `halo`.
  return effect({
    layers: {
      rays: { draw: () => sunburst(260, light, 0.5), bones: 'a' },
      shine: { draw: () => glow(0, 0, 230, base, 0.8), bones: 'b' },
      stars: {
        // The defaults of 0 only satisfy the type checker, since every pair has both numbers.
        draw: () =>
          [
            [-150, -90],
            [140, -120],
            [170, 60],
            [-170, 80],
            [10, -170],
          ]
            .map(([x = 0, y = 0]) => fill(polygon(starPoints(x, y, 16, 5, 4), 1), '#FFFFFF'))
            .join(''),
        bones: 'c',
      },
    },
    animations: {
      animation: { seconds: 6, move: { ...turning.move, c: { opacity: [1, 0.3, 1, 0.3, 1, 0.3], scale: [1, 1.05, 1, 1.05] } } },
    },
  });
};

/** The banner that moves in when a hero skill is cast. */
const banner = (): string =>
  fill('M-430 -70L430 -96V66L-430 92Z', ink) +
  fill('M-416 -56L416 -82V52L-416 78Z', '#2F57BC') +
  fill('M-416 -56L416 -82V-60L-416 -34Z', '#6C9BF5') +
  [-330, -190, -60, 90, 230, 360].map((x) => fill(`M${x} -62l60 -2l-40 132l-60 2Z`, '#6C9BF5', 'opacity=".35"')).join('');

/** The arc of a blade's swing, at its full reach. */
const swing = (): string => {
  // Two curves share their ends and differ in their control points. At the middle they reach -192
  // and -166, so the blade is 26 thick there and runs out to points. It lies well above the
  // origin, so turning the bone sweeps it along an arc.
  const moon = 'M-104 -146Q0 -238 104 -146Q0 -186 -104 -146Z';
  // With `paint-order` the stroke lies beneath the fill, so just its outer 6 show and the thin
  // points are not covered.
  return (
    fill(moon, jade[0], `stroke="${jade[0]}" stroke-width="34" stroke-linejoin="round" opacity=".3"`) +
    fill(moon, jade[3], `stroke="${jade[1]}" stroke-width="12" stroke-linejoin="round" paint-order="stroke"`)
  );
};

/**
 * The pedestal has three drawings on one bone, and each of its animations names the one to show:
 * `animation` rare, `animation2` epic, `animation3` other. In the skill banner the two layers
 * cross, the banner from left to right and the flash from right to left, both slowing down between
 * 0.2 and 0.8 seconds so that the banner can be seen.
 */
export const effects: Record<string, SkeletonSource> = {
  'shot/chain': chain(400, yellow),
  'shot/chain_fire': chain(400, red),
  'shot/chain_bright': chain(400, bright),
  'shot/chain_gold': chain(400, ['#FFE56B', '#A35A10', '#FFCB2B', '#FFFFFF']),
  'shot/thunder': chain(620, yellow, 1.5),
  'shot/shadow_beam': beam(1188, shadow),
  'shot/frost_ray': frostRay(),
  // A spark of light with a tail.
  'shot/light': effect({
    layers: {
      glow: { draw: () => glow(0, 0, 60, '#FFF3A0', 0.9), bones: 'a', additive: true },
      star: { draw: () => spark(0, 0, 30, '#FFDE3D', '#A35A10', 6), bones: 'b' },
    },
    animations: {
      light: { seconds: 0.25, once: true, move: { a: { scale: [0.2, 1.3, 1] }, b: { scale: [0, 1.2, 1], angle: [0, 90] } } },
      animation: { seconds: 0.6, move: { a: { scale: [1, 1.15] }, b: { angle: '0:0:linear 0.6:360' } } },
    },
  }),
  'efx/burst_stone': burst('#FF9A2A', '#A3271F', '#FFF6B8', 0.8),
  'efx/burst_light': burst('#FFE45C', '#A35A10', '#FFFFFF', 1),
  'efx/burst_ice': burst('#8BE6FF', '#1C67B4', '#FFFFFF', 1),
  'efx/burst_dark': burst('#B78BFF', '#3B1A7E', '#F1E4FF', 1),
  // An experience bottle that breaks into orbs.
  'efx/burst_exp': effect({
    layers: {
      rays: { draw: () => sunburst(130, '#8AF2DA', 0.6), bones: 'c' },
      glow: { draw: () => glow(0, 0, 120, '#7CFFE0', 0.9), bones: 'b', additive: true },
      orbs: {
        // Seven steps of 0.9 radians come to 6.3, almost exactly a full circle, so the orbs are
        // evenly spread.
        draw: () => Array.from({ length: 7 }, (_, i) => orb(Math.cos(i * 0.9) * 66, Math.sin(i * 0.9) * 66, 0.9)).join(''),
        bones: 'a',
      },
    },
    animations: {
      animation: {
        seconds: 0.6,
        once: true,
        move: {
          a: { scale: '0:0.1:quadOut 0.5:1.5', angle: '0:0 0.6:50', opacity: '0:1 0.35:1 0.6:0' },
          b: { scale: '0:0.3:quadOut 0.2:1.2 0.6:0.8', opacity: '0:1 0.6:0' },
          c: { scale: '0:0.2:quadOut 0.3:1.1', angle: '0:0 0.6:40', opacity: '0:1 0.25:1 0.5:0' },
        },
      },
    },
  }),
  'efx/card_glow': effect({ layers: halo('#FFE56B', '#FFF3A0', 0.9), animations: { animation: turning } }),
  'efx/hero_backdrop': effect({ layers: halo('#B78BFF', '#E8D4FF', 1.6), animations: { animation: turning } }),
  'efx/pedestal': effect({
    layers: {
      rare: { draw: () => pedestal('blue'), bones: 'a', lasting: false },
      epic: { draw: () => pedestal('purple'), bones: 'a', lasting: false },
      other: { draw: () => pedestal('orange'), bones: 'a', lasting: false },
    },
    animations: Object.fromEntries(
      [
        ['animation', 'rare'],
        ['animation2', 'epic'],
        ['animation3', 'other'],
      ].map(([name = '', show]) => [name, { seconds: 2, show, move: { a: { scale: [0.97, 1.03], opacity: [0.85, 1] } } }]),
    ),
  }),
  'efx/panel_1': panel('orange'),
  'efx/panel_2': panel('purple'),
  'efx/panel_3': panel('gold'),
  'efx/skill_banner': effect({
    bones: { root: [0, 0] },
    layers: { banner: { draw: banner, bones: 'a' }, flash: { draw: () => fill(box(-430, -6, 860, 8, 4), '#FFFFFF'), bones: 'b' } },
    animations: {
      animation: {
        seconds: 1,
        once: true,
        move: {
          a: { x: '0:-900:quadOut 0.2:0 0.8:30:quadIn 1:900', scaleY: '0:0.4 0.2:1 0.8:1 1:0.5', opacity: '0:0 0.1:1 0.9:1 1:0' },
          b: { x: '0:900:quadOut 0.25:-60 0.8:-90:quadIn 1:-900', opacity: '0:0 0.1:1 0.4:0.5 0.9:1 1:0' },
        },
      },
    },
  }),
  // The second battle mode.
  'efx/arena_beam': beam(400, jade),
  'efx/arena_swing': effect({
    layers: { arc: { draw: swing, bones: 'a' } },
    animations: { animation: { seconds: 0.3, once: true, move: { a: { angle: '0:-20:quadOut 0.2:30', opacity: '0:1 0.15:1 0.3:0' } } } },
  }),
  'efx/arena_blast': burst('#FF9A2A', '#A3271F', '#FFF6B8', 1.3),
};
