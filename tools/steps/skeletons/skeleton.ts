// How skeletons are written down in content/skeletons. Lengths and places are those of the drawing: x to the right, y downwards,
// the origin between the feet; angles are degrees clockwise.

/**
 * What a value does while an animation runs: a list spread evenly over the time (of a loop it leads back to the first),
 * or moments in seconds with their values and, where it is not smooth, how it goes on: "0:0 0.4:-44:quadIn 0.7:0".
 */
export type Course = readonly number[] | string;

/** On top of how the bone was drawn. `scale` stands for both directions; `opacity`, 0 to 1, is that of everything that hangs on it. */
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
  /** Plays once: the last value of a list is reached at the end. */
  once?: boolean;
  /** Layers that are seen beside the lasting ones; the first of the skeleton when left out. */
  show?: string;
  move?: Readonly<Record<string, Move>>;
}

export interface Layer {
  draw: () => string;
  /** The bones on which the parts of the drawing hang, from back to front: "tail ear*2 body". One name serves for all. */
  bones: string;
  /** Seen whatever the animation shows. */
  lasting?: boolean;
  /** Adds its light to what lies behind. */
  additive?: boolean;
}

export interface SkeletonSource {
  /** Design units for each unit of the drawing. */
  size: number;
  /** Pixels for each unit of the drawing; as many as `size` when left out. */
  sharpness?: number;
  /** Where each bone turns, and the bone that carries it. Carriers stand before what they carry. */
  bones: Readonly<Record<string, readonly [x: number, y: number, parent?: string]>>;
  /** From back to front. */
  layers: Readonly<Record<string, Layer>>;
  animations: Readonly<Record<string, Animation>>;
}
