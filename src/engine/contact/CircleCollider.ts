import type { Matrix } from '../core/pixi';
import { Collider } from './Collider';

export class CircleCollider extends Collider {
  radius = 0;

  override place(m: Matrix): void {
    const { x, y } = this.offset;
    const centerX = m.a * x - m.c * y + m.tx;
    const centerY = -(m.b * x - m.d * y + m.ty);
    // Under uneven scale it stays round and takes the greater one.
    const radius = this.radius * Math.sqrt(Math.max(m.a * m.a + m.b * m.b, m.c * m.c + m.d * m.d));
    this.worldRadius = radius;
    this.setBox(centerX - radius, centerY - radius, 2 * radius, 2 * radius);
  }
}
