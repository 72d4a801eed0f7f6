import { E_TaskType as Task } from '../enums';
import { int, pairs, ref, server, table } from './columns';
import { goods } from './goods';

/**
 * One row for each guild task.
 *
 * - the last chest can be opened without the price cut: a guild of fifty has twenty a day
 */
export const CampTask = table(
  'CampTask',
  {
    Id: int,
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count], among them item 94. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, TaskType: Task.Camp_Donate, Value: 1, Reward: goods({ CampActive: 20, CampContribute: 10 }) },
    { Id: 2, TaskType: Task.Camp_Bargain, Value: 1, Reward: goods({ CampActive: 20, CampContribute: 10 }) },
    { Id: 3, TaskType: Task.Camp_Boss, Value: 1, Reward: goods({ CampActive: 40, CampContribute: 15 }) },
    { Id: 4, TaskType: Task.LevelBattle, Value: 3, Reward: goods({ CampActive: 20, EnhanceStone: 60 }) },
    { Id: 5, TaskType: Task.MonsterKill, Value: 400, Reward: goods({ CampActive: 20, CoreEssence: 15 }) },
    { Id: 6, TaskType: Task.Camp_Shopping, Value: 1, Reward: goods({ CampActive: 10, Gold: 5000 }) },
  ],
);
