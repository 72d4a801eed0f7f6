import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { GameNode, input, screen, world } from '../../engine';
import { DesignResolution } from '../view/DesignResolution';
import { TouchHandler } from './TouchHandler';

let node: GameNode;
let handler: TouchHandler;
let heard: string[];
const numbers = (...values: number[]): string => values.map(Math.round).join(' ');

beforeEach(() => {
  vi.useFakeTimers();
  DesignResolution.resize();
  node = new GameNode('pad');
  node.setSize(4000, 4000);
  world.addChild(node);
  handler = new TouchHandler(true);
  heard = [];
  handler.initToucher(node, {
    onTouchEnd: () => heard.push('up'),
    onTap: (x, y) => heard.push(`tap ${numbers(x, y)}`),
    onPan: (x, y, delta, start) => heard.push(`pan ${numbers(x, y, delta.x, delta.y, start.x, start.y)}`),
    onHoldStart: () => heard.push('hold'),
    onHoldEnd: () => heard.push('end'),
    onPinch: (center, last, now) => heard.push(`pinch ${numbers(center.x, center.y, last, now)}`),
  });
});
afterEach(() => {
  handler.dispose();
  node.destroy();
  vi.useRealTimers();
});

/** Converts a y of the views' area to that of the input. */
const up = (y: number): number => screen.height - DesignResolution.TOP - y;

test('taps, moves and holds are told apart', () => {
  input.start(0, 100, up(10));
  input.move(0, 100, up(5));
  vi.advanceTimersByTime(299);
  input.end(0, 100, up(5));
  expect(heard.splice(0)).toEqual(['pan 100 5 0 -5 100 10', 'up', 'tap 100 10']);

  input.start(0, 100, up(10));
  vi.advanceTimersByTime(400);
  input.end(0, 100, up(10));
  expect(heard.splice(0)).toEqual(['hold', 'up', 'end']);
  handler.dispose();
  input.start(0, 100, up(10));
  input.end(0, 100, up(10));
  expect(heard).toEqual([]);
});

test('two fingers only pinch', () => {
  input.start(0, 100, up(100));
  input.start(1, 200, up(100));
  input.move(1, 250, up(100));
  input.move(1, 300, up(100));
  vi.advanceTimersByTime(1000);
  input.end(0, 100, up(100));
  input.end(1, 300, up(100));
  expect(heard).toEqual(['pinch 200 100 100 200', 'up', 'up']);
});
