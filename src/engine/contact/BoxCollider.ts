import type { Matrix } from '../core/pixi';
import { Collider } from './Collider';

export class BoxCollider extends Collider {
  readonly size = { width: 0, height: 0 };
  readonly #corners = new Float64Array(8);

  override measure(m: Matrix, edges: Float64Array, at: number): void {
    const { offsetX: x, offsetY: y } = this;
    const halfWidth = this.size.width / 2;
    const halfHeight = this.size.height / 2;
    // The matrix is the drawing library's, whose y points down.
    const centerX = m.a * x - m.c * y + m.tx;
    const centerY = -(m.b * x - m.d * y + m.ty);
    // Half of the rectangle's width and height, as vectors in the world.
    const wx = m.a * halfWidth;
    const wy = -m.b * halfWidth;
    const hx = -m.c * halfHeight;
    const hy = m.d * halfHeight;
    const reachX = Math.abs(wx) + Math.abs(hx);
    const reachY = Math.abs(wy) + Math.abs(hy);
    edges[at] = centerX - reachX;
    edges[at + 1] = centerX + reachX;
    edges[at + 2] = centerY - reachY;
    edges[at + 3] = centerY + reachY;
    const turned = (wx !== 0 || hy !== 0) && (wy !== 0 || hx !== 0);
    this.corners = turned ? this.#corners : null;
    if (!turned) return;
    const corners = this.#corners;
    corners[0] = centerX - wx - hx;
    corners[1] = centerY - wy - hy;
    corners[2] = centerX + wx - hx;
    corners[3] = centerY + wy - hy;
    corners[4] = centerX + wx + hx;
    corners[5] = centerY + wy + hy;
    corners[6] = centerX - wx + hx;
    corners[7] = centerY - wy + hy;
  }
}
