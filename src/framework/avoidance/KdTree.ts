import type { Point } from '../../engine';
import type { Agent } from './Agent';
import { Obstacle } from './Obstacle';
import { RVOMath } from './RVOMath';
import type { Simulator } from './Simulator';

const { leftOf, absSq, sqr, RVO_EPSILON } = RVOMath;

interface AgentTreeNode {
  /** The agents from `begin` up to, but not including, `end`. */
  begin: number;
  end: number;
  /** Indices of the nodes of the two halves. */
  left: number;
  right: number;
  minX: number;
  maxX: number;
  minY: number;
  maxY: number;
}

/** An edge, and the edges on either side of its line. */
interface ObstacleTreeNode {
  obstacle: Obstacle;
  left: ObstacleTreeNode | null;
  right: ObstacleTreeNode | null;
}

/** Finds the agents and the edges near an agent without looking at all of them. */
export class KdTree {
  /** Maximum number of agents in a node that is not halved. */
  readonly MAX_LEAF_SIZE = 10;
  readonly agents: Agent[] = [];
  readonly agentTree: AgentTreeNode[] = [];
  obstacleTree: ObstacleTreeNode | null = null;
  /** True if agents were added or removed since the tree was built. */
  isStale = true;
  readonly #simulator: Simulator;

  constructor(simulator: Simulator) {
    this.#simulator = simulator;
  }

  // ---- agents ----

  /** Call this before every step, since agents move. */
  buildAgentTree(agentNum: number): void {
    if (this.isStale) {
      this.agents.length = 0;
      for (let i = 0; i < agentNum; i++) this.agents.push(this.#simulator.getAgent(i));
      while (this.agentTree.length < 2 * agentNum)
        this.agentTree.push({ begin: 0, end: 0, left: 0, right: 0, minX: 0, maxX: 0, minY: 0, maxY: 0 });
      this.isStale = false;
    }
    if (agentNum > 0) this.#buildAgentTreeRecursive(0, agentNum, 0);
  }

  /** Passes all agents in range to `agent`. Returns the remaining range. */
  computeAgentNeighbors(agent: Agent, rangeSq: number): number {
    return this.agents.length ? this.#queryAgentTreeRecursive(agent, rangeSq, 0) : rangeSq;
  }

  #buildAgentTreeRecursive(begin: number, end: number, index: number): void {
    const { agents } = this;
    const node = this.agentTree[index] as AgentTreeNode;
    node.begin = begin;
    node.end = end;
    node.minX = node.minY = Number.POSITIVE_INFINITY;
    node.maxX = node.maxY = Number.NEGATIVE_INFINITY;
    for (let i = begin; i < end; i++) {
      const { x, y } = (agents[i] as Agent).position_;
      node.minX = Math.min(node.minX, x);
      node.maxX = Math.max(node.maxX, x);
      node.minY = Math.min(node.minY, y);
      node.maxY = Math.max(node.maxY, y);
    }
    if (end - begin <= this.MAX_LEAF_SIZE) return;

    const axis = node.maxX - node.minX > node.maxY - node.minY ? 'x' : 'y';
    const middle = axis === 'x' ? (node.minX + node.maxX) / 2 : (node.minY + node.maxY) / 2;
    const isBelow = (i: number): boolean => (agents[i] as Agent).position_[axis] < middle;
    let left = begin;
    let right = end;
    while (left < right) {
      while (left < right && isBelow(left)) left += 1;
      while (left < right && !isBelow(right - 1)) right -= 1;
      if (left < right) {
        right -= 1;
        [agents[left], agents[right]] = [agents[right] as Agent, agents[left] as Agent];
        left += 1;
      }
    }
    // All agents are at one place.
    if (left === begin) left += 1;
    node.left = index + 1;
    node.right = index + 2 * (left - begin);
    this.#buildAgentTreeRecursive(begin, left, node.left);
    this.#buildAgentTreeRecursive(left, end, node.right);
  }

  #queryAgentTreeRecursive(agent: Agent, rangeSq: number, index: number): number {
    const { begin, end, left, right } = this.agentTree[index] as AgentTreeNode;
    let range = rangeSq;
    if (end - begin <= this.MAX_LEAF_SIZE) {
      for (let i = begin; i < end; i++) range = agent.insertAgentNeighbor(this.agents[i] as Agent, range);
      return range;
    }
    const toLeft = this.#distanceSq(agent, left);
    const toRight = this.#distanceSq(agent, right);
    const leftFirst = toLeft < toRight;
    if (Math.min(toLeft, toRight) < range) range = this.#queryAgentTreeRecursive(agent, range, leftFirst ? left : right);
    if (Math.max(toLeft, toRight) < range) range = this.#queryAgentTreeRecursive(agent, range, leftFirst ? right : left);
    return range;
  }

  /** Squared distance from an agent to the box around a node's agents. */
  #distanceSq({ position_: { x, y } }: Agent, index: number): number {
    const { minX, maxX, minY, maxY } = this.agentTree[index] as AgentTreeNode;
    return sqr(Math.max(0, minX - x, x - maxX)) + sqr(Math.max(0, minY - y, y - maxY));
  }

  // ---- obstacles ----

  buildObstacleTree(): void {
    this.obstacleTree = this.#buildObstacleTreeRecursive([...this.#simulator.obstacles]);
  }

  /** Passes every edge in range to `agent`, if the agent is on its outer side. */
  computeObstacleNeighbors(agent: Agent, rangeSq: number): void {
    this.#queryObstacleTreeRecursive(agent, rangeSq, this.obstacleTree);
  }

  /** Whether a circle of that radius can go from one point to the other. */
  queryVisibility(q1: Readonly<Point>, q2: Readonly<Point>, radius: number): boolean {
    return this.#queryVisibilityRecursive(q1, q2, radius, this.obstacleTree);
  }

  #buildObstacleTreeRecursive(obstacles: readonly Obstacle[]): ObstacleTreeNode | null {
    const obstacle = fairest(obstacles);
    if (!obstacle) return null;
    const left: Obstacle[] = [];
    const right: Obstacle[] = [];
    const { point: a, next } = obstacle;
    for (const edge of obstacles) {
      if (edge === obstacle) continue;
      const from = leftOf(a, next.point, edge.point);
      const to = leftOf(a, next.point, edge.next.point);
      if (from >= -RVO_EPSILON && to >= -RVO_EPSILON) left.push(edge);
      else if (from <= RVO_EPSILON && to <= RVO_EPSILON) right.push(edge);
      else {
        const rest = this.#split(edge, from / (from - to));
        (from > 0 ? left : right).push(edge);
        (from > 0 ? right : left).push(rest);
      }
    }
    return { obstacle, left: this.#buildObstacleTreeRecursive(left), right: this.#buildObstacleTreeRecursive(right) };
  }

  /** Cuts an edge in two where it crosses a line, `t` of its way along. Returns the second part. */
  #split(edge: Obstacle, t: number): Obstacle {
    const { obstacles } = this.#simulator;
    const { point: a, next } = edge;
    const corner = new Obstacle(a.plus(next.point.minus(a).scale(t)), edge.direction, true, obstacles.length);
    obstacles.push(corner);
    edge.insert(corner);
    return corner;
  }

  #queryObstacleTreeRecursive(agent: Agent, rangeSq: number, node: ObstacleTreeNode | null): void {
    if (!node) return;
    const { obstacle, left, right } = node;
    const side = leftOf(obstacle.point, obstacle.next.point, agent.position_);
    this.#queryObstacleTreeRecursive(agent, rangeSq, side >= 0 ? left : right);
    if (sqr(side) / lengthSq(obstacle) >= rangeSq) return;
    if (side < 0) agent.insertObstacleNeighbor(obstacle, rangeSq);
    this.#queryObstacleTreeRecursive(agent, rangeSq, side >= 0 ? right : left);
  }

  #queryVisibilityRecursive(q1: Readonly<Point>, q2: Readonly<Point>, radius: number, node: ObstacleTreeNode | null): boolean {
    if (!node) return true;
    const { point, next } = node.obstacle;
    const side1 = leftOf(point, next.point, q1);
    const side2 = leftOf(point, next.point, q2);
    const isFree = (part: ObstacleTreeNode | null): boolean => this.#queryVisibilityRecursive(q1, q2, radius, part);
    if ((side1 >= 0 && side2 >= 0) || (side1 <= 0 && side2 <= 0)) {
      const [near, far] = side1 >= 0 && side2 >= 0 ? [node.left, node.right] : [node.right, node.left];
      const isClear = Math.min(sqr(side1), sqr(side2)) / lengthSq(node.obstacle) >= sqr(radius);
      return isFree(near) && (isClear || isFree(far));
    }
    // An edge is no hindrance from behind.
    if (side1 > 0) return isFree(node.left) && isFree(node.right);
    const end1 = leftOf(q1, q2, point);
    const end2 = leftOf(q1, q2, next.point);
    const way = absSq({ x: q2.x - q1.x, y: q2.y - q1.y });
    const passes = end1 * end2 >= 0 && Math.min(sqr(end1), sqr(end2)) / way > sqr(radius);
    return passes && isFree(node.left) && isFree(node.right);
  }
}

const lengthSq = ({ point, next }: Obstacle): number => next.point.minus(point).lengthSqr();

/** The edge whose line divides the others most evenly. */
function fairest(obstacles: readonly Obstacle[]): Obstacle | undefined {
  let best: Obstacle | undefined;
  let most = Number.POSITIVE_INFINITY;
  let least = Number.POSITIVE_INFINITY;
  for (const obstacle of obstacles) {
    let left = 0;
    let right = 0;
    for (const edge of obstacles) {
      if (edge === obstacle) continue;
      const from = leftOf(obstacle.point, obstacle.next.point, edge.point);
      const to = leftOf(obstacle.point, obstacle.next.point, edge.next.point);
      const isLeft = from >= -RVO_EPSILON && to >= -RVO_EPSILON;
      const isRight = !isLeft && from <= RVO_EPSILON && to <= RVO_EPSILON;
      // An edge that crosses the line counts for both sides.
      if (!isRight) left += 1;
      if (!isLeft) right += 1;
    }
    const [larger, smaller] = left > right ? [left, right] : [right, left];
    if (larger < most || (larger === most && smaller < least)) {
      best = obstacle;
      most = larger;
      least = smaller;
    }
  }
  return best;
}
