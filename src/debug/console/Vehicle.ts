import { bearing, Component, type Point, Vec2 } from '../../engine';

/** Square of the speed below which a vehicle keeps its heading. */
const AT_REST = 0.0001;
const away = new Vec2();

export interface Area {
  x: number;
  y: number;
  width: number;
  height: number;
}

/**
 * A body with a maximum speed. It moves its node and turns it in the direction of movement. Its owner calls
 * `fixedUpdate` in every step.
 */
export class Vehicle extends Component {
  mass = 1;
  /** Pixels per step. */
  maxSpeed = 10;
  radius = 20;
  readonly velocity = new Vec2();
  /** Direction of the last movement, of length 1. */
  readonly heading = new Vec2();
  /** Unit vector to the left of the heading. */
  readonly side = new Vec2();
  readonly _position = new Vec2();

  /** Changes to the returned object reach the node with the next step. */
  get position(): Vec2 {
    return this._position;
  }

  set position(point: Point) {
    this._position.copy(point);
    this.node.setPosition(point.x, point.y);
  }

  fixedUpdate(): void {
    const { velocity, heading, side, node } = this;
    limit(velocity, this.maxSpeed);
    this._position.add(velocity);
    node.setPosition(this._position.x, this._position.y);
    if (velocity.dot(velocity) <= AT_REST) return;
    heading.copy(velocity).normalize();
    side.set(-heading.y, heading.x);
    node.angle = bearing(heading.y, -heading.x);
  }

  /** A vehicle that leaves the area on one side comes in on the other. */
  wrap({ x, y, width, height }: Area): void {
    const at = this._position;
    if (at.x > x + width) at.x = x;
    else if (at.x < x) at.x = x + width;
    if (at.y > y + height) at.y = y;
    else if (at.y < y) at.y = y + height;
  }

  bounce({ x, y, width, height }: Area): void {
    const { _position: at, velocity } = this;
    if (at.x < x || at.x > x + width) {
      at.x = at.x < x ? x : x + width;
      velocity.x *= -1;
    }
    if (at.y < y || at.y > y + height) {
      at.y = at.y < y ? y : y + height;
      velocity.y *= -1;
    }
  }

  /** Pushes away other vehicles that overlap with this one. */
  enforceNonPenetrationConstraint(vehicles: readonly Vehicle[]): void {
    for (const other of vehicles) {
      if (other === this) continue;
      away.copy(other._position).sub(this._position);
      const distance = away.length();
      const overlap = other.radius + this.radius - distance;
      if (overlap <= 0) continue;
      // Two vehicles at the same point are moved apart sideways.
      if (distance) away.mul(overlap / distance);
      else away.set(overlap, 0);
      other._position.add(away);
    }
  }
}

/** Shortens a vector that is longer than this. */
export function limit(vector: Vec2, length: number): void {
  const square = vector.dot(vector);
  if (square > length * length) vector.mul(length / Math.sqrt(square));
}
