import { distanceToSegment, type Point, segmentsMeet, type Vec2 } from '../../engine';
import { Agent } from './Agent';
import { makeObstacle, type Obstacle } from './Obstacle';

type AgentId = number | string;

/** Seconds ahead in which agents keep clear of each other, unless the defaults say otherwise. */
const TIME_HORIZON = 0.5;

/** Keeps a crowd of moving circles from overlapping and from walking into obstacles. */
export class Simulator {
  static readonly instance = new Simulator();

  /** Seconds that have been run. */
  time = 0;
  /** Every corner added so far. */
  readonly obstacles: Obstacle[] = [];
  readonly #agents = new Map<AgentId, Agent>();
  readonly #defaults = new Agent();
  /** Ordered by x, as far as the last step left them so. */
  readonly #byPlace: Agent[] = [];
  #active: readonly Obstacle[] = [];
  #lastId = 0;

  get numAgents(): number {
    return this.#agents.size;
  }

  hasAgent(aid: AgentId): boolean {
    return this.#agents.has(aid);
  }

  getAgentByAid(aid: AgentId): Agent | undefined {
    return this.#agents.get(aid);
  }

  /** For agents that are added from now on. Radius and speed count where an agent has none of its own. */
  setAgentDefaults(
    neighborDist: number,
    maxNeighbors: number,
    timeHorizon: number | undefined,
    timeHorizonObst: number,
    radius: number,
    maxSpeed: number,
    velocity: Readonly<Point>,
  ): void {
    const defaults = this.#defaults;
    defaults.neighborDist = neighborDist;
    defaults.maxNeighbors_ = maxNeighbors;
    defaults.timeHorizon = timeHorizon || TIME_HORIZON;
    defaults.timeHorizonObst = timeHorizonObst;
    defaults.radius_ = radius;
    defaults.maxSpeed_ = maxSpeed;
    defaults.velocity_.copy(velocity);
  }

  /** Takes an agent under an id of the caller's choice, in the place of an earlier one. */
  addAgent<T extends Agent>(aid: AgentId, agent: T): T {
    const defaults = this.#defaults;
    this.removeAgent(aid);
    agent.id = ++this.#lastId;
    agent.neighborDist = defaults.neighborDist;
    agent.maxNeighbors_ = defaults.maxNeighbors_;
    agent.timeHorizon = defaults.timeHorizon;
    agent.timeHorizonObst = defaults.timeHorizonObst;
    agent.radius_ ||= defaults.radius_;
    agent.maxSpeed_ ||= defaults.maxSpeed_;
    agent.velocity_.copy(defaults.velocity_);
    this.#agents.set(aid, agent);
    this.#byPlace.push(agent);
    return agent;
  }

  removeAgent(aid: AgentId): void {
    const agent = this.#agents.get(aid);
    if (!agent) return;
    this.#agents.delete(aid);
    this.#byPlace.splice(this.#byPlace.indexOf(agent), 1);
  }

  /** The living vector, or nothing for an unknown id. */
  getAgentPosition(aid: AgentId): Vec2 | undefined {
    return this.#agents.get(aid)?.position_;
  }

  setAgentPrefVelocity(aid: AgentId, velocity: Readonly<Point>): void {
    this.setAgentPrefVelocityXY(aid, velocity.x, velocity.y);
  }

  setAgentPrefVelocityXY(aid: AgentId, x: number, y: number): void {
    this.#agents.get(aid)?.prefVelocity_.set(x, y);
  }

  /** Adds a solid polygon, counter-clockwise. Returns the number of its first corner, or −1 for less than two corners. */
  addObstacle(vertices: readonly Readonly<Point>[]): number {
    if (vertices.length < 2) return -1;
    const first = this.obstacles.length;
    this.obstacles.push(...makeObstacle(vertices));
    return first;
  }

  /** From now on agents keep clear of the obstacles added so far. */
  processObstacles(): void {
    this.#active = [...this.obstacles];
  }

  /** Whether a circle of that radius can go from one point to the other. */
  queryVisibility(from: Readonly<Point>, to: Readonly<Point>, radius: number): boolean {
    return this.#active.every(({ point, next }) => {
      if (segmentsMeet(from, to, point, next.point)) return false;
      return (
        Math.min(
          distanceToSegment(point, from, to),
          distanceToSegment(next.point, from, to),
          distanceToSegment(from, point, next.point),
          distanceToSegment(to, point, next.point),
        ) >= radius
      );
    });
  }

  /** One step of `dt` seconds. */
  run(dt: number): void {
    const agents = this.#byPlace;
    if (dt <= 0) return;
    // Nearly in order already, which is what this sort is quick at.
    for (let i = 1; i < agents.length; i++) {
      const agent = agents[i] as Agent;
      let j = i;
      for (; j > 0 && (agents[j - 1] as Agent).position_.x > agent.position_.x; j--) agents[j] = agents[j - 1] as Agent;
      agents[j] = agent;
    }
    for (let i = 0; i < agents.length; i++) {
      agents[i]?.computeNeighbors(agents, i, this.#active);
      agents[i]?.computeNewVelocity(dt);
    }
    // Nobody moves before everybody has chosen.
    for (const agent of agents) agent.update(dt);
    this.time += dt;
  }

  /** Empties it for the next use; the defaults stay. */
  clear(): void {
    this.#agents.clear();
    this.#byPlace.length = 0;
    this.obstacles.length = 0;
    this.#active = [];
    this.time = 0;
  }
}
