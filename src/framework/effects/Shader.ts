import { random } from '../../engine';
import { Geometry } from '../plane/Geometry';

/** Number functions for effects. */
export const Shader = {
  /** If the limits contradict each other, the lower one counts. NaN stays NaN. */
  clamp(number: number, lower = Number.NEGATIVE_INFINITY, upper = Number.POSITIVE_INFINITY): number {
    return Math.max(lower, Math.min(upper, number));
  },

  degrees: Geometry.angle,
  radians: Geometry.radian,

  /** A whole number from `min` to `max`, both included. */
  random(min: number, max: number): number {
    return min + Math.floor(random() * (max - min + 1));
  },
};
