import { avoidObstacle } from './avoidObstacle';
import { Lines } from './Lines';
import { linearProgram2, linearProgram3 } from './linearPrograms';
import type { Obstacle } from './Obstacle';
import { RVOMath } from './RVOMath';
import type { Simulator } from './Simulator';
import { Vector2 } from './Vector2';

/** A neighbour, with its squared distance as `key`. */
export interface KeyValuePair<T> {
  key: number;
  value: T;
}

/** A circle that avoids others. Length and time are in the caller's units. */
export class Agent {
  readonly position_ = new Vector2();
  /** Velocity of the last step. */
  readonly velocity_ = new Vector2();
  /** Velocity that the agent would have without others. */
  readonly prefVelocity_ = new Vector2();
  readonly newVelocity_ = new Vector2();
  radius_ = 0;
  maxSpeed_ = 0;
  /** Maximum number and distance of the neighbours that count. */
  maxNeighbors_ = 0;
  neighborDist = 0;
  /** Seconds ahead in which the velocity avoids other agents, and obstacles. */
  timeHorizon = 0;
  timeHorizonObst = 0;
  /** The heavier of two agents gives way less. */
  mass = 1;
  id = 0;
  /** Nearest first. */
  readonly agentNeighbors_: KeyValuePair<Agent>[] = [];
  readonly obstaclNeighbors_: KeyValuePair<Obstacle>[] = [];
  /** Limits on the velocity in the last step: the lines of obstacles, then those of other agents. */
  readonly orcaLines_ = new Lines();

  /** Runs after each move. Subclasses can move something else along. */
  onPositionUpdate(): void {}

  computeNeighbors({ kdTree }: Simulator): void {
    this.obstaclNeighbors_.length = 0;
    kdTree.computeObstacleNeighbors(this, RVOMath.sqr(this.timeHorizonObst * this.maxSpeed_ + this.radius_));
    this.agentNeighbors_.length = 0;
    if (this.maxNeighbors_ > 0) kdTree.computeAgentNeighbors(this, RVOMath.sqr(this.neighborDist));
  }

  /** Adds the agent as a neighbour if it is in range. Returns the range, which shrinks once there are `maxNeighbors_`. */
  insertAgentNeighbor(agent: Agent, rangeSq: number): number {
    if (agent === this) return rangeSq;
    const { x, y } = this.position_;
    const key = RVOMath.sqr(x - agent.position_.x) + RVOMath.sqr(y - agent.position_.y);
    if (key >= rangeSq) return rangeSq;
    insert(this.agentNeighbors_, { key, value: agent }, this.maxNeighbors_);
    return this.agentNeighbors_[this.maxNeighbors_ - 1]?.key ?? rangeSq;
  }

  insertObstacleNeighbor(obstacle: Obstacle, rangeSq: number): void {
    const key = RVOMath.distSqPointLineSegment(obstacle.point, obstacle.next.point, this.position_);
    if (key < rangeSq) insert(this.obstaclNeighbors_, { key, value: obstacle }, Number.POSITIVE_INFINITY);
  }

  computeNewVelocity(dt: number): void {
    const lines = this.orcaLines_;
    lines.length = 0;
    for (const { value } of this.obstaclNeighbors_) avoidObstacle(this, value, lines);
    const numObstLines = lines.length;
    for (const { value } of this.agentNeighbors_) this.#avoid(value, dt);
    const kept = linearProgram2(lines, this.maxSpeed_, this.prefVelocity_, false, this.newVelocity_);
    if (kept < lines.length) linearProgram3(lines, numObstLines, kept, this.maxSpeed_, this.newVelocity_);
  }

  update(dt: number): void {
    const { x, y } = this.velocity_.copy(this.newVelocity_);
    this.position_.set(this.position_.x + x * dt, this.position_.y + y * dt);
    this.onPositionUpdate();
  }

  /** Adds the line of velocities with which the two avoid each other, provided that the other agent does its share. */
  #avoid(other: Agent, dt: number): void {
    const px = other.position_.x - this.position_.x;
    const py = other.position_.y - this.position_.y;
    const vx = this.velocity_.x - other.velocity_.x;
    const vy = this.velocity_.y - other.velocity_.y;
    const radius = this.radius_ + other.radius_;
    const square = px * px + py * py;
    const overlap = square <= radius * radius;
    // Circles that overlap separate within the step.
    const time = overlap ? dt : this.timeHorizon;
    const wx = vx - px / time;
    const wy = vy - py / time;
    const length = Math.sqrt(wx * wx + wy * wy);
    const toward = wx * px + wy * py;
    let dx: number;
    let dy: number;
    let ux: number;
    let uy: number;
    if (overlap || (toward < 0 && toward * toward > radius * radius * length * length)) {
      // Two agents with the same place and velocity separate in opposite directions.
      const nx = length > 1e-9 ? wx / length : this.id < other.id ? 1 : -1;
      const ny = length > 1e-9 ? wy / length : 0;
      dx = ny;
      dy = -nx;
      ux = (radius / time - length) * nx;
      uy = (radius / time - length) * ny;
    } else {
      const leg = Math.sqrt(square - radius * radius);
      const side = px * wy - py * wx > 0 ? 1 : -1;
      dx = (side * px * leg - py * radius) / square;
      dy = (px * radius + side * py * leg) / square;
      const along = vx * dx + vy * dy;
      ux = along * dx - vx;
      uy = along * dy - vy;
    }
    const share = other.mass / (this.mass + other.mass);
    this.orcaLines_.add(this.velocity_.x + share * ux, this.velocity_.y + share * uy, dx, dy);
  }
}

/** Keeps the list in order, nearest first. Of two equal distances the earlier entry comes first. */
function insert<T>(list: KeyValuePair<T>[], entry: KeyValuePair<T>, most: number): void {
  let i = list.length < most ? list.length : most - 1;
  for (; i > 0 && (list[i - 1] as KeyValuePair<T>).key > entry.key; i--) list[i] = list[i - 1] as KeyValuePair<T>;
  list[i] = entry;
}
