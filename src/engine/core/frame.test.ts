import { afterEach, expect, test, vi } from 'vitest';
import { Component } from './Component';
import { frame } from './clock';
import { EventEmitter } from './Emitter';
import { easings } from './easing';
import { GameNode } from './GameNode';
import { loop, phases, step } from './Loop';
import { Container } from './pixi';
import { world } from './Stage';
import { isTweening, pauseTweens, resumeTweens, stopTweens, tween } from './Tween';
import { afterMillis } from './timers';
import type { Point } from './Vec2';

const log: string[] = [];
const tick = (frames = 1, dt = 1 / 60): string[] => {
  for (let i = 0; i < frames; i++) step(dt);
  return log.splice(0);
};

class Actor extends Component {
  constructor(readonly label = '') {
    super();
  }
  #note(hook: string): void {
    log.push(`${this.label || this.node.name}.${hook}`);
  }
  override onLoad(): void {
    this.#note('load');
  }
  override onEnable(): void {
    this.#note('enable');
  }
  override start(): void {
    this.#note('start');
  }
  override update(): void {
    this.#note('update');
  }
  override onDisable(): void {
    this.#note('disable');
  }
  override onDestroy(): void {
    this.#note('destroy');
  }
}

class Quiet extends Component {}

const add = (name: string, parent: GameNode = world, ...actors: Component[]): GameNode => {
  const node = new GameNode(name);
  for (const actor of actors) node.addComponent(actor);
  parent.addChild(node);
  return node;
};

afterEach(() => {
  for (const node of world.childNodes) node.destroy();
  tick();
});

test('the phases of a frame run in order, and new timers start with the next frame', () => {
  const node = add('node', world, new Actor());
  expect(log.splice(0)).toEqual(['node.load', 'node.enable']);
  const spies = (['animate', 'layout', 'contacts', 'scene', 'draw'] as const).map((phase) => {
    const spy = (): void => void log.push(phase);
    phases[phase].push(spy);
    return () => phases[phase].splice(phases[phase].indexOf(spy), 1);
  });
  const actor = node.requireComponent(Actor);
  actor.scheduleOnce(() => {
    log.push('timer');
    actor.scheduleOnce(() => log.push('next timer'));
    node.destroy();
  });
  tween(node)
    .call(() => log.push('tween'))
    .start();
  add('other')
    .addComponent(Quiet)
    .schedule(() => log.push('other timer'));
  expect(tick()).toEqual([
    'node.start',
    'node.update',
    'timer',
    'node.disable',
    'other timer',
    'animate',
    'layout',
    'contacts',
    'node.destroy',
    'scene',
    'draw',
  ]);
  for (const remove of spies) remove();
});

test('hooks run within the call that adds nodes, parents before children', () => {
  const root = new GameNode('root');
  add('child', root, new Actor());
  root.addComponent(new Actor());
  root.addComponent(new Actor('second'));
  expect(log).toEqual([]);
  world.addChild(root);
  expect(log.splice(0)).toEqual(['root.load', 'second.load', 'root.enable', 'second.enable', 'child.load', 'child.enable']);
  const elsewhere = add('elsewhere');
  elsewhere.addChild(root);
  expect(log.splice(0)).toEqual([]);
  elsewhere.active = false;
  expect(log.splice(0)).toEqual(['root.disable', 'second.disable', 'child.disable']);
  // A node that was never active is destroyed all the same.
  elsewhere.addChild(add('hidden', elsewhere, new Actor()));
  elsewhere.destroy();
  expect([root.isValid, root.parentNode?.name]).toEqual([false, 'elsewhere']);
  expect(tick()).toEqual(['child.destroy', 'root.destroy', 'second.destroy', 'hidden.destroy']);
});

test("children are drawn by depth, then in the order in which they were added, above their parent's own picture", () => {
  const parent = add('parent');
  const [a, b, c] = ['a', 'b', 'c'].map((name) => add(name, parent)) as [GameNode, GameNode, GameNode];
  const order = (): string => parent.childNodes.map((node) => node.name).join('');
  parent.addFirst(c);
  parent.addFirst(c);
  expect(order()).toBe('cab');
  a.depth = 1;
  expect(order()).toBe('cba');
  parent.addChild(c);
  c.depth = -1;
  parent.addView(new Container());
  expect(order()).toBe('cba');
  parent.addChild(b);
  // Drawing sorts the children, too. `childNodes` must not keep the old order then.
  a.depth = -2;
  parent.sortChildren();
  expect([order(), parent.children.length]).toEqual(['acb', 4]);
  expect(parent.children[0]).not.toBeInstanceOf(GameNode);
});

test('a point of a turned, mirrored node has its place in the world, and the other way round', () => {
  const above = add('above');
  above.setPosition(100, 50);
  above.angle = 90;
  const node = add('node', above);
  node.setPosition(10, 0);
  node.scaleX = -2;
  node.scaleY = 3;
  const point = { x: 0, y: 0 };
  const rounded = ({ x, y }: typeof point): number[] => [Math.round(x), Math.round(y)];
  expect(rounded(node.toWorld(5, 20, point))).toEqual([40, 50]);
  expect(rounded(node.fromWorld(40, 50, point))).toEqual([5, 20]);
});

test('hooks and callbacks can remove any node or timer, even their own', () => {
  const victim = add('victim', world, new Actor());
  class Killer extends Component {
    override update(): void {
      victim.destroy();
      this.destroy();
      expect(this.isValid).toBe(false);
    }
  }
  const early = new GameNode('early');
  early.addComponent(Killer);
  world.addFirst(early);
  tick();
  const late = add('late', world, new Actor());
  victim.x = 5;
  victim.addChild(new GameNode());
  expect(tick()).toEqual(['late.load', 'late.enable', 'late.start', 'late.update']);
  late.active = false;
  late.active = true;
  expect(tick()).toEqual(['late.disable', 'late.enable', 'late.update']);
  expect(early.components).toEqual([]);

  const events = new EventEmitter();
  const second = (): void => void log.push('second');
  events.on('go', () => {
    log.push('first');
    events.off('go', second);
    events.on('go', () => log.push('new'));
  });
  events.on('go', second);
  events.on('go', () => log.push('third'));
  events.emit('go');
  expect(log.splice(0)).toEqual(['first', 'third']);
});

test('an error in a hook is logged, and the frame continues', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  class Faulty extends Component {
    override update(): void {
      throw new Error('boom');
    }
  }
  add('a').addComponent(Faulty);
  const bad = {
    set x(_: number) {
      throw new Error('bang');
    },
    get x() {
      return 0;
    },
  };
  tween(bad).to(1, { x: 1 }).start();
  add('b', world, new Actor());
  const draw = vi.fn();
  const late = vi.fn(() => {
    throw new Error('no picture');
  });
  phases.draw.push(late, draw);
  expect(tick(2).filter((entry) => entry === 'b.update')).toHaveLength(2);
  phases.draw.length -= 2;
  expect(isTweening(bad)).toBe(false);
  expect(draw).toHaveBeenCalledTimes(2);
  expect(error).toHaveBeenCalledTimes(5);
  error.mockRestore();
});

test('a node can be stopped after one of its tweens has ended', () => {
  const node = add('busy');
  tween(node).to(0, { y: 9 }).start();
  tween(node).to(1, { x: 60 }).start();
  tick(2);
  const { x, y } = node;
  stopTweens(node);
  tick(5);
  expect([node.x, y]).toEqual([x, 9]);
});

test('tweens that start during a pause wait for its end', () => {
  const idle = add('idle');
  const busy = add('busy');
  tween(busy).to(1, { x: 60 }).start();
  for (const node of [idle, busy]) {
    pauseTweens(node);
    stopTweens(node);
    tween(node).to(0, { x: 9 }).start();
  }
  tick(3);
  expect([idle.x, busy.x]).toEqual([0, 0]);
  resumeTweens(idle);
  resumeTweens(busy);
  tick();
  expect([idle.x, busy.x]).toEqual([9, 9]);
});

test('timers and tweens continue only when the owner has ended the pause and the node is active', () => {
  const node = add('node');
  const owner = node.addComponent(Quiet);
  let runs = 0;
  // The pause also holds timers that start in it.
  owner.pauseTimers();
  owner.schedule(() => runs++);
  tick();
  expect(runs).toBe(0);
  owner.resumeTimers();
  tween(node).to(1, { x: 60 }).start();
  const moves = (): [number, number] => {
    const before = [runs, node.x] as const;
    tick();
    return [runs - before[0], Math.round(node.x - before[1])];
  };
  tick();
  expect(moves()).toEqual([1, 1]);
  owner.pauseTimers();
  pauseTweens(node);
  expect(moves()).toEqual([0, 0]);
  node.active = false;
  node.active = true;
  expect(moves()).toEqual([0, 0]);
  node.active = false;
  owner.resumeTimers();
  resumeTweens(node);
  expect(moves()).toEqual([0, 0]);
  node.active = true;
  expect(moves()).toEqual([1, 1]);
});

test('timers consider the number of runs, the delay, and the rest of a long frame', () => {
  const owner = add('node').addComponent(Quiet);
  const runs: number[] = [];
  const begin = frame.count;
  const note = (): void => void runs.push(frame.count - begin);
  const cases: [number, number | undefined, number | undefined, number[]][] = [
    [0, 2, undefined, [1, 2, 3]],
    [0.25, 3, undefined, [3, 5, 8, 10]],
    [0.2, 1, 0.5, [5, 7]],
    [0.01, undefined, undefined, [1, 2, 3, 4, 5, 6, 7, 8, 9, 10]],
  ];
  for (const [interval, repeat, delay, expected] of cases) {
    const start = frame.count - begin;
    // The second call starts the same timer anew.
    for (let i = 0; i < 2; i++) owner.schedule(note, interval, repeat, delay);
    tick(10, 0.1);
    expect(runs.splice(0).map((run) => run - start)).toEqual(expected);
    owner.cancelTimers();
    tick();
    expect(runs).toEqual([]);
  }
});

test('a timer tells the time that has passed, until its component ends it', () => {
  const owner = add('node').addComponent(Quiet);
  const ended = vi.fn();
  let passed = 0;
  owner.schedule(ended);
  owner.schedule((dt) => {
    passed += dt;
  }, 0.25);
  owner.unschedule(ended);
  tick(10, 0.1);
  expect(passed).toBeCloseTo(1);
  expect(ended).not.toHaveBeenCalled();
});

test('a listener can be removed without those of others, and may hear only one event', () => {
  const events = new EventEmitter();
  const heard: string[] = [];
  function hear(this: string): void {
    heard.push(this);
  }
  for (const name of ['a', 'b', 'c']) events.on('go', hear, name);
  events.once('go', hear, 'once');
  events.off('go', hear, 'a');
  events.removeAll('b');
  events.emit('go');
  events.emit('go');
  expect(heard).toEqual(['c', 'once', 'c']);
  events.clear();
  events.emit('go');
  expect(heard).toHaveLength(3);
});

test('steps of a tween follow each other without loss of time, and can repeat earlier steps', () => {
  const thing = { x: 0, y: 0 };
  tween(thing)
    .by(0.2, { x: 10 })
    .by(0.1, { x: -5 })
    .repeat(2)
    .parallel(tween(thing).to(0.1, { y: 1 }), tween(thing).to(0.3, { x: 100 }, 'quadOut'))
    .call(() => log.push('end'))
    .start();
  const path: number[] = [];
  for (let i = 0; i < 6; i++) {
    tick(1, 0.1);
    path.push(Math.round(thing.x));
  }
  expect(path).toEqual([5, 10, 5, 10, 15, 10]);
  expect(tick(2, 0.1)).toEqual([]);
  expect(tick(1, 0.1)).toEqual(['end']);
  expect(thing).toEqual({ x: 100, y: 1 });
  tween(thing)
    .parallel(tween(thing).by(0.1, { x: 10 }), tween(thing).by(0.2, { y: 1 }))
    .repeat(3)
    .start();
  tick(10, 0.1);
  expect(thing).toEqual({ x: 130, y: 4 });
});

test.each([
  [
    [
      { x: 20, y: 40 },
      { x: 30, y: 0 },
    ],
    [
      [15, 15],
      [20, 20],
      [25, 15],
      [30, 0],
    ],
  ],
  [
    [
      { x: 10, y: 44 },
      { x: 30, y: 44 },
      { x: 30, y: 0 },
    ],
    [
      [13, 25],
      [20, 33],
      [27, 25],
      [30, 0],
    ],
  ],
] as const)('a curve through %j begins where the thing is, and bends towards its points', (points, expected) => {
  const ground = 500;
  const thing = { x: 10, y: ground };
  const way = points.map(({ x, y }) => ({ x, y: ground + y })) as [Point, Point];
  tween(thing).curve(0.4, way).start();
  const path = expected.map(() => {
    tick(1, 0.1);
    return [Math.round(thing.x), Math.round(thing.y - ground)];
  });
  expect(path).toEqual(expected);
});

test('a tween waits for its delay, each time that it is repeated', () => {
  const thing = { x: 0 };
  tween(thing).delay(0.2).by(0, { x: 1 }).repeat(2).delay(0.1).repeat(2).start();
  const path: number[] = [];
  for (let i = 0; i < 12; i++) {
    tick(1, 0.1);
    path.push(thing.x);
  }
  expect(path).toEqual([0, 1, 1, 2, 2, 2, 3, 3, 4, 4, 4, 4]);
});

test.each(Object.entries(easings))('%s leads from start to end, and is slow at the ends that its name tells', (name, ease) => {
  expect(ease(0)).toBeCloseTo(0);
  expect(ease(1)).toBeCloseTo(1);
  expect([ease(0.3) < 0.3, ease(0.7) > 0.7]).toEqual([name.includes('In'), name.endsWith('Out')]);
  expect(ease(0.7) > 1).toBe(name.startsWith('back'));
});

test.each([0, 86_400_000])('a wait is as long as it should be, even if the clock is set back by %i ms', (back) => {
  vi.useFakeTimers();
  const done = vi.fn();
  afterMillis(150_000, done);
  vi.setSystemTime(Date.now() - back);
  vi.advanceTimersByTime(149_000);
  expect(done).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(done).toHaveBeenCalledOnce();
  vi.useRealTimers();
});

test.each([20, 30, 60, 90, 120, 144, 240])(
  'a display of %i Hz gets at most 60 frames a second; after the start of a scene and an hour of sleep the game goes on where it was',
  (hz) => {
    let show: FrameRequestCallback = () => {};
    vi.stubGlobal('requestAnimationFrame', (callback: FrameRequestCallback) => {
      show = callback;
      return 1;
    });
    vi.stubGlobal('cancelAnimationFrame', () => {});
    loop.start();
    show(0);
    const { count, seconds } = frame;
    for (let i = 1; i <= hz; i++) show((1000 * i) / hz);
    expect(frame.count - count).toBe(Math.min(hz, 60));
    expect(frame.seconds - seconds).toBeCloseTo(1);
    // Half a second is no sleep, but the time that the scene took.
    loop.skipGap();
    show(1500);
    expect(frame.dt).toBe(1 / 60);
    show(3_600_000);
    expect(frame.dt).toBe(1 / 60);
    loop.stop();
    vi.unstubAllGlobals();
  },
);
