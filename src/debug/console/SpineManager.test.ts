import { expect, test, vi } from 'vitest';
import type { SkeletonData } from '../../engine';
import { spineMgr } from '../../framework';
import { EventManager, EventName } from '../../modules/shared/EventManager';
import { SpineManager } from './SpineManager';

test('skeletons are loaded in batches of ten, and each caller is called back once', () => {
  const loads: [name: string, end: (loaded: boolean) => void][] = [];
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(spineMgr, 'loadSpine').mockImplementation((name, done, failed) => {
    loads.push([name, (loaded) => (loaded ? done(name) : failed?.())]);
  });
  vi.spyOn(spineMgr, 'getSpine').mockReturnValue({ getSkelData: () => ({}) as SkeletonData } as never);
  const progress: unknown[] = [];
  EventManager.I.on(EventName.SP_PROGRESS, (share) => progress.push(share));
  const manager = new SpineManager();
  const ready = vi.fn();
  const names = Array.from({ length: 12 }, (_, i) => `s${i}`);
  manager.loadSKs(names, manager, ready);
  // An unrelated screen shows a skeleton.
  EventManager.I.emit(EventName.SP_COMPLETE);
  loads[0]?.[1](false);
  expect([loads.length, manager.threed]).toEqual([11, 10]);
  for (let i = 1; i < 12; i++) {
    expect(ready).not.toHaveBeenCalled();
    loads[i]?.[1](true);
  }
  expect([ready.mock.calls.length, progress.length, progress.at(-1)]).toEqual([1, 12, 1]);
  // Only the missing skeleton is loaded again. Known ones do not delay the callback.
  manager.loadSKs(['s0', 's1'], manager, ready);
  expect(loads.slice(12).map(([name]) => name)).toEqual(['s0']);
  loads[12]?.[1](true);
  manager.loadSKs(['s0'], manager, ready);
  expect([ready.mock.calls.length, manager.has('s0')]).toEqual([3, true]);
});
