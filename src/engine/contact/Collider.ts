import { Component } from '../core/Component';
import { Vec2 } from '../core/Vec2';

/** An area that meets others. Its shape is tested in the world, with scale and turn. */
export abstract class Collider extends Component {
  tag = 0;
  readonly offset = new Vec2();
}

export class BoxCollider extends Collider {
  readonly size = { width: 0, height: 0 };
}

export class CircleCollider extends Collider {
  radius = 0;
}
