/*
 * Builds the skeletons of the small figures that accompany a hero: each joins a drawing to a set
 * of bones and to animations that move those bones. `companion` serves the cores and the pets with
 * shared bones and moves, and `weapon` has its own. Bone names tie everything together: a name
 * used in a layer or a move has to exist in the bones of the same skeleton. The results are merged
 * into one record, where the beginning of the key tells the kinds apart.
 */
import type { Animation, SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { companions as spirits } from '../pictures/drawing/companions';
import { shadow } from '../pictures/drawing/core';
import { frostStaff, thunderBow, wingedBlade } from '../pictures/drawing/heroes';
import { candySnail, cloudSheep, dropSeal, leafFox } from '../pictures/drawing/pets';

type Bones = SkeletonSource['bones'];

/**
 * Each bone has a position, with negative y upwards, and may have a parent. `ground` is not a
 * child of `root`, so the shadow stays down when `root` hops. The feet hang on `root` rather than
 * `body`, so breathing does not squash them.
 */
const bones: Bones = {
  ground: [0, 0],
  root: [0, 0],
  'foot.l': [-18, -4, 'root'],
  'foot.r': [18, -4, 'root'],
  body: [0, -8, 'root'],
  'ear.l': [-28, -70, 'body'],
  'ear.r': [28, -70, 'body'],
  tail: [38, -16, 'body'],
  top: [0, -82, 'body'],
};

const breathe: Animation['move'] = {
  body: { scaleY: [1, 0.955], scaleX: [1, 1.025] },
  'ear.l': { angle: [0, -5] },
  'ear.r': { angle: [0, 5] },
  tail: { angle: [-5, 9] },
  top: { angle: [-3, 4] },
};

/** Small hops, for walking and for joy. */
const hop = (height: number, lean: number): Animation['move'] => ({
  ground: { scale: [1, 0.8] },
  root: { y: [0, -height], angle: [lean, -lean, lean, -lean].map((angle, i) => (i % 2 ? angle : 0)) },
  body: { scaleY: [0.88, 1.07], scaleX: [1.08, 0.95] },
  'foot.l': { angle: [0, 24] },
  'foot.r': { angle: [0, -24] },
  'ear.l': { angle: [-8, 16] },
  'ear.r': { angle: [8, -16] },
  tail: { angle: [-14, 20] },
  top: { angle: [-6, 8] },
});

/**
 * The spread in `idle2` is shallow: `body`, both ears and `tail` replace the moves of `breathe`
 * completely, and only `top` is kept. Its three breaths in 3.2 seconds take about 1.07 seconds
 * each, close to the 1.1 of `idle`.
 */
const animations: SkeletonSource['animations'] = {
  idle: { seconds: 1.1, move: breathe },
  // Looks around.
  idle2: {
    seconds: 3.2,
    move: {
      ...breathe,
      body: {
        scaleY: [1, 0.96, 1, 0.96, 1, 0.96],
        scaleX: [1, 1.02, 1, 1.02, 1, 1.02],
        angle: '0:0 0.6:0 0.9:-5 1.5:-5 1.9:5 2.5:5 2.8:0',
      },
      'ear.l': { angle: '0:0 0.9:-8 1.1:8 1.3:-8 2.1:4 3.2:0' },
      'ear.r': { angle: '0:0 1.1:-4 2:8 2.2:-8 2.4:8 3.2:0' },
      tail: { angle: [-5, 9, -5, 9, -5, 9] },
    },
  },
  idle_2: { seconds: 0.9, move: hop(26, 0) },
  run: { seconds: 0.42, move: hop(14, 4) },
};

/**
 * `hang` names one bone for each part of the drawing, in drawing order, and `*3` repeats a name:
 * the list used for the cores covers ten parts. Adding or reordering parts in a drawing therefore
 * means changing its list. `other` comes last, so an entry there replaces the shared bone whole
 * and must repeat its parent.
 */
const companion = (draw: () => string, hang: string, other: Bones = {}): SkeletonSource => ({
  size: 2.05,
  sharpness: 2,
  bones: { ...bones, ...other },
  layers: {
    shadow: { draw: () => shadow(0, -1, 44, 12), bones: 'ground', lasting: true },
    figure: { draw, bones: hang },
  },
  animations: { ...animations, attack: { seconds: 0.45, once: true, move: hop(20, 10) } },
});

/** The companions (cores). */
const cores = Object.entries(spirits).map(([id, draw]): [string, SkeletonSource] => [
  `core/${id}`,
  companion(draw, 'tail ear.l ear.r foot.l foot.r body top body*3'),
]);

/**
 * Bones that a pet does not override keep their shared places. The snail names each ear bone
 * twice, so two parts move with each, and both bones lie left of the middle.
 */
const pets = {
  'pet/201': companion(leafFox, 'tail ear.l ear.r foot.l foot.r body*5'),
  // The fins take the bones of the ears.
  'pet/202': companion(dropSeal, 'tail top body ear.l ear.r body*4', { 'ear.l': [-38, -26, 'body'], 'ear.r': [38, -26, 'body'] }),
  'pet/203': companion(cloudSheep, 'ear.r ear.l foot.l foot.r body*5', { 'ear.l': [-38, -50, 'body'], 'ear.r': [38, -50, 'body'] }),
  'pet/204': companion(candySnail, 'ear.l ear.r ear.l ear.r body tail body*3', {
    'ear.l': [-36, -50, 'body'],
    'ear.r': [-20, -52, 'body'],
    tail: [24, -18, 'body'],
  }),
};

/** Hovers beside the hero. `angle` turns a weapon upright that was drawn lying. */
const weapon = (draw: () => string, hang: string, angle = 0): SkeletonSource => ({
  size: 1.45,
  sharpness: 1.5,
  bones: { ground: [0, 24], root: [0, -40], 'wing.l': [-10, -30, 'root'], 'wing.r': [10, -30, 'root'] },
  layers: {
    shadow: { draw: () => shadow(0, 24, 24, 7), bones: 'ground', lasting: true },
    figure: { draw, bones: hang },
  },
  animations: {
    run: {
      seconds: 0.5,
      move: {
        root: { y: [0, -6], angle: [angle - 2, angle + 2] },
        'wing.l': { angle: [-14, 22] },
        'wing.r': { angle: [14, -22] },
        ground: { scale: [1, 0.92] },
      },
    },
    idle: {
      seconds: 1.8,
      move: {
        root: { y: [0, -12], angle: [angle] },
        'wing.l': { angle: [-8, 14, -8, 14] },
        'wing.r': { angle: [8, -14, 8, -14] },
        ground: { scale: [1, 0.86] },
      },
    },
    attack: { seconds: 0.4, once: true, move: { root: { y: [0, 14, -34, 0], scaleY: [1, 0.92, 1.12, 1], angle: [angle] } } },
  } satisfies Record<'run' | 'idle' | 'attack', unknown>,
});

/**
 * A weapon hung on `root` alone moves as one piece, so its wing bones have nothing to carry. The
 * bow's angle of -90 goes into all three animations; in `run` it sways from -92 to -88.
 */
export const companions: Record<string, SkeletonSource> = {
  ...Object.fromEntries(cores),
  ...pets,
  'weapon/1': weapon(wingedBlade, 'wing.l wing.r root*6'),
  'weapon/2': weapon(thunderBow, 'root', -90),
  'weapon/3': weapon(frostStaff, 'root'),
};
