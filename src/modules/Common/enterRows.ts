import type { AnyView } from '../../framework';
import type { KitList, KitObject, Transition } from '../../uikit';

/** Seconds between two entering rows. */
const STAGGER = 0.05;

/** A row with an entrance of its own. */
type Entering = KitObject & { anim_show: Pick<Transition, 'play'> };

/** What the rows of each list belong to. */
const subjects = new WeakMap<KitList, unknown>();

const enter = (row: KitObject, index: number): void => {
  if ('anim_show' in row) playEntrance(row as Entering, STAGGER * index);
  else (row as AnyView).slideIn(index, STAGGER);
};

/**
 * Sets the number of a list's items. `subject`: what the rows belong to, such as the selected tab. With another subject
 * the list goes back to its first row.
 */
export function fillRows(list: KitList, count: number, subject: unknown): void {
  list.numItems = count;
  if (subjects.has(list) && subjects.get(list) !== subject) list.scroller?.moveTo(0, 0);
  subjects.set(list, subject);
}

/** As `fillRows`. The rows of the first filling enter one after another, later ones are simply there. */
export function enterRows(list: KitList, count: number, subject?: unknown, entrance = enter): void {
  const isFirst = !subjects.has(list);
  fillRows(list, count, subject);
  if (isFirst) for (const [index, row] of list.children.entries()) entrance(row, index);
}

/** Hides a row, and plays its entrance transition after `delay` seconds. */
export function playEntrance(row: Entering, delay: number): void {
  row.alpha = 0;
  row.anim_show.play(null, 1, delay);
}
