import { expect, test, vi } from 'vitest';
import { GameNode } from '../core/GameNode';
import { loop, step } from '../core/Loop';
import { screen, stage, world } from '../core/Stage';
import { input } from '../input/Input';
import { app } from './App';

const context = vi.hoisted(() => ({ isLost: false }));
const [resize, render] = vi.hoisted(() => [vi.fn(), vi.fn()]);
vi.mock('../core/pixi', async (load) => ({
  ...(await load<object>()),
  WebGLRenderer: class {
    readonly context = context;
    canvas: unknown;
    async init({ canvas }: { canvas: unknown }): Promise<void> {
      this.canvas = canvas;
    }
    resize = resize;
    render = render;
    resetState(): void {}
  },
}));

test('the game stands still while it cannot be seen, goes on afterwards, and is not squeezed by a keyboard', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const page = Object.assign(new EventTarget(), { hidden: false });
  const frame = { width: 400, height: 800 };
  const style: Partial<CSSStyleDeclaration> = {};
  const canvas = Object.assign(new EventTarget(), { parentElement: { getBoundingClientRect: () => frame }, style });
  let measure = (): void => {};
  class ResizeObserver {
    constructor(callback: () => void) {
      measure = callback;
    }
    observe(): void {}
  }
  const browser = {
    document: page,
    window: { devicePixelRatio: 2 },
    ResizeObserver,
    requestAnimationFrame: () => 1,
    cancelAnimationFrame() {},
  };
  for (const [name, value] of Object.entries(browser)) vi.stubGlobal(name, value);
  const isRunningAfter = (target: EventTarget, event: string): boolean => {
    target.dispatchEvent(new Event(event));
    return loop.isRunning;
  };

  const told: string[] = [];
  for (const event of ['hide', 'show']) app.events.on(event, () => told.push(event));
  const resized = vi.fn();
  app.events.on('resize', resized);
  await app.start(canvas as unknown as HTMLCanvasElement);
  expect([loop.isRunning, resized.mock.calls.length]).toEqual([true, 1]);
  expect(resize).toHaveBeenLastCalledWith(400, 800, 2);
  render.mockClear();
  step(1 / 60);
  expect(render.mock.calls).toEqual([[stage]]);
  // A finger that lifts while the game is hidden is not reported.
  const pad = world.addChild(new GameNode());
  pad.setSize(100, 100);
  const lifted = vi.fn();
  pad.touches.on('touchstart', () => {});
  pad.touches.on('touchcancel', lifted);
  input.start(0, 10, 10);
  for (const isHidden of [true, false]) {
    page.hidden = isHidden;
    expect(isRunningAfter(page, 'visibilitychange')).toBe(!isHidden);
  }
  expect(lifted).toHaveBeenCalledOnce();
  expect(told.slice(-2)).toEqual(['hide', 'show']);
  for (const event of ['lost', 'restored']) {
    context.isLost = event === 'lost';
    expect(isRunningAfter(canvas, `webglcontext${event}`)).toBe(!context.isLost);
  }

  // The window changes its size, or the phone is turned.
  for (const height of [900, 800]) {
    frame.height = height;
    measure();
    expect(screen.frameHeight).toBe(height);
  }
  // From one text field to the next.
  for (const isWriting of [true, false, true]) app.isWriting = isWriting;
  vi.advanceTimersByTime(1000);
  frame.height = 500;
  measure();
  expect(screen.frameHeight).toBe(800);
  // A text field had moved the game up.
  style.marginTop = '-200px';
  app.isWriting = false;
  vi.advanceTimersByTime(1000);
  expect([screen.frameHeight, resized.mock.calls.length, style.marginTop]).toEqual([500, 4, '']);

  app.stop();
  expect(loop.isRunning).toBe(false);
  expect(isRunningAfter(page, 'visibilitychange')).toBe(false);
  vi.useRealTimers();
  vi.unstubAllGlobals();
});
