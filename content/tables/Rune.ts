import { int, pairs, table, text } from './columns';

/**
 * One row for each gem kind.
 *
 * - five gems of a slot and quality merge into one of the next quality: a row for each slot and quality up to 7
 */
export const Rune = table(
  'Rune',
  {
    Id: int,
    /** Name. */
    Name: text,
    /** 1 to 7. */
    Quality: int,
    /** Slot, 1 to 6. */
    EquipPart: int,
    /** Price of a reroll, pairs [item id, count]. */
    Consume: pairs('Item'),
  },
  [],
);
