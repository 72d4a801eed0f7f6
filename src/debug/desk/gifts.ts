import { fm } from '../../framework';

const sixOf = (first: number): number[] => Array.from({ length: 6 }, (_, i) => first + i);
const equipment = [
  ...[10000, 10011, 10022, 10033, 10044, 10055],
  ...[10000, 10010, 10020, 10030, 10040, 10050].flatMap(sixOf),
  ...[10100, 10110, 10120, 10130, 10140, 10150],
  ...[10200, 10210, 10220, 10230],
];
/** Every gem of the first five slots, quality by quality. */
const gems = Array.from({ length: 30 }, (_, i) => 200 + 10 * (i % 5) + Math.floor(i / 5));

const grant = (ids: readonly number[]): void => fm.itemCtrl.addItems(ids.map((id) => [id, 1]));

/** Equipment of every slot and quality. */
export const initEquips = (): void => grant(equipment);

/** All gems twice, and ten of one kind to merge. */
export const initGems = (): void => grant([...gems, ...Array<number>(10).fill(234), ...gems]);

export function initItems(): void {
  initEquips();
  initGems();
}
