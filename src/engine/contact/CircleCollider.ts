import type { Matrix } from '../core/pixi';
import { Collider } from './Collider';

export class CircleCollider extends Collider {
  override readonly isRound = true;
  radius = 0;

  override measure(m: Matrix, edges: Float64Array, at: number): void {
    const { x, y } = this.offset;
    const centerX = m.a * x - m.c * y + m.tx;
    const centerY = -(m.b * x - m.d * y + m.ty);
    // Under uneven scale it stays round and takes the greater one.
    const radius = this.radius * Math.sqrt(Math.max(m.a * m.a + m.b * m.b, m.c * m.c + m.d * m.d));
    edges[at] = centerX - radius;
    edges[at + 1] = centerX + radius;
    edges[at + 2] = centerY - radius;
    edges[at + 3] = centerY + radius;
  }
}
