import { KitComponent, KitList, type KitObject } from '../../uikit';
import type { ParamCollector } from './ParamCollector';

/**
 * Follows a path down from a component. A name is a child's name. In a list, a number is an item, which is scrolled
 * into view, and -1 is followed by a key and a value: the cell whose data has that value. -2 is the first child.
 */
export function walk(comp: KitObject, collect: ParamCollector): KitObject | null {
  const step = collect.get();
  if (!step) return comp;
  const next = comp instanceof KitComponent ? follow(comp, step, collect) : null;
  return next && walk(next, collect);
}

function follow(comp: KitComponent, step: string, collect: ParamCollector): KitObject | null {
  const index = Number(step);
  if (!Number.isInteger(index)) return comp.gC(step);
  if (!(comp instanceof KitList)) return index === -2 ? (comp.children[0] ?? null) : null;
  if (index === -1) return cellWith(comp, collect.get() ?? '', collect.get() ?? '');
  if (index < 0) return null;
  comp.scrollToItem(index);
  return comp.children[comp.itemIndexToChildIndex(index)] ?? null;
}

function cellWith(list: KitList, key: string, value: string): KitObject | null {
  const holds = (data: unknown): boolean => typeof data === 'object' && data !== null && String(Reflect.get(data, key)) === value;
  return list.children.find((cell) => holds(Reflect.get(cell, 'uiData'))) ?? null;
}
