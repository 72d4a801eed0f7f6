import { E_TaskType as Task } from '../enums';
import { E_UnlockType } from '../vocabulary';
import { int, pairs, ref, server, table, text } from './columns';
import { goods } from './goods';
import { find, must, rowsOf } from './rules';
import { task } from './TaskTypeDesc';

/**
 * One row for each main-line task.
 *
 * - the server offers the tasks one after another in ascending Id
 * - a task whose function is still closed blocks all later ones
 * - the task bar of the main menu shows only the first reward
 */
export const GuideTask = table(
  'GuideTask',
  {
    Id: int,
    /** Text of the task strip, completed with progress and target. */
    Name: text,
    /** TaskTypeDesc row, an E_TaskType value. */
    TaskType: ref('TaskTypeDesc'),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    { Id: 1, ...task(Task.LevelPass, 1), Reward: goods({ Diamond: 50 }) },
    { Id: 2, ...task(Task.LevelPass, 2), Reward: goods({ Diamond: 50, Gold: 2000 }) },
    { Id: 3, ...task(Task.EnhanceEquip, 3), Reward: goods({ EnhanceStone: 60 }) },
    { Id: 4, ...task(Task.MonsterKill, 200), Reward: goods({ Gold: 3000 }) },
    { Id: 5, ...task(Task.LevelPass, 3), Reward: goods({ NormalBoxKey: 2, Diamond: 60 }) },
    { Id: 6, ...task(Task.TresureCommonGacha, 1), Reward: [[200101, 1], ...goods({ Diamond: 60 })] },
    // The books come from the chests of the first stages.
    { Id: 7, ...task(Task.HeroEnhance, 2), Reward: goods({ CoreEssence: 20 }) },
    { Id: 8, ...task(Task.LevelPass, 4), Reward: goods({ TrainingBook: 10, Gold: 4000 }) },
    { Id: 9, ...task(Task.UpgradeSkill, 1), Reward: goods({ Diamond: 60 }) },
    { Id: 10, ...task(Task.InlayRune, 1), Reward: goods({ NormalBoxKey: 1 }) },
    { Id: 11, ...task(Task.LevelPass, 5), Reward: goods({ Diamond: 80, NormalBoxKey: 1 }) },
    { Id: 12, ...task(Task.UpgradeTalent, 5), Reward: goods({ Gold: 5000 }) },
    { Id: 13, ...task(Task.AccountLevel, 4), Reward: goods({ Diamond: 80 }) },
    { Id: 14, ...task(Task.LevelPass, 7), Reward: goods({ AdvancedBoxKey: 1, Diamond: 100 }) },
    { Id: 15, ...task(Task.LevelPass, 8), Reward: goods({ AdvancedCard: 1, Diamond: 50 }) },
    { Id: 16, ...task(Task.TavernAdvancedGacha, 1), Reward: [[3301, 20]] },
    { Id: 17, ...task(Task.MonsterKill, 1000), Reward: goods({ Gold: 8000 }) },
    { Id: 18, ...task(Task.LevelPass, 10), Reward: goods({ AdvancedBoxKey: 1, Diamond: 100 }) },
    { Id: 19, ...task(Task.Draw2, 20), Reward: goods({ CoreEssence: 40 }) },
    { Id: 20, ...task(Task.UpgradeEquip, 1), Reward: goods({ PromotionStone: 40 }) },
    { Id: 21, ...task(Task.LevelPass, 13), Reward: goods({ WeaponSoul: 1, Diamond: 100 }) },
    { Id: 22, ...task(Task.LevelPass, 15), Reward: goods({ Gacha2: 1, Diamond: 150 }) },
    { Id: 23, ...task(Task.BossTrialBattle, 1), Reward: goods({ PromotionStone: 60 }) },
    { Id: 24, ...task(Task.LevelPass, 20), Reward: goods({ AdvancedBoxKey: 2, Diamond: 200 }) },
    { Id: 25, ...task(Task.EndlessBattle, 1), Reward: goods({ TrainingBook: 30 }) },
    { Id: 26, ...task(Task.CampJoin, 1), Reward: goods({ CampContribute: 100 }) },
    { Id: 27, ...task(Task.LevelPass, 25), Reward: goods({ AdvancedCard: 1, Diamond: 200 }) },
    { Id: 28, ...task(Task.Dungeon1Stage, 3), Reward: goods({ TalentBook: 20 }) },
    { Id: 29, ...task(Task.LevelPass, 30), Reward: goods({ AdvancedBoxKey: 2, Diamond: 300 }) },
    { Id: 30, ...task(Task.Dungeon2Stage, 3), Reward: goods({ CoreEssence: 100 }) },
    { Id: 31, ...task(Task.LevelPass, 35), Reward: goods({ AdvancedCard: 1, Diamond: 300 }) },
    { Id: 32, ...task(Task.LevelPass, 40), Reward: goods({ CoreBox: 10, Diamond: 300 }) },
    { Id: 33, ...task(Task.LevelPass, 45), Reward: goods({ AdvancedCard: 2, Diamond: 300 }) },
    { Id: 34, ...task(Task.LevelPass, 50), Reward: goods({ HeroBox: 10, Diamond: 300 }) },
    { Id: 35, ...task(Task.LevelPass, 55), Reward: goods({ AdvancedCard: 2, Diamond: 300 }) },
    { Id: 36, ...task(Task.LevelPass, 60), Reward: goods({ WeaponSoul: 3, Diamond: 500 }) },
    // After the last stage the challenges go on: every second floor of both.
    ...[20, 22, 24, 26, 28, 30].flatMap((floor, index) => [
      { Id: 37 + 2 * index, ...task(Task.Dungeon1Stage, floor), Reward: goods({ AdvancedCard: 1, TalentBook: 2 * floor }) },
      { Id: 38 + 2 * index, ...task(Task.Dungeon2Stage, floor), Reward: goods({ AdvancedBoxKey: 1, CoreEssence: 10 * floor }) },
    ]),
  ],
);

must(GuideTask, 'TaskType', 'a function that the stages of earlier tasks have opened', ({ Id, TaskType }) => {
  const stages = rowsOf('GuideTask').filter((task) => task.Id < Id && task.TaskType === Task.LevelPass);
  const won = Math.max(0, ...stages.map(({ Value }) => Value));
  const rules = find('FunctionEnabled', find('TaskTypeDesc', TaskType)?.OpenId)?.UnlockType ?? [];
  return rules.every(([kind, stage = 0]) => kind === E_UnlockType.Stage && stage <= won);
});
must(GuideTask, 'Value', 'a stage that can be won: the task blocks all later ones', ({ TaskType, Value }) => {
  return TaskType !== Task.LevelPass || find('Stage', Value);
});
