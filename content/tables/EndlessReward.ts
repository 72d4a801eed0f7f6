import { int, pairs, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each distance reward of an endless run.
 */
export const EndlessReward = table(
  'EndlessReward',
  {
    Id: int,
    /** Metres. Each run that reaches them brings the reward. */
    Distance: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  // Players of the first week run some 600 metres, after two months some 1,200.
  Array.from({ length: 20 }, (_, index) => {
    const step = index + 1;
    return { Id: step, Distance: 60 * step, Reward: goods({ TrainingBook: 1 + Math.floor(step / 5), Gold: 500 + 50 * step }) };
  }),
);
