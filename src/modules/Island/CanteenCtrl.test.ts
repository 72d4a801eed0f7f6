import { afterEach, expect, test, vi } from 'vitest';
import { fm } from '../../framework';
import './CanteenCtrl';

afterEach(() => void vi.useRealTimers());

test.each([
  // Seconds since the time 1000, stored value → present value, time of the next point, time when full.
  [650, 5, 7, 1900, 2500],
  [600, 5, 7, 1900, 2500],
  [9000, 5, 10, 10300, 2500],
  [650, 12, 12, 1900, 400],
  [-100, 5, 5, 1000, 2500],
])('after %i seconds, %i of 10 points have become %i', (passed, stored, cur, nextTime, fullTime) => {
  vi.useFakeTimers({ now: (1000 + passed) * 1000 });
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  expect(fm.canteenCtrl.getRestoreItem(stored, 10, 300, 1, 1000)).toEqual({ cur, max: 10, nextTime, fullTime });
  expect(warn).toHaveBeenCalledTimes(passed < 0 ? 1 : 0);
  warn.mockRestore();
});
