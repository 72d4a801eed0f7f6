import { phases } from '../engine';

/** Something whose size or arrangement follows from its content. */
export interface Measured {
  readonly isDisposed: boolean;
  measure(): void;
}

const pending = new Set<Measured>();
/** Nothing is worked out: it happens already, or objects are still being put together. */
let busy = false;

/** Has `measure` run before anybody reads a place or a size again, at the latest before the frame is drawn. */
export function outdate(item: Measured): void {
  pending.add(item);
}

/** Brings every size and place up to date. */
export function settle(): void {
  if (!pending.size || busy) return;
  busy = true;
  // Items that wait on each other would go round for ever.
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

/** Leaves sizes and places as they were authored until `work` is done. */
export const withoutLayout = (work: () => void): void => run(work, true);

/** For the game's own code that runs while sizes are worked out: what it reads is right all the same. */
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
