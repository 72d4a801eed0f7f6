import type { ItemBase } from '../../auto/messages';

export type Pair = readonly [itemId: number, count: number];

/** Items as pairs. If both forms are given, `records` sets the number, and `pairs` take precedence. */
export const toPairs = (pairs: readonly Pair[] = [], records?: readonly ItemBase[]): readonly Pair[] =>
  records ? records.map(({ ItemId, ItemCount }, i) => pairs[i] ?? [ItemId, ItemCount]) : pairs;
