import { int, intRows, pairs, server, table } from './columns';

/**
 * One row for each equipment stage and quality.
 *
 * - promotion goes to Id + 1 and stops where the row is missing
 * - every row has a ReturnItem pair, the first of one and the same item in all rows
 */
export const EquipStage = table(
  'EquipStage',
  {
    Id: int,
    /** Quality after the promotion. */
    Quality: int,
    /** Given back on decomposition, pairs [item id, count]. */
    ReturnItem: pairs('Item'),
    /** Suit bonus, pairs [attribute id, value]. */
    SetAttr: intRows,
    /** Price of a promotion to this row, pairs [item id, count]. */
    UpgradeCons: server(pairs('Item')),
    /** Price of a reroll at this row, pairs [item id, count]. */
    RefineCons: server(pairs('Item')),
    AttrNum: server(int),
    /** What extra attributes may roll, triples [attribute id, lowest, highest]. */
    ExtraAttr: server(intRows),
  },
  [],
);
