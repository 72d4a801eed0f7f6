import { pick } from './chance';
import type { Pairs, Player } from './Player';
import { row } from './tables';

/** Items from so many random draws of a `Drop` row, in the order drawn. */
export const draw = (p: Player, drop: number, times: number): Pairs =>
  Array.from({ length: times }, () => {
    const [item = 0, amount = 0] = pick(p, row('Drop', drop).Reward, ([, , weight = 0]) => weight) ?? [];
    return [item, amount];
  });
