import type { E_HeroActionType } from '../../src/battle/data/enums';
import type { Animation, Move, SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { type Colour, ellipse, figure, fill, ink, line, partsOf, polygon, shadow, starPoints } from '../pictures/drawing/core';
import { acornHero, acornHeroBack, bellHero, kettleHero, lanternHero, pumpkinHero } from '../pictures/drawing/heroes';

interface Hero {
  front: () => string;
  /** Bone of each part of the drawing, from back to front. */
  frontBones: string;
  back: () => string;
  backBones: string;
  /** Height of the right foot in the drawing from behind, where it is already raised. */
  raised?: number;
  /** Position of the eyes, and the colour of the closed lids. */
  eyes: { y: number; gap: number; cover: string; colour?: string };
}

const bones = {
  ground: [0, 0],
  root: [0, 0],
  'foot.l': [-17, -8, 'root'],
  'foot.r': [17, -8, 'root'],
  body: [0, -14, 'root'],
  'arm.l': [-26, -52, 'body'],
  'arm.r': [26, -52, 'body'],
  scarf: [16, -66, 'body'],
  scarf2: [12, -60, 'body'],
  head: [0, -62, 'body'],
  hat: [0, -112, 'head'],
  top: [2, -204, 'hat'],
  blink: [0, -84, 'head'],
  star1: [0, -236, 'head'],
  star2: [0, -236, 'head'],
  star3: [0, -236, 'head'],
} as const satisfies SkeletonSource['bones'];

/** The game plays these by name. */
type Played = `${E_HeroActionType}` | 'idle_cheering' | 'attack';

/** Animations of all heroes. A run is seen from behind, everything else from the front. */
const animations = (raised: number): Record<Played, Animation> & Record<string, Animation> => ({
  idle: {
    seconds: 3.2,
    show: 'front blink',
    move: {
      body: { scaleY: [1, 1.035, 1, 1.035], scaleX: [1, 0.985, 1, 0.985] },
      head: { angle: [0, 1.4, 0, -1.4], y: [0, -1.5, 0, -1.5] },
      'arm.l': { angle: [0, 7, 0, 7] },
      'arm.r': { angle: [0, -7, 0, -7] },
      scarf: { angle: [-3, 5, -1, 6] },
      scarf2: { angle: [4, -4, 5, -3] },
      top: { angle: [-3, 4, -2, 5] },
      blink: { opacity: blinkAt(2.3) },
    },
  },
  // Looks up and adjusts the hat.
  idle_2: {
    seconds: 2.4,
    show: 'front blink',
    move: {
      body: { scaleY: [1, 1.035, 1, 1.035] },
      head: {
        angle: '0:0 0.4:-6 1.3:-6 1.7:5 2:5 2.4:0',
      },
      hat: {
        angle: '0:0 0.5:-4 0.7:5 0.9:-4 1.1:4 1.4:0',
        y: '0:0 0.5:-5 1.2:-5 1.5:0',
      },
      'arm.r': {
        angle: '0:0 0.4:-104 0.55:-92 0.7:-108 0.85:-92 1.1:-104 1.5:0',
        x: '0:0 0.4:12 1.1:12 1.5:0',
        y: '0:0 0.4:-8 1.1:-8 1.5:0',
      },
      'arm.l': { angle: [0, 8, 0, 8] },
      scarf: { angle: [-3, 6, -2, 5] },
      scarf2: { angle: [4, -4, 4, -4] },
      top: { angle: [0, 10, -8, 6, -3] },
      blink: { opacity: blinkAt(1.85) },
    },
  },
  idle_cheering: { seconds: 1, show: 'front happy', move: jump(46) },
  win: { seconds: 1, show: 'front happy', move: { ...jump(74), head: { angle: '0:0 0.2:5 0.5:-9 0.8:4 1:0' } } },
  attack: {
    seconds: 0.5,
    once: true,
    show: 'front',
    move: {
      root: { angle: [0, -7, 10, 0], x: [0, -8, 14, 0] },
      'arm.r': { angle: [0, -120, 30, 0], x: [0, 8, 6, 0] },
      hat: { angle: [0, -4, 6, 0] },
      scarf: { angle: [0, 16, -12, 0] },
    },
  },
  run: { seconds: 0.48, show: 'back', move: run(raised) },
  // A slow walk towards the player.
  stroll: { seconds: 0.6, show: 'front', move: run(0) },
  run_cheering: {
    seconds: 0.48,
    show: 'back',
    move: {
      ...run(raised),
      'arm.l': { angle: [92, 112], x: [-22, -22], y: [-8, -12] },
      'arm.r': { angle: [-26, -46], x: [16, 16], y: [-4, -8] },
    },
  },
  hurt: {
    seconds: 0.3,
    once: true,
    show: 'back',
    move: {
      root: { angle: [0, -9, 3, 0], scaleX: [1, 1.12, 0.97, 1], scaleY: [1, 0.86, 1.05, 1] },
      hat: { y: [0, -12, 0, 0], angle: [0, 8, -3, 0] },
      'arm.l': { angle: [0, 60, 10, 0] },
      'arm.r': { angle: [0, -20, 0, 0] },
      scarf: { angle: [0, 26, 4, 0] },
    },
  },
  dizzy: {
    seconds: 1.6,
    show: 'front dizzy',
    move: {
      root: { angle: [-4, 4], scaleY: [0.93, 0.93] },
      head: { angle: [7, -7], x: [-3, 3] },
      hat: { angle: [5, -5] },
      'arm.l': { angle: [24, 34] },
      'arm.r': { angle: [-34, -24] },
      top: { angle: [12, -12] },
      scarf: { angle: [10, 16] },
      star1: circle(0),
      star2: circle(1),
      star3: circle(2),
    },
  },
});

function blinkAt(second: number): string {
  return `0:0 ${second}:0 ${second + 0.02}:1 ${second + 0.12}:1 ${second + 0.14}:0`;
}

/** Path of one of three stars around the head. `third` is its place among them. */
function circle(third: number): { x: number[]; y: number[] } {
  const at = (turn: (angle: number) => number, radius: number) =>
    Array.from({ length: 12 }, (_, i) => Math.round(turn(((i + third * 4) * Math.PI) / 6) * radius));
  return { x: at(Math.cos, 62), y: at(Math.sin, 15) };
}

/** Crouches, jumps with raised arms, and lands, within a second. */
function jump(height: number): Record<string, Move> {
  const arm = (side: number): Move => ({
    angle: `0:0 0.14:${-12 * side} 0.3:${112 * side} 0.6:${96 * side} 0.85:0`,
    x: `0:0 0.3:${-24 * side} 0.6:${-24 * side} 0.85:0`,
    y: '0:0 0.3:-16 0.6:-16 0.85:0',
  });
  return {
    ground: { scale: '0:1 0.16:1 0.42:0.72 0.68:1' },
    root: {
      y: `0:0 0.16:0:quadOut 0.42:${-height}:quadIn 0.68:0`,
      scaleY: '0:1 0.14:0.84 0.26:1.1 0.6:1.05 0.74:0.86 0.88:1.03 1:1',
      scaleX: '0:1 0.14:1.1 0.26:0.93 0.6:0.97 0.74:1.09 0.88:0.98 1:1',
    },
    hat: { y: '0:0 0.3:0 0.5:-12 0.72:3 0.85:0', angle: [0, -3, 3, 0] },
    'arm.l': arm(1),
    'arm.r': arm(-1),
    'foot.l': { angle: '0:0 0.3:18 0.6:-6 0.72:0' },
    'foot.r': { angle: '0:0 0.3:-18 0.6:6 0.72:0' },
    scarf: { angle: [0, 18, -16, 6] },
    scarf2: { angle: [0, 14, -12, 4] },
    top: { angle: [0, -10, 12, -5] },
  };
}

function run(raised: number): Record<string, Move> {
  return {
    root: { y: [0, -9, 0, -9], angle: [2.5, -2.5] },
    body: { scaleY: [0.97, 1.03, 0.97, 1.03] },
    'foot.l': { y: [0, -17], scaleY: [1, 0.85] },
    'foot.r': { y: [raised - 17, raised], scaleY: [0.85, 1] },
    'arm.l': { angle: [26, -16] },
    'arm.r': { angle: [14, -22] },
    head: { angle: [-1.5, 1.5] },
    hat: { y: [0, -3, 0, -3], angle: [-1, 1] },
    top: { angle: [-6, 7, -4, 8] },
    scarf: { angle: [-8, 10, -5, 12] },
    scarf2: { angle: [10, -8, 12, -4] },
    ground: { scale: [1, 0.9, 1, 0.9] },
  };
}

/** The figure from behind: without the details on the front, and with hair instead of the face. */
const behind =
  (front: () => string, gone: readonly number[], face?: number, hair: Colour = 'brown') =>
  (): string => {
    const { parts, outline } = partsOf(front);
    return figure(
      parts.flatMap((part, i) => (gone.includes(i) ? [] : i === face && typeof part !== 'string' ? [{ ...part, colour: hair }] : [part])),
      outline,
    );
  };

const shutEyes = ({ y, gap, cover, colour = ink }: Hero['eyes'], lid: (x: number) => string): string =>
  [-gap, gap].map((x) => fill(ellipse(x, y, 10, 12.5), cover) + line(lid(x), colour, 4.5)).join('');

function hero({ front, frontBones, back, backBones, raised = 0, eyes }: Hero): SkeletonSource {
  const { y } = eyes;
  const lids = {
    blink: (x: number) => `M${x - 8} ${y}q8 6 16 0`,
    happy: (x: number) => `M${x - 8} ${y + 4}q8 -13 16 0`,
    dizzy: (x: number) => `M${x - 6} ${y - 7}l12 13M${x + 6} ${y - 7}l-12 13`,
  };
  const star = () => fill(polygon(starPoints(0, -236, 15, 7), 3), '#FFCB2B', `stroke="${ink}" stroke-width="5" stroke-linejoin="round"`);
  return {
    size: 1.85,
    sharpness: 1.8,
    bones,
    layers: {
      shadow: { draw: () => shadow(0, -2, 58, 16), bones: 'ground', lasting: true },
      front: { draw: front, bones: frontBones },
      back: { draw: back, bones: backBones },
      blink: { draw: () => shutEyes(eyes, lids.blink), bones: 'blink' },
      happy: { draw: () => shutEyes(eyes, lids.happy), bones: 'head' },
      dizzy: { draw: () => figure([shutEyes(eyes, lids.dizzy), star(), star(), star()]), bones: 'head star1 star2 star3' },
    },
    animations: animations(raised),
  };
}

const skin = '#FFD2A4';

const bell = hero({
  front: bellHero,
  frontBones: 'arm.r*2 foot.l foot.r body arm.l*2 arm.r*2 head*4 body*3 top hat*2 head hat',
  back: behind(bellHero, [12, 13, 14, 15, 19], 11, 'gold'),
  backBones: 'arm.r*2 foot.l foot.r body arm.l*2 arm.r*2 head*3 top hat*3',
  eyes: { y: -82, gap: 19, cover: skin },
});

export const heroes: Record<string, SkeletonSource> = {
  'hero/300': hero({
    front: acornHero,
    frontBones: 'scarf scarf2 foot.l foot.r body arm.l*2 arm.r*2 body head*2 body top*2 hat*2 head hat',
    back: acornHeroBack,
    backBones: 'foot.r foot.l body arm.r*2 arm.l*2 body*2 scarf scarf2 head body hat*2 top*2 hat',
    raised: 17,
    eyes: { y: -85, gap: 19, cover: skin },
  }),
  'hero/301': bell,
  // Key under which the second battle mode loads this hero.
  'pma_hero/Alice': bell,
  'hero/302': hero({
    front: kettleHero,
    frontBones: 'foot.l foot.r body arm.r*2 arm.l head*3 hat*2 head*2 arm.l*2 head',
    back: behind(kettleHero, [11, 12]),
    backBones: 'foot.l foot.r body arm.r*2 arm.l head*3 hat*2 arm.l*2 head',
    eyes: { y: -102, gap: 18, cover: '#3A2A5A', colour: '#FFF3B0' },
  }),
  'hero/500': hero({
    front: pumpkinHero,
    frontBones: 'arm.l*2 foot.l foot.r body*2 arm.l*2 arm.r*2 head*2 body top*2 hat head hat',
    back: behind(pumpkinHero, [5, 11, 16], 10, 'brown'),
    backBones: 'arm.l*2 foot.l foot.r body arm.l*2 arm.r*2 head body top*2 hat*2',
    eyes: { y: -84, gap: 19, cover: skin },
  }),
  'hero/600': hero({
    front: lanternHero,
    frontBones: 'foot.l foot.r body arm.l*2 arm.r*2 body head*2 body top hat*5 head hat',
    back: behind(lanternHero, [9, 17], 8, 'navy'),
    backBones: 'foot.l foot.r body arm.l*2 arm.r*2 body head body top hat*6',
    eyes: { y: -82, gap: 19, cover: skin },
  }),
};
