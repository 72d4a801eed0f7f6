import type { Point } from '../../engine';
import { Arr } from '../data/Arr';
import { Agent } from './Agent';
import { KdTree } from './KdTree';
import type { Lines } from './Lines';
import { makeObstacle, type Obstacle } from './Obstacle';
import type { Vector2 } from './Vector2';

type AgentId = number | string;

/** Default time horizon between agents, in seconds. */
const TIME_HORIZON = 0.5;

/** Keeps a crowd of moving circles from overlapping and from walking into obstacles. */
export class Simulator {
  static readonly instance = new Simulator();

  /** Simulated time, in seconds. */
  time = 0;
  /** All corners, including those that the tree has added by cutting edges. */
  readonly obstacles: Obstacle[] = [];
  readonly kdTree = new KdTree(this);
  readonly aid2agent = new Map<AgentId, Agent>();
  readonly agentIdLst: AgentId[] = [];
  readonly defaultAgent = new Agent();
  #lastId = 0;

  // ---- agents ----

  /** `idx`: index in the list of ids. */
  getAgent(idx: number): Agent {
    return this.getAgentByAid(this.agentIdLst[idx] as AgentId) as Agent;
  }

  getAgentByAid(aid: AgentId): Agent | undefined {
    return this.aid2agent.get(aid);
  }

  hasAgent(aid: AgentId): boolean {
    return this.aid2agent.has(aid);
  }

  getNumAgents(): number {
    return this.agentIdLst.length;
  }

  getGlobalTime(): number {
    return this.time;
  }

  /** Sets the defaults for agents that are added from now on. Radius and speed apply only to agents without values of their own. */
  setAgentDefaults(
    neighborDist: number,
    maxNeighbors: number,
    timeHorizon: number | undefined,
    timeHorizonObst: number,
    radius: number,
    maxSpeed: number,
    velocity: Readonly<Point>,
  ): void {
    const { defaultAgent } = this;
    defaultAgent.neighborDist = neighborDist;
    defaultAgent.maxNeighbors_ = maxNeighbors;
    defaultAgent.timeHorizon = timeHorizon || TIME_HORIZON;
    defaultAgent.timeHorizonObst = timeHorizonObst;
    defaultAgent.radius_ = radius;
    defaultAgent.maxSpeed_ = maxSpeed;
    defaultAgent.velocity_.copy(velocity);
  }

  /** Adds an agent under an id of the caller's choice. An earlier agent with this id is replaced. */
  addAgent<T extends Agent>(aid: AgentId, agent: T): T {
    const { defaultAgent } = this;
    this.removeAgent(aid);
    agent.id = ++this.#lastId;
    agent.neighborDist = defaultAgent.neighborDist;
    agent.maxNeighbors_ = defaultAgent.maxNeighbors_;
    agent.timeHorizon = defaultAgent.timeHorizon;
    agent.timeHorizonObst = defaultAgent.timeHorizonObst;
    agent.radius_ ||= defaultAgent.radius_;
    agent.maxSpeed_ ||= defaultAgent.maxSpeed_;
    agent.velocity_.copy(defaultAgent.velocity_);
    this.aid2agent.set(aid, agent);
    this.agentIdLst.push(aid);
    this.kdTree.isStale = true;
    return agent;
  }

  removeAgent(aid: AgentId): void {
    if (!this.aid2agent.delete(aid)) return;
    Arr.fastRemove(this.agentIdLst, aid);
    this.kdTree.isStale = true;
  }

  /** The agent's own vector, not a copy. For an unknown id this and the next methods return undefined. */
  getAgentPosition(aid: AgentId): Vector2 | undefined {
    return this.getAgentByAid(aid)?.position_;
  }

  setAgentPrefVelocity(aid: AgentId, vec: Readonly<Point>): void {
    this.setAgentPrefVelocityXY(aid, vec.x, vec.y);
  }

  setAgentPrefVelocityXY(aid: AgentId, x: number, y: number): void {
    this.getAgentByAid(aid)?.prefVelocity_.set(x, y);
  }

  getAgentPrefVelocity(aid: AgentId): Vector2 | undefined {
    return this.getAgentByAid(aid)?.prefVelocity_;
  }

  getAgentVelocity(aid: AgentId): Vector2 | undefined {
    return this.getAgentByAid(aid)?.velocity_;
  }

  getAgentOrcaLines(aid: AgentId): Lines | undefined {
    return this.getAgentByAid(aid)?.orcaLines_;
  }

  getAgentRadius(aid: AgentId): number | undefined {
    return this.getAgentByAid(aid)?.radius_;
  }

  setAgentRadius(aid: AgentId, radius: number): void {
    const agent = this.getAgentByAid(aid);
    if (agent) agent.radius_ = radius;
  }

  getAgentMass(aid: AgentId): number | undefined {
    return this.getAgentByAid(aid)?.mass;
  }

  setAgentMass(aid: AgentId, mass: number): void {
    const agent = this.getAgentByAid(aid);
    if (agent) agent.mass = mass;
  }

  // ---- obstacles ----

  /** Adds a solid polygon, counter-clockwise. Returns the number of its first corner, or −1 for less than two corners. */
  addObstacle(vertices: readonly Readonly<Point>[]): number {
    if (vertices.length < 2) return -1;
    const first = this.obstacles.length;
    this.obstacles.push(...makeObstacle(vertices, first));
    return first;
  }

  getObstacles(): readonly Obstacle[] {
    return this.obstacles;
  }

  /** From now on agents avoid the obstacles added so far. */
  processObstacles(): void {
    this.kdTree.buildObstacleTree();
  }

  /** Whether a circle of that radius can go from one point to the other. */
  queryVisibility(point1: Readonly<Point>, point2: Readonly<Point>, radius: number): boolean {
    return this.kdTree.queryVisibility(point1, point2, radius);
  }

  // ---- simulation ----

  /** One step of `dt` seconds. */
  run(dt: number): void {
    if (dt <= 0) return;
    this.kdTree.buildAgentTree(this.getNumAgents());
    for (const agent of this.aid2agent.values()) {
      agent.computeNeighbors(this);
      agent.computeNewVelocity(dt);
    }
    // All agents choose their velocities before the first one moves.
    for (const agent of this.aid2agent.values()) agent.update(dt);
    this.time += dt;
  }

  /** Removes all agents and obstacles. The defaults stay. */
  clear(): void {
    this.aid2agent.clear();
    this.agentIdLst.length = 0;
    this.obstacles.length = 0;
    this.kdTree.obstacleTree = null;
    this.kdTree.isStale = true;
    this.time = 0;
  }
}
