import type { Box } from './Collider';

/** A shape that can be stored and searched in a quadtree. */
export interface QuadTreeShape {
  /** Quarters of the area that the shape touches: 0 right and 1 left in the half that begins at y, 2 left and 3 right in the other half. */
  qtIndex(area: Readonly<Box>): number[];
}

export class QuadTreeCircle implements QuadTreeShape {
  constructor(
    public x = 0,
    public y = 0,
    public r = 0,
  ) {}

  qtIndex({ x, y, width, height }: Readonly<Box>): number[] {
    const halfWidth = width / 2;
    const halfHeight = height / 2;
    const touches = (left: number, low: number): boolean => {
      const dx = this.x - Math.max(left, Math.min(this.x, left + halfWidth));
      const dy = this.y - Math.max(low, Math.min(this.y, low + halfHeight));
      return dx * dx + dy * dy < this.r * this.r;
    };
    const quarters: number[] = [];
    if (touches(x + halfWidth, y)) quarters.push(0);
    if (touches(x, y)) quarters.push(1);
    if (touches(x, y + halfHeight)) quarters.push(2);
    if (touches(x + halfWidth, y + halfHeight)) quarters.push(3);
    return quarters;
  }
}
