import { E_TaskType as Task } from '../enums';
import { E_OpenId } from '../vocabulary';
import { int, pairs, ref, server, table } from './columns';
import { goods } from './goods';
import { find, must } from './rules';

/** Each task brings a ticket. A player finishes five in twenty minutes and seven in an hour. */
const tasks: [Task, number][] = [
  [Task.Login, 1],
  [Task.LevelBattle, 3],
  [Task.Power, 40],
  [Task.CanteenGet, 2],
  [Task.WatchAd, 3],
  [Task.Power, 100],
  [Task.StaminaPatrol, 2],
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

const stageOf = (openId?: number): number => find('FunctionEnabled', openId)?.UnlockType[0]?.[1] ?? 0;
must(
  FlipCardDailyTask,
  'TaskType',
  'a function that opens before the event, or with it',
  ({ TaskType }) => stageOf(find('TaskTypeDesc', TaskType)?.OpenId) <= stageOf(E_OpenId.ActFlip),
);
