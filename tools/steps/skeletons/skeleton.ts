// Format of the skeletons in content/skeletons. Coordinates are those of the drawing: x to the right, y downwards, the origin
// between the feet. Angles are in degrees, clockwise.

/**
 * Values during an animation. A list is spread evenly over the time; in a loop it leads back to its first value. A text gives
 * times in seconds, values and, where it is not the default, the ease up to the next value: "0:0 0.4:-44:quadIn 0.7:0".
 */
export type Course = readonly number[] | string;

/** Changes to a bone as it was drawn. `scale` sets both directions. `opacity`, 0 to 1, applies to everything attached to the bone. */
export interface Move {
  x?: Course;
  y?: Course;
  angle?: Course;
  scale?: Course;
  scaleX?: Course;
  scaleY?: Course;
  opacity?: Course;
}

export interface Animation {
  seconds: number;
  /** The animation plays once and ends with the last value of a list. Default: it loops. */
  once?: boolean;
  /** Layers to show beside the lasting ones. Default: the first layer that is not lasting. */
  show?: string;
  move?: Readonly<Record<string, Move>>;
}

export interface Layer {
  draw: () => string;
  /** The bone of each part of the drawing, from back to front: "tail ear*2 body". A single name counts for all parts. */
  bones: string;
  /** Visible in every animation. */
  lasting?: boolean;
  /** Drawn with additive blending. */
  additive?: boolean;
}

export interface SkeletonSource {
  /** Design units for each unit of the drawing. */
  size: number;
  /** Pixels for each unit of the drawing. Default: `size`. */
  sharpness?: number;
  /** Position of each bone, and the bone that carries it. Parents come before their children. */
  bones: Readonly<Record<string, readonly [x: number, y: number, parent?: string]>>;
  /** Layers from back to front. */
  layers: Readonly<Record<string, Layer>>;
  animations: Readonly<Record<string, Animation>>;
}
