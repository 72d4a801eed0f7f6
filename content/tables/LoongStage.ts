import { int, pairs, server, table } from './columns';

/**
 * One row for each stage of the dragon fight.
 */
export const LoongStage = table(
  'LoongStage',
  {
    Id: int,
    /** Pairs [item id, count]. */
    Reward: pairs('Item'),
    /** Attack factor, 1/10000. */
    ATK_CF: server(int),
    /** Life factor, 1/10000. */
    HP_CF: server(int),
  },
  [],
);
