import { attributes, int, pairs, ref, server, table } from './columns';

/** Promotion stones by quality, for equipment of the first stage. */
const stones = [0, 0, 3, 10, 35, 110, 300, 750];
const qualities = [1, 2, 3, 4, 5, 6, 7];

function tier(stage: number, quality: number) {
  const spent = stage * stones.slice(0, quality + 1).reduce((sum, count) => sum + count, 0);
  const refined = quality >= 3;
  const rate = (attribute: number, step: number): number[] => [attribute, 2 * step * quality, 5 * step * quality];
  return {
    Id: 10 * stage + quality - 1,
    Quality: quality,
    // Less than promotions cost: else pieces could be sold in circles.
    ReturnItem: [[12, 2 * stage + Math.floor(0.6 * spent)]],
    SetAttr: [
      [39, 100 * (stage + quality - 2)],
      [38, 100 * (stage + quality - 1)],
    ].filter(([, share]) => share),
    UpgradeCons:
      quality > 1
        ? [
            [12, stage * (stones[quality] as number)],
            [1, 500 * stage * quality],
          ]
        : [],
    RefineCons: refined
      ? [
          [13, quality - 1],
          [1, 500 * stage],
        ]
      : [],
    // Screens have three lines.
    AttrNum: Math.min(3, Math.max(0, quality - 2)),
    ExtraAttr: refined
      ? [[1, 3 * stage, 8 * stage], [2, 12 * stage, 30 * stage], rate(3, 10), rate(4, 30), rate(35, 20), rate(36, 20), rate(37, 20)]
      : [],
  };
}

/**
 * One row for each equipment stage and quality.
 *
 * - promotion goes to Id + 1 and stops where the row is missing
 */
export const EquipStage = table(
  'EquipStage',
  {
    Id: int,
    /** Quality after the promotion. */
    Quality: ref('Quality'),
    /** Given back on decomposition, pairs [item id, count]. */
    ReturnItem: pairs('Item'),
    /** Suit bonus, pairs [attribute id, value]. */
    SetAttr: attributes,
    /** Price of a promotion to this row, pairs [item id, count]. */
    UpgradeCons: server(pairs('Item')),
    /** Price of a reroll at this row, pairs [item id, count]. */
    RefineCons: server(pairs('Item')),
    AttrNum: server(int),
    /** What extra attributes may roll, triples [attribute id, lowest, highest]. */
    ExtraAttr: server(attributes),
  },
  Array.from({ length: 8 }, (_, index) => qualities.map((quality) => tier(index + 1, quality))).flat(),
);
