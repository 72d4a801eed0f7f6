import { type Point, Vec2 } from '../../engine';

/** A vector with operations that return new vectors. */
export class Vector2 extends Vec2 {
  plus(v: Readonly<Point>): Vector2 {
    return new Vector2(this.x + v.x, this.y + v.y);
  }

  minus(v: Readonly<Point>): Vector2 {
    return new Vector2(this.x - v.x, this.y - v.y);
  }

  scale(k: number): Vector2 {
    return new Vector2(this.x * k, this.y * k);
  }

  /** The dot product. */
  multiply(v: Readonly<Point>): number {
    return this.dot(v);
  }

  override clone(): Vector2 {
    return new Vector2(this.x, this.y);
  }

  lengthSqr(): number {
    return this.dot(this);
  }

  /** Writes this vector less the other into `out`. */
  substract(out: Vector2, other: Readonly<Point>): Vector2 {
    return out.set(this.x - other.x, this.y - other.y);
  }
}
