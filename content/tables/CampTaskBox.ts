import { E_ItemId } from '../vocabulary';
import { int, pairs, server, table } from './columns';
import { goods } from './goods';
import { fromTasks, must, only, rising } from './rules';

/**
 * One row for each chest of the guild tasks.
 */
export const CampTaskBox = table(
  'CampTaskBox',
  {
    Id: int,
    /** Points needed. */
    Pos: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, Pos: 20, Reward: goods({ Gold: 5000 }) },
    { Id: 2, Pos: 50, Reward: goods({ CampContribute: 20 }) },
    { Id: 3, Pos: 80, Reward: goods({ NormalBoxKey: 1 }) },
    { Id: 4, Pos: 110, Reward: goods({ Diamond: 30, CampContribute: 20 }) },
  ],
);

only(CampTaskBox, [1, 2, 3, 4], 'chests on the bar');
rising(CampTaskBox, 'Pos');
must(CampTaskBox, 'Pos', 'no more points than the tasks bring', ({ Pos }) => Pos <= fromTasks('CampTask', E_ItemId.CampActive));
