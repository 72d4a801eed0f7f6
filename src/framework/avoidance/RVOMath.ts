import { distanceToSegment, type Point } from '../../engine';
import { Vector2 } from './Vector2';

type Vector = Readonly<Point>;

const sqr = (x: number): number => x * x;
const absSq = (v: Vector): number => v.x * v.x + v.y * v.y;

/** Vector functions for the avoidance. */
export const RVOMath = {
  RVO_EPSILON: 1e-5,
  sqr,
  absSq,
  abs: (v: Vector): number => Math.sqrt(absSq(v)),
  det: (a: Vector, b: Vector): number => a.x * b.y - a.y * b.x,

  normalize(v: Vector): Vector2 {
    const length = Math.sqrt(absSq(v));
    return new Vector2(v.x / length, v.y / length);
  },

  /** Positive when `c` lies to the left of the line from `a` to `b`. */
  leftOf: (a: Vector, b: Vector, c: Vector): number => (a.x - c.x) * (b.y - a.y) - (a.y - c.y) * (b.x - a.x),

  /** Squared distance of `c` to the segment from `a` to `b`. */
  distSqPointLineSegment: (a: Vector, b: Vector, c: Vector): number => sqr(distanceToSegment(c, a, b)),
};
