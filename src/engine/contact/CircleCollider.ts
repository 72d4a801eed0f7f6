import type { Matrix } from '../core/pixi';
import { Collider } from './Collider';

export class CircleCollider extends Collider {
  override readonly isRound = true;
  radius = 0;

  override measure(m: Matrix, edges: Float64Array, at: number): void {
    const { offsetX: x, offsetY: y } = this;
    const centerX = m.a * x - m.c * y + m.tx;
    const centerY = -(m.b * x - m.d * y + m.ty);
    // With different scales for x and y the circle stays round and uses the greater one.
    const upright = m.b === 0 && m.c === 0;
    const scale = upright ? Math.max(Math.abs(m.a), Math.abs(m.d)) : Math.max(Math.hypot(m.a, m.b), Math.hypot(m.c, m.d));
    const radius = this.radius * scale;
    edges[at] = centerX - radius;
    edges[at + 1] = centerX + radius;
    edges[at + 2] = centerY - radius;
    edges[at + 3] = centerY + radius;
  }
}
