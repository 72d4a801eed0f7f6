import { int, intRows, ints, pairs, refs, server, table, text, texts } from './columns';

/**
 * One row for each stage of the main road and each server flag.
 *
 * - a row with UserFlag 1 for every stage; two rows with the same Stage and flag: the higher Id wins
 * - row 1 exists (boss test)
 * - rows for at least the highest stage that can be cleared + 2; GlobalConfig 41 names the last stage
 * - no Map name "bg_scene_2_..." while the second battle mode uses the clip bgImg/2
 * - Id equal to Stage for flag 1 makes the mixed-up argument harmless
 * - test mode 102 picks stages 9001, 9011 to 9071; only needed for that mode
 */
export const Stage = table(
  'Stage',
  {
    Id: int,
    /** Stage number, from 1. */
    Stage: int,
    /** Server flag for which the row holds: one number, compared with ServerFlag. */
    UserFlag: int,
    /** Title. */
    Name: text,
    /** Picture name under /img/chapter/. */
    Icon: text,
    /** Background names "bg_scene_N_k" = frame k of the clip bgImg/N. */
    Map: texts,
    /** Entry k-1 = experience from battle level k to k+1; its length + 1 is the level cap. */
    FightLevelExp: ints,
    /** Pokedex rows shown in the stage preview. */
    MonsterPreview: refs('Pokedex'),
    /** Monster rows of the level, besides the bosses. */
    MonsterGroupPool: refs('Monster'),
    /** StageSkill rows that run in the stage. */
    MapSkillIds: server(refs('StageSkill')),
    /** Stamina taken at the start. */
    Power: server(int),
    /** Full reward of a won stage, pairs [item id, count]; a loss pays its share by progress. */
    Reward: server(pairs('Item')),
    /** Items of chest 1. */
    Award1: server(intRows),
    /** Items of chest 2. */
    Award2: server(intRows),
    /** Items of chest 3. */
    Award3: server(intRows),
    /** Patrol income per hour, pairs [item id, count]. */
    PatrolReward: server(pairs('Item')),
  },
  [],
);
