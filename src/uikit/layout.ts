import { phases } from '../engine';

/** Something whose size or arrangement follows from its content. */
export interface Measured {
  readonly isDisposed: boolean;
  measure(): void;
}

const pending = new Set<Measured>();
/** Above 0 nothing is worked out: it happens already, or objects are still being put together. */
let busy = 0;

/** Has `measure` run before anybody reads a place or a size again, at the latest before the frame is drawn. */
export function outdate(item: Measured): void {
  pending.add(item);
}

/** Brings every size and place up to date. */
export function settle(): void {
  if (!pending.size || busy) return;
  busy += 1;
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
    busy -= 1;
  }
}

/** Leaves sizes and places as they were authored until `work` is done. */
export function withoutLayout(work: () => void): void {
  busy += 1;
  try {
    work();
  } finally {
    busy -= 1;
  }
}

phases.layout.push(settle);
