import { E_TaskType as Task } from '../enums';
import { int, pairs, ref, server, table } from './columns';
import { goods } from './goods';

/** Each task brings a ticket. A player finishes four in twenty minutes and seven in an hour. */
const tasks: [Task, number][] = [
  [Task.Login, 1],
  [Task.LevelBattle, 3],
  [Task.Power, 40],
  [Task.CanteenGet, 2],
  [Task.WatchAd, 3],
  [Task.Power, 100],
  [Task.Dungeon1Battle, 2],
];

/**
 * One row for each flip-card task.
 */
export const FlipCardDailyTask = table(
  'FlipCardDailyTask',
  {
    Id: int,
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Display order. */
    Order: server(int),
    /** Pairs [item id, count], tickets 93. */
    Reward: server(pairs('Item')),
  },
  tasks.map(([kind, target], index) => ({
    Id: index + 1,
    TaskType: kind,
    Value: target,
    Order: index + 1,
    Reward: goods({ FlipTicket: 1 }),
  })),
);
