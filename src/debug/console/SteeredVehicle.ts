import { type Point, random, Vec2 } from '../../engine';
import { limit, Vehicle } from './Vehicle';

interface Obstacle {
  readonly position: Point;
  readonly radius: number;
}

/** Two vehicles meet head on if the cosine between their headings is below this. Then `pursue` does not predict. */
const HEAD_ON = -0.95;
const way = new Vec2();
const goal = new Vec2();
const speeds = new Vec2();
const middle = new Vec2();

/** A vehicle that steers by forces. In each step its owner calls the wanted behaviours in any order, then `fixedUpdate`. */
export class SteeredVehicle extends Vehicle {
  /** Maximum of the sum of all forces in a step. */
  maxForce = 1;
  arrivalThreshold = 100;
  wanderAngle = 0;
  wanderDistance = 10;
  wanderRadius = 5;
  wanderRange = 1;
  pathIndex = 0;
  pathThreshold = 20;
  inSightDist = 200;
  tooCloseDist = 60;
  avoidDistance = 300;
  avoidBuffer = 20;
  readonly _steeredForce = new Vec2();

  override fixedUpdate(): void {
    limit(this._steeredForce, this.maxForce);
    this.velocity.add(this._steeredForce.mul(1 / this.mass));
    this._steeredForce.set(0, 0);
    super.fixedUpdate();
  }

  seek(point: Point): void {
    this._steeredForce.add(this.#towards(point, this.maxSpeed));
  }

  flee(point: Point): void {
    this._steeredForce.sub(this.#towards(point, this.maxSpeed));
  }

  /** Like `seek`, but slower near the point. */
  arrive(point: Point): void {
    const distance = this._position.distance(point);
    this._steeredForce.add(this.#towards(point, this.maxSpeed * Math.min(1, distance / this.arrivalThreshold)));
  }

  pursue(target: Vehicle): void {
    way.copy(target._position).sub(this._position);
    const isHeadOn = way.dot(this.heading) > 0 && this.heading.dot(target.heading) < HEAD_ON;
    this.seek(isHeadOn ? target._position : this.#ahead(target, target._position));
  }

  /** Keeps a place relative to the target: x to its left, y ahead of it. */
  pursueOffset(target: Vehicle, offset: Point): void {
    goal.set(target.side.dot(offset), target.heading.dot(offset)).add(target._position);
    this.arrive(this.#ahead(target, goal));
  }

  evade(target: Vehicle): void {
    this.flee(this.#ahead(target, target._position));
  }

  wander(): void {
    way.set(this.wanderRadius, 0).rotate(this.wanderAngle + (random() - 0.5) * this.wanderRange);
    this._steeredForce.add(way).add(goal.copy(this.heading).mul(this.wanderDistance));
  }

  /** Brakes, and turns away from obstacles ahead. */
  avoid(obstacles: readonly Obstacle[]): void {
    const { velocity, _position, avoidDistance } = this;
    for (const { position, radius } of obstacles) {
      way.copy(velocity).normalize();
      goal.copy(position).sub(_position);
      const ahead = goal.dot(way);
      if (ahead <= 0 || ahead >= avoidDistance) continue;
      const aside = Math.abs(way.cross(goal));
      if (aside >= radius + this.avoidBuffer) continue;
      const angle = Math.atan2(goal.cross(way), ahead);
      this._steeredForce.add(way.mul(this.maxSpeed * (1 - ahead / avoidDistance)).rotate((angle * Math.PI) / 2));
      velocity.mul(ahead / avoidDistance);
    }
  }

  followPath(points: readonly Point[], loop = false): void {
    const next = points[this.pathIndex];
    if (!next) return;
    const last = points.length - 1;
    if (this._position.distance(next) < this.pathThreshold) {
      if (this.pathIndex < last) this.pathIndex++;
      else if (loop) this.pathIndex = 0;
    }
    if (this.pathIndex >= last && !loop) this.arrive(next);
    else this.seek(next);
  }

  flock(vehicles: readonly Vehicle[]): void {
    speeds.copy(this.velocity);
    middle.set(0, 0);
    let count = 0;
    for (const other of vehicles) {
      if (other === this || !this.inSight(other)) continue;
      speeds.add(other.velocity);
      middle.add(other._position);
      if (this._position.distance(other._position) < this.tooCloseDist) this.flee(other._position);
      count++;
    }
    if (!count) return;
    this.seek(middle.mul(1 / count));
    this._steeredForce.sub(speeds.mul(1 / count));
  }

  /** True for vehicles that are near and not behind. */
  inSight(vehicle: Vehicle): boolean {
    way.copy(vehicle._position).sub(this._position);
    return way.length() <= this.inSightDist && way.dot(this.velocity) >= 0;
  }

  /** Change of the velocity that is needed to move to the point at this speed. */
  #towards(point: Point, speed: number): Vec2 {
    return way.copy(point).sub(this._position).normalize().mul(speed).sub(this.velocity);
  }

  /** Position of a point that moves with the target, at the time when this vehicle can reach it. */
  #ahead({ velocity }: Vehicle, point: Point): Vec2 {
    const time = this._position.distance(point) / (this.maxSpeed + velocity.length());
    return goal.copy(point).add(way.copy(velocity).mul(time));
  }
}
