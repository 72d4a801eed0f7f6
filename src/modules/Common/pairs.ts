import type { ItemBase } from '../../auto/messages';

export type Pair = readonly [itemId: number, count: number];

/** Items that were given in one of two forms. Where there are both, the records tell how many, and the pairs come first. */
export const toPairs = (pairs: readonly Pair[] = [], records?: readonly ItemBase[]): readonly Pair[] =>
  records ? records.map(({ ItemId, ItemCount }, i) => pairs[i] ?? [ItemId, ItemCount]) : pairs;
