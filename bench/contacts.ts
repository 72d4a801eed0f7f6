import { BoxCollider, CircleCollider, Component, contacts, GameNode, NodePool, seeded, step, world } from '../src/engine';
import { type Measure, median, memory } from './measure';

const random = seeded(1);
const between = (low: number, high: number): number => low + random() * (high - low);

class Mover extends Component {
  speedX = between(-120, 120);
  speedY = between(-240, 240);

  override update(dt: number): void {
    const { node } = this;
    const x = node.x + this.speedX * dt;
    const y = node.y + this.speedY * dt;
    if (Math.abs(x) > 375) this.speedX = -Math.sign(x) * Math.abs(this.speedX);
    if (Math.abs(y) > 667) this.speedY = -Math.sign(y) * Math.abs(this.speedY);
    node.setPosition(x, y);
  }

  override onCollisionEnter(): void {}
}

/** A field with this many moving nodes, nested as deep as in a battle. */
function crowd(monsters: number, shots: number, bullets: number): { field: GameNode; actors: GameNode[] } {
  let field = world;
  for (const name of ['scene', 'canvas', 'map']) {
    const below = new GameNode(name);
    field.addChild(below);
    field = below;
  }
  const actors: GameNode[] = [];
  const add = (count: number, group: string, shape: (node: GameNode) => void): void => {
    const layer = new GameNode(group);
    field.addChild(layer);
    for (let i = 0; i < count; i++) {
      const node = new GameNode();
      node.group = group;
      node.addComponent(Mover);
      shape(node);
      node.setPosition(between(-375, 375), between(-667, 667));
      layer.addChild(node);
      actors.push(node);
    }
  };
  const box = (width: number, height: number) => (node: GameNode) => {
    Object.assign(node.addComponent(BoxCollider).size, { width, height });
  };
  add(monsters, 'slime', box(70, 70));
  add(shots, 'shot', (node) => {
    node.angle = between(0, 360);
    box(20, 50)(node);
  });
  add(bullets, 'bullet', (node) => {
    node.addComponent(CircleCollider).radius = 14;
  });
  add(1, 'hero', box(90, 110));
  return { field, actors };
}

const leave = (field: GameNode): void => {
  field.destroy();
  GameNode.freeDestroyed();
};

export const contactStep: Measure = {
  name: 'contact step: 150 monsters, 450 shots',
  unit: 'ms',
  budget: 1.5,
  things: 600,
  run() {
    const { field, actors } = crowd(150, 300, 150);
    const movers = actors.map((node) => node.getComponent(Mover) as Mover);
    const move = (): void => {
      for (const mover of movers) mover.update(1 / 60);
    };
    const time = median(() => contacts.step(), { prepare: move });
    leave(field);
    return time;
  },
};

export const longRun: Measure = {
  name: 'memory grown in 100,000 frames',
  unit: 'MB',
  budget: 1,
  run() {
    const { field, actors } = crowd(15, 30, 15);
    const pool = new NodePool();
    // As in a battle: each frame one node passes through the pool, and a new one is created and destroyed soon after.
    const live = (frames: number): void => {
      for (let i = 0; i < frames; i++) {
        step(1 / 60);
        const node = actors[i % actors.length] as GameNode;
        const { parentNode } = node;
        pool.put(node);
        parentNode?.addChild(pool.get() as GameNode);
        const passing = new GameNode();
        passing.addComponent(Mover).scheduleOnce(() => passing.destroy(), 0.1);
        parentNode?.addChild(passing);
      }
    };
    live(5000);
    const before = memory();
    live(100_000);
    const grown = memory() - before;
    leave(field);
    return Math.max(0, grown);
  },
};
