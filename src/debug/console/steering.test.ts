import { expect, test } from 'vitest';
import { GameNode } from '../../engine';
import { SteeredVehicle } from './SteeredVehicle';

function vehicle(x: number, y: number, heading?: [number, number]): SteeredVehicle {
  const made = new GameNode().addComponent(SteeredVehicle);
  made.position = { x, y };
  if (heading) {
    made.heading.set(...heading);
    made.side.set(-heading[1], heading[0]);
    made.velocity.set(...heading).mul(5);
  }
  return made;
}

const rounded = ({ x, y }: { x: number; y: number }): number[] => [x, y].map((value) => Math.round(value * 100) / 100 + 0);

test('each behaviour of a vehicle gives the expected force', () => {
  const force = (act: (one: SteeredVehicle) => void, one = vehicle(0, 0)): number[] => {
    act(one);
    return rounded(one._steeredForce);
  };
  const north = (): SteeredVehicle => vehicle(0, 0, [0, 1]);
  expect(force((one) => one.seek({ x: 300, y: 0 }))).toEqual([10, 0]);
  expect(force((one) => one.flee({ x: 300, y: 0 }))).toEqual([-10, 0]);
  expect(force((one) => one.arrive({ x: 0, y: 50 }))).toEqual([0, 5]);
  // A target that comes head on is approached directly, any other one where it will be.
  expect(force((one) => one.pursue(vehicle(30, 400, [0, -1])), north())).toEqual([0.75, 4.97]);
  expect(force((one) => one.pursue(vehicle(0, 150, [1, 0])), north())).toEqual([3.16, 4.49]);
  expect(force((one) => one.evade(vehicle(0, 150, [1, 0])), north())).toEqual([-3.16, -4.49]);
  expect(force((one) => one.avoid([{ position: { x: 0, y: -50 }, radius: 40 }]), north())).toEqual([0, 0]);
  const [aside = 0] = force((one) => one.avoid([{ position: { x: 10, y: 150 }, radius: 40 }]), north());
  expect(aside).toBeLessThan(0);
  expect(force((one) => one.flock([vehicle(0, -90), vehicle(900, 0)]), north())).toEqual([0, 0]);
});

test('a vehicle follows a path to its end, or in a loop', () => {
  const path = [
    { x: 0, y: 100 },
    { x: 100, y: 100 },
  ];
  for (const loop of [false, true]) {
    const one = vehicle(0, 0);
    const reached = new Set<number>();
    for (let step = 0; step < 400; step++) {
      one.followPath(path, loop);
      one.fixedUpdate();
      reached.add(one.pathIndex);
      expect(one.velocity.length()).toBeLessThanOrEqual(10.001);
    }
    expect(reached.size).toBe(2);
    if (!loop) expect([one.pathIndex, one.position.distance({ x: 100, y: 100 }) < 30]).toEqual([1, true]);
  }
});

test('vehicles do not overlap, and stay in their area', () => {
  const [one, other] = [vehicle(0, 0), vehicle(30, 0)];
  one.enforceNonPenetrationConstraint([one, other]);
  expect(rounded(other.position)).toEqual([40, 0]);
  const area = { x: 0, y: 0, width: 30, height: 30 };
  other.velocity.set(3, 0);
  other.bounce(area);
  expect([other.position.x, other.velocity.x]).toEqual([30, -3]);
  other.position.x = 31;
  other.wrap(area);
  expect(other.position.x).toBe(0);
});
