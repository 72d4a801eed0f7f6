// The form of a skeleton between content build and engine: `.skel` is the JSON text of a SkeletonFile.
// Lengths are design units, x to the right and y downwards, angles degrees clockwise, as the figures are drawn.
import { type EaseName, easings } from '../core/easing';

export interface SkeletonFile {
  /** Parents stand before their children. */
  bones: BoneFile[];
  /** In drawing order. */
  slots: SlotFile[];
  /** Pictures by skin and slot name. Slots that a skin lacks use those of "default". */
  skins: Record<string, Record<string, string>>;
  animations: Record<string, AnimationFile>;
}

export interface BoneFile {
  /** Index of the parent bone; missing for the root. */
  parent?: number;
  x: number;
  y: number;
  angle?: number;
}

export interface SlotFile {
  name: string;
  bone: number;
  additive?: boolean;
  /** 0 to 1; holds while no animation changes it. */
  opacity?: number;
}

/** What keys can change: place, angle and scale of a bone, relative to the drawn pose. */
export const boneValues = ['x', 'y', 'angle', 'scaleX', 'scaleY'] as const;
export type BoneValue = (typeof boneValues)[number];

/** Time in seconds, value, and easing to the next key. */
export type Key = [time: number, value: number, ease?: EaseName];

/** Reads keys from a text: seconds, value and easing to the next key, if it is not `sineInOut`: "0:0 0.4:-44:quadIn 0.7:0". */
export const parseKeys = (text: string): Key[] =>
  text.split(' ').map((key) => {
    const [time, value, ease = 'sineInOut'] = key.split(':');
    if (!(ease in easings) || !Number.isFinite(Number(time)) || !Number.isFinite(Number(value))) throw new Error(`"${key}" is no key`);
    return [Number(time), Number(value), ease as EaseName];
  });

export interface AnimationFile {
  duration: number;
  bones: { bone: number; value: BoneValue; keys: Key[] }[];
  /** Opacity of slots, 0 to 1. */
  slots: { slot: number; keys: Key[] }[];
  /** Slots that the animation hides. */
  hidden?: number[];
}

/** One line of the atlas text after the page's name: "name x y width height left top scale". */
export interface RegionFile {
  name: string;
  /** Place on the page, in pixels. */
  x: number;
  y: number;
  width: number;
  height: number;
  /** From the bone to the picture's corner, in pixels. */
  left: number;
  top: number;
  /** Pixels for each design unit. */
  scale: number;
}

export const writeAtlas = (page: string, regions: RegionFile[]): string =>
  [page, ...regions.map((r) => [r.name, r.x, r.y, r.width, r.height, r.left, r.top, r.scale].join(' '))].join('\n');

export function readAtlas(text: string): { page: string; regions: RegionFile[] } {
  const [page = '', ...lines] = text.trim().split('\n');
  const regions = lines.map((line) => {
    const [name = '', ...numbers] = line.split(' ');
    const [x = 0, y = 0, width = 0, height = 0, left = 0, top = 0, scale = 1] = numbers.map(Number);
    return { name, x, y, width, height, left, top, scale };
  });
  return { page, regions };
}
