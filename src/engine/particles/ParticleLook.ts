import type { Texture } from '../core/pixi';

/** Settings of a particle effect. Ranges are [least, most]; lengths in design units, times in seconds. */
export interface ParticleLook {
  /** Name of the picture beside the file. */
  picture: string;
  /** Set once the picture has loaded. */
  texture?: Texture;
  /** New particles per second. */
  rate: number;
  /** Seconds until no more particles appear; 0: they never end. */
  duration: number;
  life: [number, number];
  /** Half width and height of the area in which particles appear. */
  area: [number, number];
  /** Direction in degrees, counter-clockwise from the right. */
  angle: [number, number];
  speed: [number, number];
  /** Change of the speed each second, y upwards. */
  gravity: [number, number];
  /** Size at the beginning and at the end of a particle's life, as a factor of the picture's size. */
  size: [number, number];
  /** Rotation, in degrees a second. */
  spin: [number, number];
  /** Each particle gets one of these colours. */
  colors: number[];
  additive?: boolean;
  /** Particles stay behind when their node moves on. */
  tail?: boolean;
}
