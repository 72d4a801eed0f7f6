import { E_TaskType as Task } from '../enums';
import { int, pairs, ref, server, table } from './columns';
import { rising } from './rules';

/**
 * The tiers of one achievement: targets in rising order, and diamonds for the first. Each further tier gives `diamonds`
 * more than the one before.
 */
const tiers = (group: number, kind: Task, targets: number[], diamonds: number) =>
  targets.map((value, tier) => ({
    Id: group * 100 + tier + 1,
    Group: group,
    TaskType: kind,
    Value: value,
    Reward: [[2, diamonds * (tier + 1)]],
  }));

/**
 * One row for each tier of an achievement.
 */
export const Achievement = table(
  'Achievement',
  {
    Id: int,
    /** Achievement; its tiers come in ascending Id. */
    Group: server(int),
    /** TaskTypeDesc row. */
    TaskType: server(ref('TaskTypeDesc')),
    /** Amount needed. */
    Value: server(int),
    /** Pairs [item id, count]. */
    Reward: server(pairs('Item')),
  },
  [
    ...tiers(1, Task.LevelPass, [5, 10, 20, 30, 40, 50, 60], 50),
    ...tiers(2, Task.MonsterKill, [1000, 5000, 20000, 50000, 100000], 40),
    ...tiers(3, Task.AccountLevel, [10, 20, 30, 40, 50, 60], 40),
    ...tiers(4, Task.Login, [3, 7, 14, 30, 60, 90, 120], 30),
    ...tiers(5, Task.SpendDiamond, [1000, 5000, 10000, 30000], 50),
    ...tiers(6, Task.CanteenGet, [10, 50, 100, 300], 30),
    ...tiers(7, Task.UpgradeTalent, [20, 50, 80, 120, 150], 20),
    ...tiers(8, Task.HeroEnhance, [20, 60, 120, 200], 20),
    ...tiers(9, Task.EnhanceEquip, [50, 200, 400, 600], 20),
    ...tiers(10, Task.UpgradeSkill, [20, 60, 120, 240], 20),
    ...tiers(11, Task.RuneCompose, [5, 20, 50, 100], 20),
    ...tiers(12, Task.PokedexReward, [5, 10, 15], 20),
    ...tiers(13, Task.SkillGet, [2, 3, 4], 30),
    ...tiers(14, Task.EndlessDist, [100, 300, 600, 900, 1050, 1200], 20),
    ...tiers(15, Task.BossTrialBattle, [10, 50, 100, 200], 20),
    ...tiers(16, Task.Dungeon1Stage, [5, 10, 15, 20, 25, 30], 20),
    ...tiers(17, Task.Dungeon2Stage, [5, 10, 15, 20, 25, 30], 20),
    ...tiers(18, Task.LoongBattle, [5, 15, 30, 60, 100], 20),
    ...tiers(19, Task.HeroStarUp, [3, 6, 9, 12, 16, 20], 20),
  ],
);

rising(Achievement, 'Value', 'Group');
