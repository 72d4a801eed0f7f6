import type { Move, SkeletonSource } from '../../tools/steps/skeletons/skeleton';
import { shadowKing, trialGuard } from '../pictures/drawing/bosses';
import { shadow } from '../pictures/drawing/core';
import { flameLizard, iceBeard, lavaToad, mistSpider, snowyWarden, woodWarden } from '../pictures/drawing/elites';
import {
  emberEye,
  forestSpirit,
  frostFang,
  mireQueen,
  mushroomElder,
  rockCrab,
  sandColossus,
  thornBoar,
  toadKing,
} from '../pictures/drawing/monsters';

type Moves = Record<string, Move>;

/** The same movement for the left and the right part, mirrored. */
const both = (name: string, left: Move): Moves => {
  const mirrored = (course: Move['angle']): Move['angle'] => (Array.isArray(course) ? course.map((value) => -value) : course);
  return {
    [`${name}.l`]: left,
    [`${name}.r`]: { ...left, ...(left.angle && { angle: mirrored(left.angle) }), ...(left.x && { x: mirrored(left.x) }) },
  };
};

const fade = (from: number, to: number) => `0:1 ${from}:1 ${to}:0`;

interface Monster {
  draw: () => string;
  /** Bone of each part of the drawing, from back to front. */
  hang: string;
  /** Half of the width, and the height, as drawn. */
  width: number;
  height: number;
  boss?: boolean;
}

function monster({ draw, hang, width, height, boss }: Monster): SkeletonSource {
  const heavy = boss ? 0.6 : 1;
  return {
    size: boss ? 0.8 : 0.92,
    sharpness: boss ? 1.2 : 1.35,
    bones: {
      ground: [0, 0],
      root: [0, 0],
      'foot.l': [-width * 0.5, -10, 'root'],
      'foot.r': [width * 0.5, -10, 'root'],
      body: [0, -10, 'root'],
      'horn.l': [-width * 0.4, -height * 0.75, 'body'],
      'horn.r': [width * 0.4, -height * 0.75, 'body'],
      face: [0, -height * 0.5, 'body'],
      crown: [0, -height * 0.88, 'face'],
      'arm.l': [-width * 0.75, -height * 0.4, 'root'],
      'arm.r': [width * 0.75, -height * 0.4, 'root'],
    },
    layers: {
      shadow: { draw: () => shadow(0, -2, width, width * 0.26), bones: 'ground', lasting: true },
      figure: { draw, bones: hang },
    },
    animations: {
      idle: {
        seconds: boss ? 1.8 : 1.2,
        move: {
          body: { scaleY: [1, 1 - 0.05 * heavy], scaleX: [1, 1 + 0.03 * heavy] },
          face: { y: [0, 4] },
          crown: { y: [0, -3], angle: [-2, 2] },
          ...both('horn', { angle: [0, -3] }),
          ...both('arm', { y: [0, -5], angle: [0, 4] }),
        },
      },
      run: {
        seconds: boss ? 0.9 : 0.6,
        move: {
          root: { y: [0, -10, 0, -10], angle: [-3, 3] },
          body: { scaleY: [0.95, 1.04, 0.95, 1.04] },
          'foot.l': { y: [0, -12] },
          'foot.r': { y: [-12, 0] },
          'arm.l': { y: [0, -16], angle: [0, 10] },
          'arm.r': { y: [-16, 0], angle: [-10, 0] },
          crown: { y: [0, -6, 0, -6] },
          ...both('horn', { angle: [2, -4, 2, -4] }),
        },
      },
      hurt: {
        seconds: 0.3,
        once: true,
        move: {
          root: { x: [0, -9, 7, 0], scaleX: [1, 1.1, 0.97, 1], scaleY: [1, 0.88, 1.03, 1] },
          crown: { y: [0, -22, 0, 0], angle: [0, 12, -4, 0] },
          ...both('arm', { angle: [0, -12, 0, 0] }),
        },
      },
      // Rises and drops with its full weight.
      skill1: {
        seconds: 0.9,
        once: true,
        move: {
          root: { y: '0:0 0.42:-34:quadIn 0.56:0 0.9:0' },
          body: {
            scaleY: '0:1 0.12:0.9 0.4:1.13 0.56:0.8 0.74:1.04 0.9:1',
            scaleX: '0:1 0.12:1.06 0.4:0.92 0.56:1.14 0.74:0.98 0.9:1',
          },
          face: { y: '0:0 0.4:-10 0.56:14 0.9:0', scale: '0:1 0.4:1 0.56:1.12 0.9:1' },
          crown: { y: '0:0 0.5:-6 0.64:-30 0.8:0' },
          'arm.l': { angle: '0:0 0.4:62 0.56:-8 0.9:0', y: '0:0 0.4:-46 0.56:8 0.9:0' },
          'arm.r': { angle: '0:0 0.4:-62 0.56:8 0.9:0', y: '0:0 0.4:-46 0.56:8 0.9:0' },
          ground: { scale: '0:1 0.42:0.85 0.56:1.1 0.9:1' },
        },
      },
      angry: {
        seconds: 0.4,
        move: {
          root: { x: [-3, 3, -3, 3] },
          body: { scaleY: [0.94, 1], scaleX: [1.05, 1] },
          face: { scale: [1.06, 1.1] },
          ...both('horn', { angle: [-6, -10] }),
          ...both('arm', { angle: [20, 26], y: [-14, -20] }),
        },
      },
      dead: {
        seconds: 0.6,
        once: true,
        move: {
          root: { scaleY: '0:1 0.15:1.08 0.6:0.3', scaleX: '0:1 0.15:0.95 0.6:1.3', opacity: fade(0.3, 0.6) },
          ground: { opacity: fade(0.3, 0.6) },
          crown: { y: '0:0 0.3:-60 0.6:-20', angle: '0:0 0.6:80' },
        },
      },
      death: {
        seconds: boss ? 2.4 : 0.6,
        once: true,
        move: {
          root: {
            x: Array.from({ length: 25 }, (_, i) => (i === 0 || i > 18 ? 0 : i % 2 ? 6 : -6)),
            scaleY: boss ? '0:1 1.6:0.94 1.8:1.08 2.4:0.2' : '0:1 0.2:1.05 0.6:0.2',
            scaleX: boss ? '0:1 1.6:1.03 1.8:0.95 2.4:1.25' : '0:1 0.2:0.97 0.6:1.25',
            opacity: boss ? fade(2, 2.4) : fade(0.4, 0.6),
          },
          ground: { opacity: boss ? fade(2, 2.4) : fade(0.4, 0.6) },
          ...both('arm', { angle: [0, 24, 10, 24, 0], y: [0, -20, -6, -16, 0] }),
          ...both('horn', { angle: [0, 8, 0, 12, 20] }),
          crown: { y: [0, -10, 0, -50, 10], angle: [0, 10, -10, 40, 90] },
        },
      },
    },
  };
}

export const monsters: Record<string, SkeletonSource> = {
  'mons/200': monster({
    draw: toadKing,
    hang: 'foot.l foot.r horn.r horn.l body*3 face*2 foot.l foot.r crown body',
    width: 96,
    height: 134,
  }),
  'mons/201': monster({ draw: thornBoar, hang: 'foot.l foot.r body*2 horn.l horn.r face*5 crown body', width: 92, height: 136 }),
  'mons/202': monster({ draw: mushroomElder, hang: 'foot.l foot.r body*3 face crown body', width: 92, height: 170 }),
  'mons/203': monster({
    draw: rockCrab,
    hang: 'arm.l arm.r arm.l arm.r foot.l foot.r foot.l foot.r body*3 face*2 crown',
    width: 94,
    height: 156,
  }),
  'mons/204': monster({ draw: iceBeard, hang: 'foot.l foot.r arm.l arm.r body face*9 crown body', width: 92, height: 150 }),
  'mons/205': monster({ draw: flameLizard, hang: 'arm.r*3 foot.l foot.r body*3 face*2 crown body', width: 88, height: 140 }),
  'mons/206': monster({ draw: mistSpider, hang: 'foot.l*2 foot.r*2 body face*4 foot.l foot.r crown', width: 100, height: 150 }),
  'mons/207': monster({
    draw: woodWarden,
    hang: 'foot.l foot.r arm.l arm.r arm.l arm.r body*2 face*4 crown body',
    width: 90,
    height: 176,
  }),
  'mons/208': monster({
    draw: snowyWarden,
    hang: 'foot.l foot.r arm.l arm.r arm.l arm.r body*2 face*4 crown body',
    width: 90,
    height: 176,
  }),
  'mons/209': monster({
    draw: lavaToad,
    hang: 'foot.l foot.r horn.r horn.l body*3 face*2 foot.l foot.r crown body',
    width: 96,
    height: 134,
  }),
  'mons/300': monster({
    draw: forestSpirit,
    hang: 'horn.l*4 horn.r*4 horn.l*2 horn.r*3 horn.l body arm.l arm.r arm.l*3 arm.r*3 face*4 crown face',
    width: 170,
    height: 280,
    boss: true,
  }),
  'mons/301': monster({
    draw: mireQueen,
    hang: 'horn.l*4 horn.r*4 body arm.l arm.r arm.l arm.r*2 face*5 crown face',
    width: 170,
    height: 284,
    boss: true,
  }),
  'mons/302': monster({
    draw: sandColossus,
    hang: 'foot.l foot.r body arm.l arm.r arm.l arm.r arm.l arm.r face*5 crown face',
    width: 170,
    height: 290,
    boss: true,
  }),
  'mons/303': monster({
    draw: frostFang,
    hang: 'horn.l horn.r body arm.l*4 arm.r*4 face*7 crown face',
    width: 170,
    height: 280,
    boss: true,
  }),
  'mons/304': monster({
    draw: emberEye,
    hang: 'horn.l horn.r horn.l horn.r body arm.l arm.r face*5 crown',
    width: 170,
    height: 290,
    boss: true,
  }),
  'mons/305': monster({
    draw: shadowKing,
    hang: 'horn.l horn.r body arm.l arm.r face*5 crown face',
    width: 170,
    height: 286,
    boss: true,
  }),
  'mons/900': monster({
    draw: trialGuard,
    hang: 'crown foot.l foot.r body arm.l arm.r arm.l arm.r face*5 crown face',
    width: 170,
    height: 290,
    boss: true,
  }),
};
