import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fixed, must } from './rules';

/**
 * One row for each kind of donation.
 *
 * - the dialog offers the first one only: another one would leave its red dot lit
 * - item 96 of the reward is the experience of the guild too
 */
export const CampDonate = table(
  'CampDonate',
  {
    /** 1 free, 2 for coins, 3 for diamonds. */
    Id: int,
    /** Price, pairs [item id, count]. */
    Cost: server(pairs('Item')),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
    /** Donations a day. */
    Max: server(int),
  },
  [{ Id: 2, Cost: goods({ Gold: 5000 }), Reward: goods({ CampContribute: 30, EnhanceStone: 20 }), Max: 3 }],
);

fixed(CampDonate, [2], 'simulated members and videos donate like this');
must(CampDonate, 'Cost', 'a price', ({ Cost }) => Cost.length);
