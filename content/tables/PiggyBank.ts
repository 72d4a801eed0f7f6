import { int, server, table } from './columns';
import { product } from './PayList';

/**
 * One row for each piggy bank.
 */
export const PiggyBank = table(
  'PiggyBank',
  {
    Id: int,
    /** Stamina value of the bank. */
    Stamina: server(int),
    /** Diamonds when full; `PIGGY_DIAMONDS` for each point of stamina spent. */
    MaxDiamond: server(int),
    /** Pay id. */
    PayList: server(product),
    /** Rebate shown. */
    Rebate: server(int),
  },
  [{ Id: 1, Stamina: 300, MaxDiamond: 3000, PayList: 61, Rebate: 10 }],
);
