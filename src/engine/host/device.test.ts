import { expect, test, vi } from 'vitest';

test('while the page must stay, neither the back button nor a swipe from the edge leaves it', async () => {
  const page = new EventTarget();
  const history = {
    // The page was loaded again during a battle.
    state: 'stay' as unknown,
    pushState(state: unknown): void {
      this.state = state;
    },
    back(): void {
      this.state = null;
    },
    forward: vi.fn(),
  };
  vi.stubGlobal('addEventListener', page.addEventListener.bind(page));
  vi.stubGlobal('history', history);
  vi.stubGlobal('innerWidth', 400);
  const { stayOnPage } = await import('./device');
  const isKept = (clientX: number): boolean => {
    const touch = new Event('touchstart', { cancelable: true });
    page.dispatchEvent(Object.assign(touch, { changedTouches: [{ clientX }] }));
    return touch.defaultPrevented;
  };
  const pressBack = (): number => {
    page.dispatchEvent(new Event('popstate'));
    return history.forward.mock.calls.length;
  };
  expect(history.state).toBeNull();
  stayOnPage(true);
  expect(history.state).toBe('stay');
  expect([[10, 200, 395].map(isKept), pressBack()]).toEqual([[true, false, true], 1]);
  stayOnPage(false);
  expect([isKept(10), pressBack(), history.state]).toEqual([false, 1, null]);
  vi.unstubAllGlobals();
});
