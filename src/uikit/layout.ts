import { phases } from '../engine';

/** An object whose size or arrangement depends on its content. */
export interface Measured {
  readonly isDisposed: boolean;
  measure(): void;
}

const pending = new Set<Measured>();
/** True while no layout may run: one is running already, or objects are still being built. */
let busy = false;

/** Requests a call of `measure`. It runs before any place or size is read, at the latest before the frame is drawn. */
export function outdate(item: Measured): void {
  pending.add(item);
}

/** Runs all requested layouts. */
export function settle(): void {
  if (!pending.size || busy) return;
  busy = true;
  // Objects that depend on each other would never finish.
  let left = 10000;
  try {
    for (const item of pending) {
      pending.delete(item);
      if (!item.isDisposed) item.measure();
      if (--left === 0) {
        pending.clear();
        console.error('sizes that depend on each other were given up');
      }
    }
  } finally {
    busy = false;
  }
}

/** Keeps sizes and places as authored until `work` is done. */
export const withoutLayout = (work: () => void): void => run(work, true);

/** For game code that runs during a layout: the sizes and places that it reads are up to date. */
export const withLayout = (work: () => void): void => run(work, false);

function run(work: () => void, state: boolean): void {
  const before = busy;
  busy = state;
  try {
    work();
  } finally {
    busy = before;
  }
}

phases.layout.push(settle);
