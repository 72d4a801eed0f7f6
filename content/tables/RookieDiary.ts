import { E_TaskType as Task } from '../enums';
import { int, pairs, ref, server, table, text } from './columns';
import { goods } from './goods';
import { task } from './TaskTypeDesc';

/** Jump rows that lead to a task. */
const ways: Partial<Record<Task, number>> = {
  [Task.AccountLevel]: 3,
  [Task.Power]: 3,
  [Task.RuneCompose]: 2,
  [Task.TresureCommonGacha]: 11,
  [Task.LevelPass]: 3,
  [Task.MonsterKill]: 3,
  [Task.UpgradeTalent]: 6,
  [Task.InlayRune]: 2,
  [Task.UpgradeSkill]: 4,
  [Task.UpgradeEquip]: 8,
  [Task.StaminaPatrol]: 18,
  [Task.EnhanceEquip]: 2,
  [Task.HeroEnhance]: 7,
  [Task.CanteenGet]: 16,
  [Task.PokedexReward]: 30,
  [Task.EndlessBattle]: 31,
  [Task.BossTrialBattle]: 33,
  [Task.Draw2]: 34,
  [Task.CampJoin]: 37,
};

/** Type, target, points and reward of the tasks, by day. Progress of earlier days counts. */
const days: [Task, number, number, number[][]][][] = [
  [
    [Task.LevelPass, 3, 5, goods({ Gold: 5000 })],
    [Task.EnhanceEquip, 10, 5, goods({ EnhanceStone: 100 })],
    [Task.TresureCommonGacha, 2, 5, goods({ NormalBoxKey: 1 })],
    [Task.AccountLevel, 5, 5, goods({ Diamond: 50 })],
    [Task.LevelPass, 8, 10, goods({ TrainingBook: 20 })],
  ],
  [
    [Task.Login, 2, 10, goods({ AdvancedCard: 1 })],
    [Task.UpgradeTalent, 10, 5, goods({ Gold: 8000 })],
    [Task.StaminaPatrol, 3, 5, goods({ CoreEssence: 30 })],
    [Task.LevelPass, 10, 10, goods({ AdvancedBoxKey: 1 })],
    [Task.HeroEnhance, 10, 5, goods({ TrainingBook: 20 })],
  ],
  [
    [Task.Login, 3, 10, goods({ Gacha2: 1 })],
    [Task.UpgradeSkill, 10, 5, goods({ CoreEssence: 50 })],
    [Task.InlayRune, 6, 5, goods({ NormalBoxKey: 2 })],
    [Task.LevelPass, 12, 10, goods({ Diamond: 100 })],
    [Task.CanteenGet, 6, 5, goods({ Diamond: 50 })],
  ],
  [
    [Task.Login, 4, 10, goods({ AdvancedBoxKey: 1 })],
    [Task.UpgradeEquip, 6, 10, goods({ PromotionStone: 100 })],
    [Task.Draw2, 50, 5, goods({ CoreBox: 5 })],
    [Task.MonsterKill, 3000, 5, goods({ Gold: 20000 })],
    [Task.LevelPass, 14, 10, goods({ RefineStone: 10 })],
  ],
  [
    [Task.Login, 5, 10, goods({ AdvancedCard: 1 })],
    [Task.EnhanceEquip, 60, 5, goods({ EnhanceStone: 300 })],
    [Task.BossTrialBattle, 3, 5, goods({ PromotionStone: 80 })],
    [Task.LevelPass, 16, 10, goods({ TrainingBook: 40 })],
    [Task.RuneCompose, 3, 5, goods({ GemDust: 50 })],
  ],
  [
    [Task.Login, 6, 10, goods({ Gacha2: 1 })],
    [Task.UpgradeTalent, 30, 5, goods({ TalentBook: 10 })],
    [Task.EndlessBattle, 3, 5, goods({ TrainingBook: 40 })],
    [Task.PokedexReward, 8, 5, goods({ Diamond: 80 })],
    [Task.LevelPass, 18, 10, goods({ WeaponSoul: 1 })],
  ],
  [
    [Task.Login, 7, 10, goods({ AdvancedCard: 2 })],
    [Task.CampJoin, 1, 5, goods({ CampContribute: 100 })],
    [Task.Power, 250, 10, goods({ Diamond: 100 })],
    [Task.AccountLevel, 10, 10, goods({ HeroBox: 5 })],
    [Task.LevelPass, 20, 10, goods({ AdvancedBoxKey: 2 })],
  ],
];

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
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed, sent as Max. */
    Value: server(int),
    /** Points for the bar. */
    Points: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  days.flatMap((tasks, day) =>
    tasks.map(([kind, target, points, reward], index) => ({
      Id: 100 * (day + 1) + index + 1,
      ...task(kind, target),
      Jump: ways[kind] ?? 0,
      Day: day + 1,
      Order: index + 1,
      Points: points,
      Reward: reward,
    })),
  ),
);
