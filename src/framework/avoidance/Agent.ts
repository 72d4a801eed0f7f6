import { distanceToSegment, Vec2 } from '../../engine';
import { avoidObstacle } from './avoidObstacle';
import { Lines } from './Lines';
import { leftOf, type Obstacle } from './Obstacle';
import { choose, det, relent } from './velocity';

interface Near<T> {
  distance: number;
  value: T;
}

const lines = new Lines();

/** A circle that keeps clear of others. Units and seconds are the caller's. */
export class Agent {
  readonly position_ = new Vec2();
  /** Of the last step. */
  readonly velocity_ = new Vec2();
  /** What it would do if it were alone. */
  readonly prefVelocity_ = new Vec2();
  radius_ = 0;
  maxSpeed_ = 0;
  /** How many others, and how far away, it takes into account. */
  maxNeighbors_ = 0;
  neighborDist = 0;
  /** Seconds for which its velocity is safe against others, and against obstacles. */
  timeHorizon = 0;
  timeHorizonObst = 0;
  /** The heavier of two agents gives way less. */
  mass = 1;
  id = 0;
  readonly #newVelocity = new Vec2();
  readonly #agents: Near<Agent>[] = [];
  readonly #edges: Near<Obstacle>[] = [];

  /** Follows each move; for agents that move something else along. */
  onPositionUpdate(): void {}

  /** Looks round. The agents are ordered by x, and this one stands at `index`. */
  computeNeighbors(agents: readonly Agent[], index: number, obstacles: readonly Obstacle[]): void {
    this.#agents.length = 0;
    for (const step of [1, -1]) {
      for (let i = index + step; i >= 0 && i < agents.length; i += step) {
        const other = agents[i] as Agent;
        if (Math.abs(other.position_.x - this.position_.x) >= this.#range) break;
        const distance = this.position_.distance(other.position_);
        if (distance < this.#range) insert(this.#agents, { distance, value: other }, this.maxNeighbors_);
      }
    }
    this.#edges.length = 0;
    const reach = this.timeHorizonObst * this.maxSpeed_ + this.radius_;
    for (const edge of obstacles) {
      // Only from outside.
      if (leftOf(edge.point, edge.next.point, this.position_) >= 0) continue;
      const distance = distanceToSegment(this.position_, edge.point, edge.next.point);
      if (distance < reach) insert(this.#edges, { distance, value: edge }, Number.POSITIVE_INFINITY);
    }
  }

  computeNewVelocity(dt: number): void {
    lines.length = 0;
    for (const { value } of this.#edges) avoidObstacle(this, value, lines);
    const hard = lines.length;
    for (const { value } of this.#agents) this.#avoid(value, dt);
    const kept = choose(lines, this.maxSpeed_, this.prefVelocity_, false, this.#newVelocity);
    if (kept < lines.length) relent(lines, hard, kept, this.maxSpeed_, this.#newVelocity);
  }

  update(dt: number): void {
    this.velocity_.copy(this.#newVelocity);
    this.position_.set(this.position_.x + this.velocity_.x * dt, this.position_.y + this.velocity_.y * dt);
    this.onPositionUpdate();
  }

  /** Shrinks once there are as many neighbours as count. */
  get #range(): number {
    const farthest = this.#agents[this.maxNeighbors_ - 1];
    return this.maxNeighbors_ > 0 ? (farthest?.distance ?? this.neighborDist) : 0;
  }

  #avoid(other: Agent, dt: number): void {
    const px = other.position_.x - this.position_.x;
    const py = other.position_.y - this.position_.y;
    const vx = this.velocity_.x - other.velocity_.x;
    const vy = this.velocity_.y - other.velocity_.y;
    const radius = this.radius_ + other.radius_;
    const square = px * px + py * py;
    const overlap = square <= radius * radius;
    // Circles that overlap part within the step.
    const time = overlap ? dt : this.timeHorizon;
    const wx = vx - px / time;
    const wy = vy - py / time;
    const length = Math.hypot(wx, wy);
    const toward = wx * px + wy * py;
    let dx: number;
    let dy: number;
    let ux: number;
    let uy: number;
    if (overlap || (toward < 0 && toward * toward > radius * radius * length * length)) {
      // Two on one spot with one velocity part in opposite directions.
      const nx = length > 1e-9 ? wx / length : this.id < other.id ? 1 : -1;
      const ny = length > 1e-9 ? wy / length : 0;
      dx = ny;
      dy = -nx;
      ux = (radius / time - length) * nx;
      uy = (radius / time - length) * ny;
    } else {
      const leg = Math.sqrt(square - radius * radius);
      const side = det(px, py, wx, wy) > 0 ? 1 : -1;
      dx = (side * px * leg - py * radius) / square;
      dy = (px * radius + side * py * leg) / square;
      const along = vx * dx + vy * dy;
      ux = along * dx - vx;
      uy = along * dy - vy;
    }
    const share = other.mass / (this.mass + other.mass);
    lines.add(this.velocity_.x + share * ux, this.velocity_.y + share * uy, dx, dy);
  }
}

/** Nearest first; of equal ones the earlier. */
function insert<T>(list: Near<T>[], entry: Near<T>, most: number): void {
  let i = list.length < most ? list.length : most - 1;
  for (; i > 0 && (list[i - 1] as Near<T>).distance > entry.distance; i--) list[i] = list[i - 1] as Near<T>;
  list[i] = entry;
}
