import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { EventEmitter } from '../../engine';
import { BaseCtrl } from '../core/BaseCtrl';
import { facade, fm } from '../core/Facade';
import { BaseRed } from './BaseRed';
import { RedClassMap } from './RedClassMap';
import { RedEvent } from './RedEvent';

const game = new EventEmitter();
const claimable = new Set<string>();

class Leaf extends BaseRed {
  override init(): void {
    this.onEmitter(game, 'change', this.checkRedLogic);
  }

  override redLogic(): boolean {
    return claimable.has(this._redId);
  }
}

class Shop extends BaseRed {
  override init(): void {
    this.add('gift');
    this.add('pass', '1');
    this.add('pass', '2');
  }
}

class Home extends BaseRed {
  override init(): void {
    this.add('shop');
    this.add('gift');
  }
}

for (const [key, cls] of Object.entries({ gift: Leaf, pass: Leaf, shop: Shop, home: Home })) RedClassMap.set(key, cls);

const red = (): string[] => ['home', 'shop', 'gift', 'pass_1', 'pass_2'].filter((id) => BaseRed.getRed(id)?._red);

function set(...ids: string[]): void {
  claimable.clear();
  for (const id of ids) claimable.add(id);
  game.emit('change');
}

beforeEach(() => {
  vi.useFakeTimers();
  claimable.clear();
  BaseRed.reset();
  BaseRed.root.add('home');
  vi.advanceTimersByTime(1000);
});
afterEach(() => vi.useRealTimers());

test('a lit dot lights its parents at once, and they go out level by level', () => {
  const changes: string[] = [];
  BaseRed.root.on(RedEvent.Red_Change, (id: string, value: boolean) => changes.push(`${id} ${value}`));
  set('pass_2');
  expect(red()).toEqual([]);
  vi.advanceTimersByTime(50);
  expect(red()).toEqual(['home', 'shop', 'pass_2']);
  expect(changes).toEqual(['__base_red_root true', 'home true', 'shop true', 'pass_2 true']);

  set();
  vi.advanceTimersByTime(50);
  expect(red()).toEqual(['home', 'shop']);
  vi.advanceTimersByTime(50);
  expect(red()).toEqual(['home']);
  vi.advanceTimersByTime(50);
  expect(red()).toEqual([]);
});

test('many events cause one update, and a parent stays lit while one of its children is', () => {
  set('gift', 'pass_1');
  vi.advanceTimersByTime(30);
  set('gift', 'pass_1');
  vi.advanceTimersByTime(30);
  expect(red()).toEqual([]);
  vi.advanceTimersByTime(20);
  expect(red()).toEqual(['home', 'shop', 'gift', 'pass_1']);
  set('pass_1');
  vi.advanceTimersByTime(500);
  expect(red()).toEqual(['home', 'shop', 'pass_1']);
});

test('objects show the dot to which they were bound last', () => {
  const dot = { visible: false, grayed: false };
  BaseRed.getRed('gift')?.bindVisible(dot, game);
  BaseRed.getRed('pass_1')?.bindVisible(dot, game);
  set('gift');
  vi.advanceTimersByTime(50);
  expect(dot.visible).toBe(false);
  set('pass_1');
  vi.advanceTimersByTime(50);
  expect(dot.visible).toBe(true);
  BaseRed.getRed('pass_1')?.unBind(game);
  set();
  vi.advanceTimersByTime(500);
  expect(dot.visible).toBe(true);
});

test('after a reset, old dots do not affect new ones', () => {
  const old = BaseRed.getRed('gift') as BaseRed;
  set('gift');
  BaseRed.reset();
  const changes = vi.fn();
  BaseRed.root.on(RedEvent.Red_Change, changes);
  old.checkRedLogic();
  vi.advanceTimersByTime(1000);
  expect(changes).not.toHaveBeenCalled();
  expect(BaseRed.getRed('gift')).toBeUndefined();
});

test('a dot that could be lit from the start is, and lights a parent that comes later', () => {
  BaseRed.reset();
  claimable.add('gift');
  BaseRed.root.add('home');
  vi.advanceTimersByTime(50);
  expect(red()).toEqual(['home', 'shop', 'gift']);
  const late = new BaseRed('late');
  late.add('gift');
  expect(late._red).toBe(true);
});

test('a dot follows every event of the controllers that its condition asks', () => {
  class BagCtrl extends BaseCtrl {
    static override CLS_NAME = 'bagCtrl';
    isFull = false;
  }
  facade.bindCtrl(BagCtrl);
  const { bagCtrl } = fm as unknown as { bagCtrl: BagCtrl };
  class BagRed extends BaseRed {
    override redLogic(): boolean {
      return (fm as unknown as { bagCtrl: BagCtrl }).bagCtrl.isFull;
    }
  }
  RedClassMap.set('bag', BagRed);
  BaseRed.root.add('bag');
  const states = [true, false, true].map((isFull) => {
    bagCtrl.isFull = isFull;
    bagCtrl.emit('changed');
    vi.advanceTimersByTime(100);
    return BaseRed.getRed('bag')?._red;
  });
  expect(states).toEqual([true, false, true]);
});
