import type { FreeReward } from '../../auto/messages';

/** A cell of the gift chain. `groupIndex`: position in its group of four. Without `data` the cell is empty. */
export interface Link {
  groupIndex: number;
  data: FreeReward | undefined;
  isLast: boolean;
}

/** Which gift of a group stands in which cell: two columns, the second line runs backwards. */
const LOOP = [0, 1, 3, 2];

/** Lays out a chain in two columns so that each gift stands beside the next one. */
export function snake(gifts: readonly FreeReward[]): Link[] {
  const links = Array.from({ length: Math.ceil(gifts.length / 4) }, (_, loop) =>
    LOOP.map((groupIndex) => {
      const at = 4 * loop + groupIndex;
      return { groupIndex, data: gifts[at], isLast: at === gifts.length - 1 };
    }),
  ).flat();
  // A last line without gifts is left out.
  const last = links.findLastIndex(({ data }) => data);
  return links.slice(0, 2 * Math.floor(last / 2) + 2);
}
