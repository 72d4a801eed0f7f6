import { int, pairs, server, table } from './columns';

/**
 * One row for each enhancement level of a slot. Slots start at level 1, which has no row.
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
  Array.from({ length: 150 }, (_, index) => {
    const step = index + 1;
    return {
      Id: step + 1,
      StrengthCons: [
        [1, 10 * Math.round((20 * step + step ** 2.5) / 10)],
        [11, step + Math.floor(step ** 2 / 12)],
      ],
      Atk: 2 * step + Math.floor(step ** 2 / 40),
    };
  }),
);
