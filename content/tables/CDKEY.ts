import { int, pairs, server, table, text } from './columns';
import { once } from './rules';

/**
 * One row for each gift code.
 */
export const CDKEY = table(
  'CDKEY',
  {
    Id: int,
    /** Code typed in the profile dialog. */
    Code: server(text),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    {
      Id: 1,
      Code: 'ACORN666',
      Reward: [
        [2, 300],
        [1, 5000],
      ],
    },
    { Id: 2, Code: '冲进迷雾森林', Reward: [[25, 3]] },
    {
      Id: 3,
      Code: '橡果大陆',
      Reward: [
        [28, 1],
        [43, 1],
        [42, 10],
      ],
    },
  ],
);

once(CDKEY, 'Code', 'a code that no other row has', ({ Code }) => Code.toUpperCase());
