import { int, pairs, table } from './columns';
import { goods } from './goods';
import { challengeFloors } from './growth';

/**
 * One row for each stage of the pet challenge.
 */
export const Dungeon2Stage = table(
  'Dungeon2Stage',
  {
    Id: int,
    /** Equal to Id. */
    Stage: int,
    /** First clear, pairs [item id, count]. */
    Reward1: pairs('Item'),
    /** Later clears and sweeps, pairs [item id, count]. */
    Reward2: pairs('Item'),
  },
  challengeFloors.map((floor) => ({
    Id: floor,
    Stage: floor,
    Reward1: goods({ CoreEssence: 20 + 10 * floor, Diamond: 15 }),
    Reward2: goods({ CoreEssence: 3 * floor, Gold: 300 * floor }),
  })),
);
