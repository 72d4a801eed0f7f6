import { E_TaskType as Task } from '../enums';
import { int, pairs, ref, server, table } from './columns';
import { type Goods, goods } from './goods';
import { find, must } from './rules';

/** Reward of a task: points for the day and the week, and materials. */
const worth = (points: number, more: Goods): number[][] => goods({ DailyTaskActive: points, WeelkyTaskActive: points, ...more });

/**
 * One row for each daily task.
 *
 * - players get 100 points in twenty minutes, without videos
 */
export const DailyTask = table(
  'DailyTask',
  {
    Id: int,
    /** FunctionEnabled row that must be unlocked; 0 = always listed. */
    OpenId: ref('FunctionEnabled'),
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count], among them items 5 and 6, the day's and the week's points. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, TaskType: Task.Login, Value: 1, Reward: worth(10, { Diamond: 10 }) },
    { Id: 2, TaskType: Task.LevelBattle, Value: 3, Reward: worth(20, { TrainingBook: 5 }) },
    { Id: 3, TaskType: Task.MonsterKill, Value: 300, Reward: worth(20, { EnhanceStone: 40 }) },
    { Id: 4, TaskType: Task.Power, Value: 30, Reward: worth(20, { Diamond: 10 }) },
    { Id: 5, OpenId: 17, TaskType: Task.StaminaPatrol, Value: 1, Reward: worth(10, { CoreEssence: 10 }) },
    { Id: 6, OpenId: 8, TaskType: Task.EnhanceEquip, Value: 3, Reward: worth(10, { PromotionStone: 10 }) },
    { Id: 7, OpenId: 39, TaskType: Task.CanteenGet, Value: 2, Reward: worth(10, { TrainingBook: 3 }) },
    { Id: 8, OpenId: 30, TaskType: Task.TresureCommonGacha, Value: 1, Reward: worth(10, { GemDust: 10 }) },
    { Id: 9, TaskType: Task.WatchAd, Value: 2, Reward: worth(20, { Diamond: 10 }) },
    { Id: 10, OpenId: 34, TaskType: Task.BossTrialBattle, Value: 1, Reward: worth(10, { PromotionStone: 20 }) },
    { Id: 11, OpenId: 33, TaskType: Task.EndlessBattle, Value: 1, Reward: worth(10, { TrainingBook: 5 }) },
    { Id: 12, OpenId: 22, TaskType: Task.Dungeon1Battle, Value: 1, Reward: worth(10, { TalentBook: 2 }) },
    { Id: 13, OpenId: 48, TaskType: Task.Camp_Donate, Value: 1, Reward: worth(20, { CampContribute: 10 }) },
  ],
);

must(DailyTask, 'OpenId', 'the function that such a task needs', ({ OpenId, TaskType }) => {
  return OpenId === find('TaskTypeDesc', TaskType)?.OpenId;
});
must(DailyTask, 'Value', 'an amount', ({ Value }) => Value);
