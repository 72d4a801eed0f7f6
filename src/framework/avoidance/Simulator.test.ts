import { beforeEach, expect, test } from 'vitest';
import { seeded } from '../../engine';
import { Agent } from './Agent';
import { Simulator } from './Simulator';

const simulator = Simulator.instance;
const random = seeded(7);

function add(aid: number, x: number, y: number, radius = 15, speed = 120, mass = 1): Agent {
  const agent = new Agent();
  agent.position_.set(x, y);
  agent.radius_ = radius;
  agent.maxSpeed_ = speed;
  agent.mass = mass;
  return simulator.addAgent(aid, agent);
}

function deepestOverlap(agents: Agent[]): number {
  let deepest = 0;
  agents.forEach((a, i) => {
    for (const b of agents.slice(i + 1)) deepest = Math.max(deepest, a.radius_ + b.radius_ - a.position_.distance(b.position_));
  });
  return deepest;
}

beforeEach(() => {
  simulator.clear();
  simulator.setAgentDefaults(80, 80, undefined, 0.1, 30, 500, { x: 0, y: -100 });
});

test('a hundred agents with the same target spread out, even two that start at the same point', () => {
  const agents = Array.from({ length: 100 }, (_, i) => add(i, i < 2 ? 0 : random() * 600 - 300, i < 2 ? 0 : random() * 600));
  for (let frame = 0; frame < 600; frame++) {
    for (let i = 0; i < 100; i++) {
      const { x, y } = (agents[i] as Agent).position_;
      const distance = Math.hypot(x, y) || 1;
      simulator.setAgentPrefVelocityXY(i, (-90 * x) / distance, (-90 * y) / distance);
    }
    simulator.run(1 / 60);
  }
  expect(agents.every(({ position_: { x, y } }) => Number.isFinite(x) && Number.isFinite(y))).toBe(true);
  expect(deepestOverlap(agents)).toBeLessThan(3);
});

test('a single agent moves straight to its target at full speed', () => {
  const agent = add(1, 0, 0, 15, 100);
  simulator.setAgentPrefVelocityXY(1, 0, 50);
  simulator.run(1);
  expect(agent.position_.y).toBeCloseTo(50);
  simulator.setAgentPrefVelocityXY(1, 300, 0);
  simulator.run(1);
  expect(agent.velocity_).toMatchObject({ x: 100, y: 0 });
});

test('a heavy agent hardly gives way', () => {
  const heavy = add(1, 0, 0, 30, 100, 1000);
  const light = add(2, 200, 1, 15, 100);
  for (let i = 0; i < 120; i++) {
    simulator.setAgentPrefVelocityXY(1, 60, 0);
    simulator.setAgentPrefVelocityXY(2, -60, 0);
    simulator.run(1 / 60);
  }
  expect(Math.abs(heavy.position_.y)).toBeLessThan(1);
  expect(Math.abs(light.position_.y)).toBeGreaterThan(40);
});

test('agents stop at walls', () => {
  const agent = add(1, 0, 0);
  const wall = [
    { x: 100, y: -500 },
    { x: 150, y: -500 },
    { x: 150, y: 500 },
    { x: 100, y: 500 },
  ];
  expect([simulator.addObstacle([{ x: 0, y: 0 }]), simulator.addObstacle(wall)]).toEqual([-1, 0]);
  simulator.processObstacles();
  for (let i = 0; i < 300; i++) {
    simulator.setAgentPrefVelocityXY(1, 100, 0);
    simulator.run(1 / 60);
  }
  expect(agent.position_.x).toBeCloseTo(85, 0);
  expect(simulator.queryVisibility({ x: 0, y: 0 }, { x: 200, y: 0 }, 5)).toBe(false);
  expect(simulator.queryVisibility({ x: 0, y: 0 }, { x: 0, y: 90 }, 5)).toBe(true);
});
