import type { Texture } from '../core/pixi';

/** What a fountain of particles looks like. Ranges are [least, most]; lengths in design units, times in seconds. */
export interface ParticleLook {
  /** Name of the picture beside the file. */
  picture: string;
  /** Is there once it has been loaded. */
  texture?: Texture;
  /** New ones each second. */
  rate: number;
  /** Seconds until no more come; 0 for ever. */
  duration: number;
  life: [number, number];
  /** Half width and height of the area in which they appear. */
  area: [number, number];
  /** Degrees, counter-clockwise from the right. */
  angle: [number, number];
  speed: [number, number];
  /** Change of the speed each second, y upwards. */
  gravity: [number, number];
  /** At the beginning and at the end, as a factor of the picture's size. */
  size: [number, number];
  /** Turns by this many degrees each second. */
  spin: [number, number];
  /** One of them for each particle. */
  colors: number[];
  additive?: boolean;
  /** They stay behind when their node moves on. */
  tail?: boolean;
}
