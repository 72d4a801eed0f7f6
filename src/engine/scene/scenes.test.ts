import { expect, test } from 'vitest';
import { Component } from '../core/Component';
import { GameNode } from '../core/GameNode';
import { step } from '../core/Loop';
import { world } from '../core/Stage';
import { tween } from '../core/Tween';
import { NodePool } from './NodePool';
import { currentScene, loadScene, registerScene } from './scenes';

test('a scene is left before the next one wakes; what lies beside it stays', async () => {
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

  loadScene('home', () => log.push('done'));
  step(1 / 60);
  loadScene('battle', () => log.push('done'));
  step(1 / 60);
  expect(log.splice(0)).toEqual(['home load', 'done']);
  arrived();
  await code;
  step(1 / 60);
  expect(log).toEqual(['home destroy', 'battle load', 'done']);
  expect([currentScene()?.name, world.childNodes.map((node) => node.name)]).toEqual(['battle', ['battle', 'screens']]);
});

test('a node from a pool has nothing left of its last life', () => {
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
  pool.put(node);
  pool.put(node);
  expect([pool.size, node.parent]).toEqual([1, null]);
  // An answer that comes while it rests.
  wave.schedule(() => late++);
  const { life } = node;
  world.addChild(pool.get() as GameNode);
  step(1 / 60);
  expect([late, child.x, node.life, pool.get()]).toEqual([0, 0, life + 1, null]);

  node.destroy();
  pool.put(node);
  expect(pool.size).toBe(0);
});
