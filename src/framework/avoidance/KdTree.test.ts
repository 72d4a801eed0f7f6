import { expect, test } from 'vitest';
import { seeded, segmentsMeet, Vec2 } from '../../engine';
import { Agent } from './Agent';
import { RVOMath } from './RVOMath';
import { Simulator } from './Simulator';

const random = seeded(3);
const place = (): Vec2 => new Vec2(random() * 800, random() * 800);

test('the trees return the same neighbours as a search through all agents', () => {
  const simulator = Simulator.instance;
  simulator.clear();
  simulator.setAgentDefaults(150, 7, 1, 1, 10, 100, { x: 0, y: 0 });
  const agents = Array.from({ length: 60 }, (_, i) => simulator.addAgent(i, new Agent()));
  for (const agent of agents) agent.position_.copy(place());
  for (let i = 0; i < 12; i++) {
    const centre = place();
    const corner = new Vec2(60, 0).rotate(random() * 6);
    simulator.addObstacle(
      [0, 1, 2, 3].map(() =>
        corner
          .rotate(Math.PI / 2)
          .clone()
          .add(centre),
      ),
    );
  }
  const edges = simulator.obstacles.map(({ point, next }) => [point, next.point] as const);
  simulator.processObstacles();
  // The tree has cut some edges.
  expect(simulator.obstacles.length).toBeGreaterThan(edges.length);

  simulator.kdTree.buildAgentTree(agents.length);
  for (const agent of agents) {
    agent.computeNeighbors(simulator);
    const distances = agents.filter((other) => other !== agent).map((other) => agent.position_.distance(other.position_));
    const near = distances.filter((distance) => distance < 150).sort((a, b) => a - b);
    expect(agent.agentNeighbors_.map(({ key }) => Math.round(key))).toEqual(near.slice(0, 7).map((d) => Math.round(d * d)));
    const seen = edges.filter(([a, b]) => RVOMath.leftOf(a, b, agent.position_) < 0);
    const nearest = Math.min(...seen.map(([a, b]) => RVOMath.distSqPointLineSegment(a, b, agent.position_)));
    if (nearest < 110 * 110) expect(agent.obstaclNeighbors_[0]?.key).toBeCloseTo(nearest, 3);
  }
  const isOutside = (point: Vec2): boolean =>
    edges.every((_, i) => i % 4 || edges.slice(i, i + 4).some(([a, b]) => RVOMath.leftOf(a, b, point) < 0));
  for (let i = 0; i < 100; i++) {
    const [from, to] = [place(), place()];
    if (!isOutside(from) || !isOutside(to)) continue;
    expect(simulator.queryVisibility(from, to, 0)).toBe(!edges.some(([a, b]) => segmentsMeet(from, to, a, b)));
  }
});
