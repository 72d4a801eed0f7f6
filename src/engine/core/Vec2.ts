export interface Point {
  x: number;
  y: number;
}

/** A vector whose operations change it in place, so that nothing is allocated in the frame. */
export class Vec2 implements Point {
  constructor(
    public x = 0,
    public y = 0,
  ) {}

  set(x: number, y: number): this {
    this.x = x;
    this.y = y;
    return this;
  }

  copy(p: Point): this {
    return this.set(p.x, p.y);
  }

  clone(): Vec2 {
    return new Vec2(this.x, this.y);
  }

  add(p: Point): this {
    return this.set(this.x + p.x, this.y + p.y);
  }

  sub(p: Point): this {
    return this.set(this.x - p.x, this.y - p.y);
  }

  mul(factor: number): this {
    return this.set(this.x * factor, this.y * factor);
  }

  /** Counter-clockwise, in radians. */
  rotate(radians: number): this {
    const c = Math.cos(radians);
    const s = Math.sin(radians);
    return this.set(this.x * c - this.y * s, this.x * s + this.y * c);
  }

  /** A vector without length stays as it is. */
  normalize(): this {
    const length = this.length();
    return length > 0 ? this.mul(1 / length) : this;
  }

  dot(p: Point): number {
    return this.x * p.x + this.y * p.y;
  }

  cross(p: Point): number {
    return this.x * p.y - this.y * p.x;
  }

  length(): number {
    return Math.sqrt(this.x * this.x + this.y * this.y);
  }

  distance(p: Point): number {
    const dx = this.x - p.x;
    const dy = this.y - p.y;
    // Math.hypot takes ten times as long.
    return Math.sqrt(dx * dx + dy * dy);
  }
}
