import { KitComponent, KitList, type KitObject } from '../../uikit';

/**
 * Follows a path of children down from a component. A name is a child's name. In a list a number is an item, which
 * is scrolled into view, and -1 with a key and a value the cell whose data has that value. -2 is the first child.
 */
export function walk(start: KitObject, path: readonly string[]): KitObject | null {
  let at: KitObject | null = start;
  for (let i = 0; at && path[i]; i++) {
    const step = path[i] as string;
    const index = Number(step);
    if (!(at instanceof KitComponent)) return null;
    if (!Number.isInteger(index)) at = at.gC(step);
    else if (at instanceof KitList && index === -1) {
      at = cellWith(at, path[i + 1], path[i + 2]);
      i += 2;
    } else if (at instanceof KitList && index >= 0) at = cellOf(at, index);
    else at = index === -2 && !(at instanceof KitList) ? (at.children[0] ?? null) : null;
  }
  return at;
}

function cellOf(list: KitList, item: number): KitObject | null {
  list.scrollToItem(item);
  return list.children[list.itemIndexToChildIndex(item)] ?? null;
}

function cellWith(list: KitList, key = '', value = ''): KitObject | null {
  const data = (cell: KitObject): unknown => Reflect.get(cell, 'uiData');
  const holds = (record: unknown): boolean => typeof record === 'object' && record !== null && String(Reflect.get(record, key)) === value;
  return list.children.find((cell) => holds(data(cell))) ?? null;
}
