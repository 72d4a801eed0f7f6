import type { AnyView } from '../../framework';
import type { KitList, KitObject } from '../../uikit';

/** Seconds between two entering rows. */
const STAGGER = 0.05;

interface Sliding {
  /** Slides in after `delay` seconds. */
  slide(delay: number): void;
}

const filled = new WeakSet<KitList>();

const enter = (row: KitObject, index: number): void => {
  if ('slide' in row) (row as KitObject & Sliding).slide(STAGGER * index);
  else (row as AnyView).slideIn(index, STAGGER);
};

/** Sets the number of a list's items. The rows of the first filling enter one after another, later ones are simply there. */
export function enterRows(list: KitList, count: number, entrance = enter): void {
  list.numItems = count;
  if (filled.has(list)) return;
  filled.add(list);
  for (const [index, row] of list.children.entries()) entrance(row, index);
}

/** Hides a row, and plays its entrance transition after `delay` seconds. */
export function playEntrance(
  row: KitObject & { anim_show: { play(done: null, times: number, delay: number): void } },
  delay: number,
): void {
  row.alpha = 0;
  row.anim_show.play(null, 1, delay);
}
