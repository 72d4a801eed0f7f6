import { afterEach, expect, test, vi } from 'vitest';
import { Component, currentScene, GameNode, loadScene, registerPrefab, registerScene, step, world } from '../../engine';
import { setup } from '../../framework';
import { PerformanceOptimizer } from './PerformanceOptimizer';
import { UIManager } from './UIManager';

setup.showLog = false;
afterEach(() => vi.restoreAllMocks());

test('the screen shown last is on top, and each screen is created once', () => {
  const told: unknown[] = [];
  class Page extends Component {
    show(...args: unknown[]): void {
      told.push([this.node.name, ...args]);
    }
    hide(): void {
      told.push(`${this.node.name} hidden`);
    }
  }
  for (const name of ['UIWin2', 'UIFail2'])
    registerPrefab(`prefab/ui/${name}`, () => {
      const node = new GameNode(name);
      node.addComponent(Page);
      return node;
    });
  registerScene('battle', () => {
    const root = new GameNode();
    root.addChild(new GameNode('Canvas'));
    return root;
  });
  loadScene('battle');
  step(1 / 60);
  const order = (): string[] => (currentScene()?.getChild('Canvas')?.childNodes ?? []).map((node) => node.name);
  UIManager.showUI('UIWin2', 1, 2);
  UIManager.showUI('UIFail2');
  expect(order()).toEqual(['UIWin2', 'UIFail2']);
  UIManager.showUI('UIWin2', 3);
  expect(order()).toEqual(['UIFail2', 'UIWin2']);
  UIManager.hideUI('UIFail2', true);
  expect(order()).toEqual(['UIWin2']);
  UIManager.showUIOnly('UIFail2');
  expect(told).toEqual([['UIWin2', 1, 2], ['UIFail2'], ['UIWin2', 3], 'UIFail2 hidden', 'UIWin2 hidden', 'UIFail2 hidden', ['UIFail2']]);
});

test('pooled nodes are reset, and a failing change does not prevent the others', () => {
  const failed = vi.spyOn(console, 'error').mockImplementation(() => {});
  registerPrefab('shot', () => new GameNode('shot'));
  const optimizer = PerformanceOptimizer.getInstance();
  const node = optimizer.getNodeFromPool('shots', 'shot');
  Object.assign(node, { x: 5, angle: 90, scaleX: 2 });
  optimizer.putNodeToPool('shots', node);
  expect(optimizer.getNodeFromPool('shots', 'shot')).toBe(node);
  expect([node.active, node.x, node.angle, node.scaleX]).toEqual([false, 0, 0, 1]);

  optimizer.addBatchOperation(() => {
    throw new Error('broken');
  });
  optimizer.setNodeActiveOptimized(node, false);
  optimizer.setNodeActiveOptimized(node, true);
  optimizer.startPerformanceMonitoring(world);
  for (let i = 0; i < 62; i++) step(1 / 60);
  expect([node.active, failed.mock.calls.length]).toEqual([true, 1]);
  optimizer.setNodeActiveOptimized(node, false);
  optimizer.clearMemory();
  optimizer.executeBatchOperations();
  expect(node.active).toBe(true);
});
