import { int, pairs, ref, server, table, text } from './columns';

/**
 * One row for each seven-day task.
 */
export const RookieDiary = table(
  'RookieDiary',
  {
    Id: int,
    /** Text. */
    Name: text,
    /** Jump row that leads to the task; 0 = none. */
    Jump: ref('Jump'),
    /** Day, 1 to 7. */
    Day: server(int),
    /** Display order. */
    Order: server(int),
    /** Condition kind. */
    TaskType: server(int),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Points for the bar. */
    Points: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [],
);
