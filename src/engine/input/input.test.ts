import { afterEach, expect, test, vi } from 'vitest';
import { Component } from '../core/Component';
import { GameNode } from '../core/GameNode';
import { step } from '../core/Loop';
import { screen, world } from '../core/Stage';
import { Button } from './Button';
import type { FingerEvent, FingerEventType } from './FingerEvent';
import { hitTest } from './hitTest';
import { input } from './Input';

const log: string[] = [];

function box(name: string, parent: GameNode, x: number, y: number, width = 100, height = 100): GameNode {
  const node = new GameNode(name);
  node.setPosition(x, y);
  node.setSize(width, height);
  parent.addChild(node);
  return node;
}

const listen = (node: GameNode, ...types: (FingerEventType | 'capture:touchmove')[]): void => {
  for (const type of types)
    node.touches.on(type, (event: FingerEvent) => log.push(`${node.name} ${type} ${event.location.x},${event.location.y}`));
};

afterEach(() => {
  input.cancelAll();
  log.length = 0;
  for (const node of world.childNodes) node.destroy();
  step(1 / 60);
});

test('a touch hits the topmost touchable node at its present position', () => {
  const scene = box('scene', world, 0, 0);
  const field = box('field', scene, 375, 667, 750, 1334);
  listen(field, 'touchstart');
  const screen = box('screen', world, 0, 0, 750, 1334);
  const holder = box('holder', screen, 300, 300);
  holder.angle = 90;
  holder.setScale(-2, 2);
  const knob = box('knob', holder, 100, 0, 40, 10);
  listen(knob, 'touchend');
  const hits = (x: number, y: number): string | undefined => hitTest(x, y)?.name;
  // Rotated by 90° and mirrored in x, the knob lies 200 below the holder, 20 wide and 80 high.
  expect([hits(300, 100), hits(309, 139), hits(311, 100), hits(300, 141)]).toEqual(['knob', 'knob', 'field', 'field']);
  holder.opacity = 0;
  expect(hits(300, 100)).toBe('knob');
  screen.touchRule = { reaches: (x) => x < 290 };
  expect(hits(300, 100)).toBe('field');
  screen.touchRule = { hits: () => true };
  expect([hits(300, 100), hits(10, 10)]).toEqual(['knob', 'screen']);
  screen.active = false;
  expect(hits(300, 100)).toBe('field');
});

test('touches reach the touched node and its parents until a handler stops them', () => {
  const outer = box('outer', world, 100, 100, 200, 200);
  const inner = box('inner', outer, 0, 0, 50, 50);
  listen(outer, 'capture:touchmove', 'touchmove', 'touchend', 'touchcancel');
  listen(inner, 'touchstart', 'touchmove', 'touchcancel');
  input.start(0, 100, 100);
  input.start(1, 500, 500);
  input.move(0, 900, 110);
  inner.touches.on('touchmove', (event: FingerEvent) => {
    expect([event.delta.x, event.delta.y, event.touches.length]).toEqual([-900, -10, 2]);
    event.stop();
  });
  input.move(0, 0, 100);
  // The outer node still gets events after the hit node was deactivated.
  inner.active = false;
  input.cancelAll();
  expect(log).toEqual([
    'inner touchstart 100,100',
    'outer capture:touchmove 900,110',
    'inner touchmove 900,110',
    'outer touchmove 900,110',
    'outer capture:touchmove 0,100',
    'inner touchmove 0,100',
    'outer touchcancel 0,100',
  ]);
});

/** Connects the input with a canvas that lies 10 pixels from the left. */
function attach() {
  const page = { left: 10, bottom: screen.height, width: screen.width, height: screen.height };
  const style: Partial<CSSStyleDeclaration> = {};
  const canvas = Object.assign(new EventTarget(), { style, setPointerCapture: vi.fn(), getBoundingClientRect: () => page });
  input.attach(canvas as unknown as HTMLCanvasElement);
  return canvas;
}

test('the browser opens no menu for a long touch, and neither a finger nor the wheel moves or enlarges its page', () => {
  const page = new EventTarget();
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  const canvas = attach();
  vi.unstubAllGlobals();
  // With the control key, which a touchpad reports for a pinch, the wheel would enlarge the page; without it, it turns a notice.
  const isKept = [true, false].map((ctrlKey) => !page.dispatchEvent(Object.assign(new Event('wheel', { cancelable: true }), { ctrlKey })));
  expect(isKept).toEqual([true, false]);
  expect(canvas.style.touchAction).toBe('none');
  const turned: unknown[] = [];
  const { onWheel } = input;
  input.onWheel = (at, x, y) => turned.push(at, x, y);
  // Some browsers count the lines by which the wheel turns a text.
  for (const [type, deltaMode] of [['contextmenu'], ['wheel', 0], ['wheel', 1]]) {
    const event = new Event(`${type}`, { cancelable: true });
    canvas.dispatchEvent(Object.assign(event, { clientX: 60, clientY: screen.height - 100, deltaX: 3, deltaY: 4, deltaMode }));
    expect(event.defaultPrevented, `${type}`).toBe(true);
  }
  input.onWheel = onWheel;
  expect(turned).toEqual([{ x: 50, y: 100 }, 3, 4, { x: 50, y: 100 }, 90, 120]);
});

test('the mouse is a hand over what it can press, and can leave the window while it drags', () => {
  const canvas = attach();
  const { canPress } = input;
  input.canPress = ({ x }) => x < 100;
  const cursors = [50, 150].map((clientX) => {
    canvas.dispatchEvent(Object.assign(new Event('pointermove'), { pointerType: 'mouse', buttons: 0, clientX, clientY: 0 }));
    return canvas.style.cursor;
  });
  input.canPress = canPress;
  expect(cursors).toEqual(['pointer', '']);
  canvas.dispatchEvent(Object.assign(new Event('pointerdown'), { pointerType: 'mouse', pointerId: 7, button: 0, clientX: 0, clientY: 0 }));
  expect(canvas.setPointerCapture).toHaveBeenCalledWith(7);
});

test('a mouse or finger whose release was not reported lets go as soon as that shows', () => {
  const canvas = attach();
  listen(box('field', world, 100, 100), 'touchstart', 'touchmove', 'touchend', 'touchcancel');
  const send = (type: string, pointerType: string, pointerId: number, clientX: number, buttons = 1, isPrimary = true): void => {
    const at = { pointerId, pointerType, isPrimary, button: 0, buttons, clientX: clientX + 10, clientY: screen.height - 100 };
    canvas.dispatchEvent(Object.assign(new Event(type), at));
  };
  send('pointerdown', 'mouse', 1, 100);
  send('pointermove', 'mouse', 1, 110);
  send('pointermove', 'mouse', 1, 120, 0);
  send('pointermove', 'mouse', 1, 130, 0);
  expect(log.splice(0)).toEqual(['field touchstart 100,100', 'field touchmove 110,100', 'field touchcancel 110,100']);
  send('pointerdown', 'touch', 2, 100);
  send('pointerdown', 'touch', 3, 120);
  expect(log.splice(0)).toEqual(['field touchstart 100,100', 'field touchcancel 100,100', 'field touchstart 120,100']);
  // The system has taken it, for instance for a notification.
  send('pointercancel', 'touch', 3, 120, 0);
  expect(log.splice(0)).toEqual(['field touchcancel 120,100']);
  send('pointerdown', 'touch', 3, 120);
  expect(log.splice(0)).toEqual(['field touchstart 120,100']);
  // A second finger beside the first one.
  send('pointerdown', 'touch', 4, 80, 1, false);
  send('pointermove', 'touch', 3, 130);
  send('pointerup', 'touch', 4, 85, 0, false);
  send('pointerup', 'touch', 3, 140, 0);
  expect(log).toEqual(['field touchstart 80,100', 'field touchmove 130,100', 'field touchend 85,100', 'field touchend 140,100']);
});

test('a button calls a method by name on a tap, or by code', () => {
  class Panel extends Component {
    onBtnPause(): void {
      log.push('pause');
    }
  }
  const node = box('button', world, 100, 100);
  const button = node.addComponent(new Button().calls(node.addComponent(Panel), 'onBtnPause'));
  const tap = (x: number): string[] => {
    input.start(0, 100, 100);
    input.end(0, x, 100);
    return log.splice(0);
  };
  expect([tap(140), tap(160)]).toEqual([['pause'], []]);
  // The phone may take the finger away.
  for (const end of [() => input.cancel(0), () => input.end(0, 300, 100)]) {
    input.start(0, 100, 100);
    for (let i = 0; i < 10; i++) step(1 / 60);
    expect(node.scaleX).toBeCloseTo(0.94);
    end();
    for (let i = 0; i < 20; i++) step(1 / 60);
    expect(node.scaleX).toBe(1);
  }
  input.start(0, 100, 100);
  for (let i = 0; i < 10; i++) step(1 / 60);
  button.enabled = false;
  expect([tap(100), hitTest(100, 100)]).toEqual([[], null]);
  button.click();
  expect(log).toEqual(['pause']);
  for (let i = 0; i < 20; i++) step(1 / 60);
  expect(node.scaleX).toBe(1);
});
