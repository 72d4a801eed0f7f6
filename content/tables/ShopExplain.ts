import { E_RandomExplainType } from '../enums';
import { CoreBase } from './CoreBase';
import { code, int, ints, ref, table, text } from './columns';
import { prizes } from './Drop';

const nothing = () => [];
const coreOf = (shard: number): number[] => CoreBase.rows.flatMap((core) => (core.PetShard === shard ? core.Id : []));

/** The `Drop` row of each list of odds, and the ids that it shows for a prize. */
const lists: Record<number, { drop: number; args: (item: number) => number[] }> = {
  1: { drop: 1, args: nothing },
  2: { drop: 2, args: nothing },
  4: { drop: 4, args: nothing },
  5: { drop: 5, args: coreOf },
  6: { drop: 6, args: coreOf },
  7: { drop: 4, args: (item) => [item] },
};

/**
 * One row for each line of an odds list.
 *
 * - types 5 to 7 are listed from the highest id down, types 1 and 2 from the lowest up
 */
export const ShopExplain = table(
  'ShopExplain',
  {
    Id: int,
    Type: code(E_RandomExplainType),
    /** Colours of the line. */
    Quality: ref('Quality'),
    Desc: text,
    /** Chance, 1/10000. */
    Percent: int,
    /** CoreBase rows shown, or Item rows for type 7. */
    Args: ints,
  },
  Object.entries(lists).flatMap(([type, { drop, args }]) =>
    (prizes[drop] ?? []).map(({ quality, text, entries }, index) => ({
      Id: 100 * Number(type) + index + 1,
      Type: Number(type),
      Quality: quality,
      Desc: text,
      Percent: entries.reduce((sum, [, , weight = 0]) => sum + weight, 0),
      Args: entries.flatMap(([item = 0]) => args(item)),
    })),
  ),
);
