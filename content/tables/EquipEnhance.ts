import { int, pairs, server, table } from './columns';

/**
 * One row for each enhancement level of a slot.
 *
 * - rows 2 to the highest level: slots start at level 1
 */
export const EquipEnhance = table(
  'EquipEnhance',
  {
    Id: int,
    /** Price of reaching the level, pairs [item id, count]. */
    StrengthCons: server(pairs('Item')),
    /** Attack of the slot at the level. */
    Atk: server(int),
  },
  [],
);
