import { expect, test, vi } from 'vitest';
import { Component } from '../core/Component';
import { GameNode } from '../core/GameNode';
import { loop, step } from '../core/Loop';
import { fitScreen, screen, world } from '../core/Stage';
import { pauseTweens, tween } from '../core/Tween';
import { app } from './App';
import { Canvas } from './Canvas';
import { NodePool } from './NodePool';
import { currentScene, loadScene, registerScene } from './scenes';

test('a scene is destroyed before the next one starts; nodes outside scenes stay', async () => {
  const log: string[] = [];
  class Hall extends Component {
    override onLoad(): void {
      log.push(`${this.node.name} load`);
    }
    override onDestroy(): void {
      log.push(`${this.node.name} destroy`);
    }
  }
  const build = (): GameNode => {
    const root = new GameNode();
    root.addComponent(Hall);
    return root;
  };
  registerScene('home', build);
  let arrived = (): void => {};
  const code = new Promise<void>((resolve) => {
    arrived = resolve;
  });
  registerScene('battle', build, () => code);
  const screens = new GameNode('screens');
  world.addChild(screens);

  const skipGap = vi.spyOn(loop, 'skipGap');
  loadScene('home', () => log.push('done'));
  step(1 / 60);
  loadScene('battle', () => log.push('done'));
  step(1 / 60);
  expect(log.splice(0)).toEqual(['home load', 'done']);
  arrived();
  await code;
  step(1 / 60);
  expect(log).toEqual(['home destroy', 'battle load', 'done']);
  // Otherwise everything would leap ahead by the time that a scene takes to begin.
  expect(skipGap).toHaveBeenCalledTimes(2);
  expect([currentScene()?.name, world.childNodes.map((node) => node.name)]).toEqual(['battle', ['battle', 'screens']]);
});

test('if a scene cannot be loaded, the running one stays, and a later attempt can succeed', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const log: string[] = [];
  registerScene('here', () => new GameNode());
  const load = vi.fn(async () => {}).mockRejectedValueOnce(new Error('offline'));
  registerScene('away', () => new GameNode(), load);
  loadScene('here');
  step(1 / 60);
  const ask = async (): Promise<void> => {
    loadScene(
      'away',
      () => log.push('done'),
      () => log.push('failed'),
    );
    await new Promise((resolve) => setImmediate(resolve));
    step(1 / 60);
    log.push(currentScene()?.name ?? '');
  };
  await ask();
  await ask();
  expect(log).toEqual(['failed', 'here', 'done', 'away']);
});

test('the canvas follows the size of the window', () => {
  const node = new GameNode('Canvas');
  node.addComponent(Canvas);
  world.addChild(node);
  expect([node.x, node.y]).toEqual([375, 667]);
  const { frameWidth, frameHeight } = screen;
  fitScreen(1600, 800);
  app.events.emit('resize');
  expect([node.x, node.y, node.width, node.height]).toEqual([1334, 667, 2668, 1334]);
  fitScreen(frameWidth, frameHeight);
  app.events.emit('resize');
  expect([node.x, node.y]).toEqual([375, 667]);
  node.destroy();
});

test('a node from a pool is reset', () => {
  const pool = new NodePool();
  const node = new GameNode();
  const child = new GameNode();
  node.addChild(child);
  world.addChild(node);
  class Wave extends Component {}
  const wave = child.addComponent(Wave);
  let late = 0;
  wave.schedule(() => late++);
  tween(child).to(1, { x: 100 }).start();
  pauseTweens(node);
  pool.put(node);
  pool.put(node);
  expect([pool.size, node.parent]).toEqual([1, null]);
  // A late callback while the node is in the pool.
  wave.schedule(() => late++);
  const { life } = node;
  world.addChild(pool.get() as GameNode);
  tween(node).to(0, { x: 5 }).start();
  step(1 / 60);
  step(1 / 60);
  expect([late, child.x, node.x, node.life, pool.get()]).toEqual([0, 0, 5, life + 1, null]);

  node.destroy();
  pool.put(node);
  expect(pool.size).toBe(0);
});
