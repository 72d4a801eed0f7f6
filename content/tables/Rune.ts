import { int, pairs, ref, table, text } from './columns';

/**
 * One row for each gem kind.
 */
export const Rune = table(
  'Rune',
  {
    Id: int,
    Name: text,
    /** 1 to 7. */
    Quality: ref('Quality'),
    /** Slot, 1 to 6. */
    EquipPart: int,
    /** Price of a reroll, pairs [item id, count]. */
    Consume: pairs('Item'),
  },
  ['绿叶石', '晴空石', '月光石', '烈焰石', '琥珀石', '疾风石'].flatMap((name, part) =>
    [1, 2, 3, 4, 5, 6, 7].map((quality) => ({
      Id: 200000 + (part + 1) * 100 + quality,
      Name: name,
      Quality: quality,
      EquipPart: part + 1,
      Consume: [[16, 5 * quality]],
    })),
  ),
);
