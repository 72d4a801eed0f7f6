import { beforeEach, expect, test } from 'vitest';
import { Component } from '../core/Component';
import { GameNode } from '../core/GameNode';
import { step } from '../core/Loop';
import type { Container } from '../core/pixi';
import { screen, stage, world } from '../core/Stage';
import { NodePool } from '../scene/NodePool';
import { BoxCollider } from './BoxCollider';
import { CircleCollider } from './CircleCollider';
import type { Collider } from './Collider';
import { showColliders } from './showColliders';

const log: string[] = [];

class Witness extends Component {
  enter?: (other: Collider) => void;
  override onCollisionEnter(other: Collider): void {
    log.push(`${this.node.name}+${other.node.name}`);
    this.enter?.(other);
  }
  override onCollisionExit(other: Collider): void {
    log.push(`${this.node.name}-${other.node.name}`);
  }
  override onDisable(): void {
    log.push(`${this.node.name} off`);
  }
}

function thing(name: string, group: string, x = 0, size = 10): GameNode {
  const node = new GameNode(name);
  node.group = group;
  node.x = x;
  node.addComponent(Witness);
  const collider = node.addComponent(BoxCollider);
  collider.size.width = size;
  collider.size.height = size;
  world.addChild(node);
  return node;
}

const frame = (): string[] => {
  step(1 / 60);
  return log.splice(0);
};

beforeEach(() => {
  world.removeChildren();
  log.length = 0;
});

test('each pair of colliders gets one enter and one exit; exits come first, then older colliders', () => {
  const hero = thing('hero', 'hero');
  const a = thing('a', 'slime', 5);
  thing('b', 'slime', 10);
  expect(frame()).toEqual(['hero+a', 'a+hero', 'hero+b', 'b+hero']);
  expect(frame()).toEqual([]);
  a.x = 100;
  const c = thing('c', 'prop', -10);
  expect(frame()).toEqual(['hero-a', 'a-hero', 'hero+c', 'c+hero']);
  c.x = 500;
  hero.x = 100;
  expect(frame()).toEqual(['hero-b', 'b-hero', 'hero-c', 'c-hero', 'hero+a', 'a+hero']);
});

test('the exit is reported within the call that removes a collider, while everything is still active', () => {
  const ways: Record<string, (node: GameNode) => void> = {
    disable: (node) => {
      node.requireComponent(BoxCollider).enabled = false;
    },
    remove: (node) => node.getComponent(BoxCollider)?.destroy(),
    deactivate: (node) => {
      node.active = false;
    },
    detach: (node) => node.removeFromParent(),
    pool: (node) => new NodePool().put(node),
    destroy: (node) => node.destroy(),
  };
  for (const [way, act] of Object.entries(ways)) {
    const hero = thing('hero', 'hero');
    const slime = thing('slime', 'slime');
    frame();
    act(slime);
    expect(log.slice(0, 2), way).toEqual(['hero-slime', 'slime-hero']);
    hero.destroy();
    slime.destroy();
    frame();
  }
});

test('a collider that is enabled or reused during an overlap gets an enter', () => {
  thing('hero', 'hero');
  const drop = thing('drop', 'prop');
  const collider = drop.requireComponent(BoxCollider);
  collider.enabled = false;
  expect(frame()).toEqual([]);
  collider.enabled = true;
  expect(frame()).toEqual(['hero+drop', 'drop+hero']);

  const pool = new NodePool();
  pool.put(drop);
  log.length = 0;
  const again = pool.get() as GameNode;
  again.x = 3;
  world.addChild(again);
  expect(frame()).toEqual(['hero+drop', 'drop+hero']);
  expect(collider.prevBox).toEqual(collider.box);
  again.x = 4;
  frame();
  expect(collider.box.x - collider.prevBox.x).toBe(1);
});

test('contacts stay exact when other colliders have been inactive for long', () => {
  const gone = thing('gone', 'slime', 500);
  const runner = thing('runner', 'slime', 100);
  thing('hero', 'hero', -1500);
  const collider = runner.requireComponent(BoxCollider);
  frame();
  gone.removeFromParent();
  log.length = 0;
  const steps = new Set<number>();
  for (let i = 0; i < 1500; i++) {
    runner.x -= 1;
    step(1 / 60);
    steps.add(collider.box.x - collider.prevBox.x);
  }
  expect([...steps]).toEqual([-1]);
  runner.x -= 100;
  expect(frame()).toEqual(['runner+hero', 'hero+runner']);
  gone.x = -1500;
  world.addChild(gone);
  expect(frame()).toEqual(['hero+gone', 'gone+hero']);
});

test('in a crowd everybody is told whom they touch', () => {
  for (let i = 0; i < 700; i++) {
    // On a slant, so that they are spread over the whole field.
    thing(`hero ${i}`, 'hero', i * 40).y = i * 40;
    thing(`slime ${i}`, 'slime', i * 40 + 5, 35).y = i * 40;
  }
  const told = frame();
  expect(told).toHaveLength(1400);
  expect(told).toContain('hero 699+slime 699');
  expect(frame()).toEqual([]);
});

test('a callback may remove the collider that comes next', () => {
  const hero = thing('hero', 'hero');
  const a = thing('a', 'slime');
  const b = thing('b', 'slime');
  hero.requireComponent(Witness).enter = (): void => {
    a.active = false;
    b.destroy();
  };
  // `a` was never told of the contact, so it is not told of its end.
  expect(frame()).toEqual(['hero+a', 'hero-a', 'a off', 'b off']);
});

test.each([1, -1])('overlaps of shapes consider position, angle and scale, also if they look the other way (%i)', (look) => {
  const place = (node: GameNode, x: number, y: number, angle: number, scale: number): void => {
    node.setPosition(x, y);
    node.angle = angle;
    node.setScale(look * scale, scale);
  };
  const circle = (node: GameNode, radius: number): void => {
    node.getComponent(BoxCollider)?.destroy();
    node.addComponent(CircleCollider).radius = radius;
  };
  // x, y, angle, scale and radius (0: a box of 10 × 10) of the monster, radius of the hero at the origin, whether they touch.
  const cases: [number, number, number, number, number, number, boolean][] = [
    [10, 0, 0, 1, 0, 0, true],
    [10.1, 0, 0, 1, 0, 0, false],
    [12, 0, 45, 1, 0, 0, true],
    [12.2, 0, 45, 1, 0, 0, false],
    [11, 11, 45, 1, 0, 0, false],
    [-11, 11, 45, 1, 0, 0, false],
    [20, 0, 0, 3, 0, 0, true],
    [0, 20, 0, 3, 0, 0, true],
    [10, 0, 0, -1, 0, 0, true],
    [8, 8, 0, 1, 5, 0, true],
    [9, 9, 0, 1, 5, 0, false],
    [9, 9, 0, 2, 5, 0, true],
    [7, 7, 0, 1, 5, 5, true],
    [7.2, 7.2, 0, 1, 5, 5, false],
    [10.5, 10.5, 0, 1, 10, 5, true],
    [10.7, 10.7, 0, 1, 10, 5, false],
    [7, 7, 45, 1, 0, 5, true],
    [7.2, 7.2, 45, 1, 0, 5, false],
    [-7, -7, 45, 1, 0, 5, true],
    [-7.2, -7.2, 45, 1, 0, 5, false],
    [-7, 7, 45, 1, 0, 5, true],
    [7, -7, 45, 1, 0, 5, true],
    [9, -5, 45, 1, 0, 5, true],
    [0, 0, 45, 3, 0, 5, true],
  ];
  for (const [x, y, angle, scale, radius, heroRadius, meets] of cases) {
    const hero = thing('hero', 'hero');
    const slime = thing('slime', 'slime');
    if (radius) circle(slime, radius);
    if (heroRadius) circle(hero, heroRadius);
    place(slime, x, y, angle, scale);
    expect(frame().length > 0, `${[x, y, angle, scale, radius, heroRadius]}`).toBe(meets);
    slime.destroy();
    hero.destroy();
    frame();
  }
});

test('a collider lies where the parents of its node have moved it', () => {
  const group = world.addChild(new GameNode());
  group.setPosition(30, 40);
  const slime = thing('slime', 'slime');
  group.addChild(slime);
  const round = slime.addComponent(CircleCollider);
  round.radius = 5;
  thing('hero', 'hero').setPosition(30, 40);
  expect(frame()).toContain('hero+slime');
  for (const { box } of [round, slime.requireComponent(BoxCollider)]) expect(box).toEqual({ x: 25, y: 35, width: 10, height: 10 });
});

test('testers can see the shapes of colliders', () => {
  const before = stage.children.length;
  showColliders(true);
  /** Place and size of the outline, whose line is 2 wide. */
  const outline = (node: GameNode): number[] => {
    world.removeChildren();
    node.setPosition(100, 50);
    world.addChild(node);
    frame();
    const { x, y, width, height } = (stage.children[before] as Container).getBounds();
    return [x, screen.height - y - height, width, height].map(Math.round);
  };
  const turned = thing('turned', 'slime', 0, 20);
  turned.angle = 45;
  const round = new GameNode();
  round.addComponent(CircleCollider).radius = 30;
  expect([thing('box', 'slime', 0, 20), turned, round].map(outline)).toEqual([
    [89, 39, 22, 22],
    [84, 34, 31, 31],
    [69, 19, 62, 62],
  ]);
  showColliders(false);
  expect(stage.children).toHaveLength(before);
});
