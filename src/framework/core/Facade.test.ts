import { beforeEach, expect, test, vi } from 'vitest';
import { BaseCtrl } from './BaseCtrl';
import { BaseModel } from './BaseModel';
import { facade, fm } from './Facade';

class FirstCtrl extends BaseCtrl {
  static override CLS_NAME = 'firstCtrl';
  started = 0;
  heard: string[] = [];

  override init(): void {
    this.started += 1;
    this.onEmitter(controllers.secondCtrl, 'news', (text: string) => this.heard.push(text));
  }
}

class SecondCtrl extends BaseCtrl {
  static override CLS_NAME = 'secondCtrl';
  first: FirstCtrl | null = null;
  days = 0;

  override init(): void {
    this.first = controllers.firstCtrl;
  }

  override onCrossDay(): void {
    this.days += 1;
  }
}

class Purse extends BaseModel {
  static override CLS_NAME = 'purse';
  gold = 5;
}

const controllers = fm as unknown as { firstCtrl: FirstCtrl; secondCtrl: SecondCtrl; purse: Purse };
facade.bindCtrl(FirstCtrl);
facade.bindCtrl(SecondCtrl);
facade.bindModel(Purse);
beforeEach(() => facade.reset());

test('controllers that use each other in `init` are created once', () => {
  const { firstCtrl, secondCtrl } = controllers;
  expect(secondCtrl.first).toBe(firstCtrl);
  expect(firstCtrl.started).toBe(1);
  secondCtrl.emit('news', 'a');
  expect(firstCtrl.heard).toEqual(['a']);
});

test('a reset disposes all controllers, and the next access creates new ones', () => {
  const { firstCtrl: old, secondCtrl: oldSecond } = controllers;
  facade.reset();
  oldSecond.emit('news', 'late');
  expect(old.heard).toEqual([]);
  expect(controllers.firstCtrl).not.toBe(old);
  facade.crossDay();
  expect([controllers.secondCtrl.days, oldSecond.days]).toEqual([1, 0]);
});

test('access to an unknown controller is logged', () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  expect((fm as unknown as { nobody: unknown }).nobody).toBeUndefined();
  expect(error).toHaveBeenCalledWith('未找到对应的类,name:', 'nobody');
  error.mockRestore();
});

test('a model emits an event only if a value has changed', () => {
  const { purse, firstCtrl } = controllers;
  const calls: unknown[][] = [];
  firstCtrl.onProp(purse, 'gold', (...args: unknown[]) => calls.push(args.slice(0, 3)), true);
  purse.gold = 5;
  purse.gold = 7;
  expect(calls).toEqual([
    [5, null, 'gold'],
    [7, 5],
  ]);
});

test('a message id can be blocked for some time', () => {
  vi.useFakeTimers({ now: 1_000_000 });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  const ctrl = controllers.firstCtrl;
  expect(ctrl.request(7, {}, 1000)).toBe(true);
  vi.advanceTimersByTime(999);
  expect(ctrl.request(7, {}, true)).toBe(false);
  vi.advanceTimersByTime(1);
  expect(ctrl.request(7)).toBe(true);
  warn.mockRestore();
  vi.useRealTimers();
});
