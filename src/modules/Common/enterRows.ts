import { tween } from '../../engine';
import type { AnyView } from '../../framework';
import type { KitList, KitObject, Transition } from '../../uikit';

type Entrance = (row: KitObject, index: number) => void;

/** Seconds between two entering rows. */
const STAGGER = 0.05;

/** What the rows of each list belong to. */
const subjects = new WeakMap<KitList, unknown>();

/** Plays the row's own transition if it has one, or else slides the row in. */
const slide: Entrance = (row, index) => {
  if (!('anim_show' in row)) {
    (row as AnyView).slideIn(index, STAGGER);
    return;
  }
  row.alpha = 0;
  (row.anim_show as Transition).play(null, 1, STAGGER * index);
};

/** Fades rows in, with `stagger` seconds between two of them. */
export const fade =
  (stagger = STAGGER): Entrance =>
  (row, index) =>
    (row as AnyView).fadeIn(index, stagger);

/** Fades the cells of a grid in, faster than rows. */
export const fadeCells: Entrance = (cell, index) => {
  cell.alpha = 0;
  tween(cell)
    .delay(0.03 * index)
    .to(0.1, { alpha: 1 })
    .start();
};

/**
 * Sets the number of a list's items. `subject`: what the rows belong to, such as the selected tab. With another subject
 * the list goes back to its first row. Returns true for the first filling.
 */
export function fillRows(list: KitList, count: number, subject?: unknown): boolean {
  const isFirst = !subjects.has(list);
  list.numItems = count;
  if (!isFirst && subjects.get(list) !== subject) list.scroller?.moveTo(0, 0);
  subjects.set(list, subject);
  return isFirst;
}

/** Lets the rows enter one after another. Of a virtual list these are the visible ones, so scroll it first. */
export function playEntrance(list: KitList, entrance = slide): void {
  for (const [index, row] of list.children.entries()) entrance(row, index);
}

/** As `fillRows`. The rows of the first filling enter one after another, later ones are simply there. */
export function enterRows(list: KitList, count: number, subject?: unknown, entrance = slide): void {
  if (fillRows(list, count, subject)) playEntrance(list, entrance);
}
